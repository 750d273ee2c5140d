using static Art.Figures.OrcHeadgear;

namespace Art.Figures;

/// <summary>The headgear of orcs who have got somewhere: a dome with something on it.</summary>
static class OrcHelmets
{
    static readonly int[] sides = [-1, 1];

    public static void HornedCap(MeshBuilder mesh)
    {
        Dome(mesh, Red, Cream);
        foreach (int side in sides) Horn(mesh, side, 0.5f, White);
    }

    public static void LampHelmet(MeshBuilder mesh)
    {
        Dome(mesh, Gold, Orange);
        mesh.Wheel(new(0, 0.24f, 0.36f), 0.18f, 0.16f, 7, Ink);
        mesh.Wheel(new(0, 0.24f, 0.42f), 0.13f, 0.08f, 7, White);
    }

    public static void Plume(MeshBuilder mesh)
    {
        Dome(mesh, Cream, Gold);
        Feathers(mesh, 5, Red);
    }

    public static void Wings(MeshBuilder mesh)
    {
        Dome(mesh, Blue, Steel);
        foreach (int side in sides)
            for (int i = 0; i < 2; i++)
                mesh.Beam(new(side * 0.34f, 0.08f + i * 0.08f, 0), new(side * (0.8f - i * 0.22f), 0.46f + i * 0.16f, -0.1f), 0.17f, White, 0.3f);
    }

    public static void Horns(MeshBuilder mesh)
    {
        Dome(mesh, Iron, Copper);
        foreach (int side in sides) Horn(mesh, side, 0.8f, Cream);
    }

    /// <summary>Builds the dome of a helmet. What is added after it has no rim.</summary>
    internal static void Dome(MeshBuilder mesh, Color shell, Color band)
    {
        Ring(mesh, 0, 0.42f, 0.34f, 0.22f, shell);
        Ring(mesh, 0.22f, 0.34f, 0.1f, 0.17f, shell.Shade(1.08f));
        mesh.Rim = 0;
        Ring(mesh, -0.03f, 0.46f, 0.42f, 0.1f, band);
    }

    internal static void Spike(MeshBuilder mesh, Color color)
    {
        mesh.Prism(new(0, 0.34f, 0), 0.16f, 0.09f, 0.12f, 5, color.Shade(0.85f));
        mesh.Prism(new(0, 0.46f, 0), 0.11f, 0, 0.5f, 5, color);
    }

    internal static void Horn(MeshBuilder mesh, int side, float length, Color color) => mesh.Put(new(side * 0.32f, 0.14f, 0), horn =>
    {
        horn.Prism(Vector3.Zero, 0.13f, 0.1f, length * 0.45f, 4, color);
        horn.Put(new(0, length * 0.42f, 0), tip => tip.Prism(Vector3.Zero, 0.1f, 0, length * 0.7f, 4, color), lean: side * 0.85f);
    }, lean: -side * 1.1f);

    internal static void Feathers(MeshBuilder mesh, int count, Color color)
    {
        for (int i = 0; i < count; i++)
            mesh.Put(new(0, 0.2f, 0), feather => feather.Nugget(new(0, 0.36f, 0), new(0.78f / (count + 1), 0.32f, 0.1f), color),
                lean: (i - (count - 1) / 2f) * 1.8f / count);
    }

    internal static void Antlers(MeshBuilder mesh, Color color)
    {
        foreach (int side in sides)
        {
            mesh.Beam(new(side * 0.3f, 0.1f, 0), new(side * 0.8f, 0.75f, -0.05f), 0.14f, color, 0.5f);
            mesh.Put(new(side * 0.5f, 0.36f, 0), Tine, lean: side * 0.25f);
            mesh.Put(new(side * 0.64f, 0.52f, 0), Tine, lean: -side * 1.3f);
        }

        void Tine(MeshBuilder antler) => antler.Prism(Vector3.Zero, 0.08f, 0, 0.42f, 4, color);
    }

    internal static void Sun(MeshBuilder mesh, Color rays, Color disc)
    {
        for (int i = -3; i <= 3; i++)
            mesh.Put(new(0, 0.3f, -0.2f), ray => ray.Prism(new(0, 0.32f, 0), 0.15f, 0, 0.42f, 4, rays), lean: i * 0.52f);
        mesh.Wheel(new(0, 0.3f, -0.18f), 0.4f, 0.1f, 8, disc);
    }
}
