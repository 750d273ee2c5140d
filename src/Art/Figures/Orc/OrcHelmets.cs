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
        Dome(mesh, Copper, Gold);
        for (int i = -2; i <= 2; i++)
            mesh.Put(new(0, 0.2f, 0), feather => feather.Nugget(new(0, 0.34f, 0), new(0.13f, 0.3f, 0.1f), Red), lean: i * 0.36f);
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

    public static void Spikes(MeshBuilder mesh)
    {
        Dome(mesh, Plum, Red);
        for (int i = -2; i <= 2; i++)
            mesh.Put(Vector3.Zero, spike => spike.Prism(new(0, 0.3f, 0), 0.1f, 0, 0.36f, 4, Steel), lean: i * 0.5f);
    }

    public static void Crown(MeshBuilder mesh)
    {
        Ring(mesh, 0, 0.34f, 0.38f, 0.2f, Gold);
        mesh.Rim = 0;
        Ring(mesh, 0.2f, 0.3f, 0.14f, 0.14f, Purple);
        for (int i = 0; i < 7; i++)
            mesh.Put(Vector3.Zero, point => point.Prism(new(0, 0.18f, 0.31f), 0.11f, 0, 0.3f, 4, Gold), yaw: i * MathF.Tau / 7);
        mesh.Nugget(new(0, 0.1f, 0.37f), new(0.09f), Red);
    }

    public static void Antlers(MeshBuilder mesh)
    {
        Dome(mesh, Wood, Gold);
        foreach (int side in sides)
        {
            mesh.Beam(new(side * 0.3f, 0.1f, 0), new(side * 0.8f, 0.75f, -0.05f), 0.13f, Cream, 0.5f);
            mesh.Put(new(side * 0.5f, 0.36f, 0), Tine, lean: side * 0.25f);
            mesh.Put(new(side * 0.64f, 0.52f, 0), Tine, lean: -side * 1.3f);
        }

        static void Tine(MeshBuilder mesh) => mesh.Prism(Vector3.Zero, 0.07f, 0, 0.42f, 4, Cream);
    }

    public static void Shell(MeshBuilder mesh)
    {
        for (int i = 0; i < 4; i++) Ring(mesh, i * 0.17f, 0.44f - i * 0.11f, 0.36f - i * 0.11f, 0.17f, i % 2 == 0 ? Pink : Cream);
    }

    public static void LegendCrown(MeshBuilder mesh)
    {
        Dome(mesh, Gold, Purple);
        foreach (int side in sides) Horn(mesh, side, 0.95f, Gold);
        mesh.Nugget(new(0, 0.55f, 0), new(0.16f, 0.3f, 0.16f), Purple);
    }

    public static void Sun(MeshBuilder mesh)
    {
        Dome(mesh, White, Gold);
        for (int i = -4; i <= 4; i++)
        {
            var color = i % 2 == 0 ? Gold : Ember;
            mesh.Put(new(0, 0.3f, -0.22f), ray => ray.Prism(new(0, 0.34f, 0), 0.1f, 0, 0.36f, 4, color), lean: i * 0.42f);
        }
        mesh.Wheel(new(0, 0.3f, -0.18f), 0.36f, 0.1f, 8, Yellow);
    }

    /// <summary>What is added after it has no rim.</summary>
    static void Dome(MeshBuilder mesh, Color shell, Color band)
    {
        Ring(mesh, 0, 0.42f, 0.34f, 0.22f, shell);
        Ring(mesh, 0.22f, 0.34f, 0.1f, 0.17f, shell.Shade(1.08f));
        mesh.Rim = 0;
        Ring(mesh, -0.03f, 0.46f, 0.42f, 0.1f, band);
    }

    static void Horn(MeshBuilder mesh, int side, float length, Color color) => mesh.Put(new(side * 0.32f, 0.14f, 0), horn =>
    {
        horn.Prism(Vector3.Zero, 0.13f, 0.1f, length * 0.45f, 4, color);
        horn.Put(new(0, length * 0.42f, 0), tip => tip.Prism(Vector3.Zero, 0.1f, 0, length * 0.7f, 4, color), lean: side * 0.85f);
    }, lean: -side * 1.1f);
}
