namespace Art.Figures;

/// <summary>What elders lean on.</summary>
static class ElderTools
{
    public static void Stick(MeshBuilder mesh) => mesh.Beam(new(0, 0.75f, 0.1f), new(0, -0.5f, 0.1f), 0.1f, Wood);

    /// <summary>It grew an ear.</summary>
    public static void GrownStick(MeshBuilder mesh)
    {
        Stick(mesh);
        mesh.Nugget(new(0, 0.95f, 0.1f), new(0.15f, 0.3f, 0.15f), Straw);
    }

    public static void Scoop(MeshBuilder mesh)
    {
        Stick(mesh);
        mesh.Box(new(0, 0.68f, 0.14f), new(0.34f, 0.34f, 0.22f), Steel, 1.2f);
        mesh.Box(new(0, 0.98f, 0.14f), new(0.32f, 0.1f, 0.2f), White, 0.6f);
    }

    public static void Gavel(MeshBuilder mesh)
    {
        Stick(mesh);
        mesh.Beam(new(-0.3f, 0.78f, 0.1f), new(0.3f, 0.78f, 0.1f), 0.28f, DarkWood);
    }

    public static void Bell(MeshBuilder mesh)
    {
        Stick(mesh);
        mesh.Prism(new(0, 0.66f, 0.1f), 0.24f, 0.1f, 0.32f, 7, Gold);
    }

    public static void Pick(MeshBuilder mesh)
    {
        Stick(mesh);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1]) mesh.Beam(new(0, 0.74f, 0.1f), new(side * 0.44f, 0.58f, 0.1f), 0.14f, Steel, 0.3f);
    }

    public static void Baguette(MeshBuilder mesh)
    {
        mesh.Beam(new(0, 0.95f, 0.1f), new(0, -0.5f, 0.1f), 0.2f, Crust, 0.85f);
        for (int i = 0; i < 4; i++) mesh.Box(new(0, 0.7f - i * 0.3f, 0.19f), new(0.2f, 0.06f, 0.05f), Dough);
    }

    public static void Oar(MeshBuilder mesh)
    {
        mesh.Beam(new(0, 0.6f, 0.1f), new(0, -0.5f, 0.1f), 0.09f, LightWood);
        mesh.Box(new(0, 0.55f, 0.1f), new(0.26f, 0.55f, 0.07f), Red, 0.9f);
    }

    public static void BluntSword(MeshBuilder mesh)
    {
        mesh.Box(new(0, -0.5f, 0.1f), new(0.17f, 0.95f, 0.07f), Steel);
        mesh.Box(new(0, 0.45f, 0.1f), new(0.46f, 0.1f, 0.12f), Gold);
        mesh.Box(new(0, 0.55f, 0.1f), new(0.1f, 0.26f, 0.1f), DarkWood);
    }

    public static void Spear(MeshBuilder mesh)
    {
        Stick(mesh);
        mesh.Prism(new(0, 0.72f, 0.1f), 0.13f, 0, 0.4f, 4, Steel);
    }
}
