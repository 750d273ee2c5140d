namespace Art.Figures;

/// <summary>What elders have on their heads, partly without knowing. Its foot is the top of the head.</summary>
static class ElderHeadgear
{
    /// <summary>A bun, held by two ears of wheat.</summary>
    public static void BunWithEars(MeshBuilder mesh)
    {
        Crown(mesh);
        mesh.Box(new(0, 0.12f, -0.14f), new(0.44f, 0.28f, 0.4f), Elders.Hair, 0.8f);
        mesh.Rim = 0;
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            mesh.Beam(new(side * -0.12f, 0.16f, -0.02f), new(side * 0.42f, 0.52f, -0.1f), 0.05f, 0xC9B03E);
            mesh.Nugget(new(side * 0.48f, 0.57f, -0.1f), new(0.1f, 0.17f, 0.1f), Straw);
        }
    }

    public static void FlouryCap(MeshBuilder mesh)
    {
        Crown(mesh);
        mesh.Box(new(0, 0.1f, -0.02f), new(0.78f, 0.2f, 0.6f), Cream, 1.12f);
        mesh.Rim = 0;
        mesh.Box(new(0.08f, 0.3f, -0.04f), new(0.72f, 0.12f, 0.56f), White, 0.6f);
    }

    /// <summary>She has been there since the last session.</summary>
    public static void Hen(MeshBuilder mesh)
    {
        Crown(mesh);
        mesh.Prism(new(0, 0.08f, -0.04f), 0.34f, 0.42f, 0.14f, 8, Straw);
        mesh.Rim = 0;
        mesh.Put(new(0, 0.12f, -0.02f), hen => Pieces.Hen(hen, White), yaw: 0.3f);
    }

    public static void AppleLanded(MeshBuilder mesh)
    {
        Crown(mesh);
        mesh.Box(new(0, 0.08f, 0), new(1.14f, 0.07f, 0.9f), Straw, 0.94f);
        mesh.Rim = 0;
        mesh.Box(new(0, 0.14f, 0), new(0.56f, 0.12f, 0.48f), Straw.Shade(1.08f), 0.8f);
        mesh.Put(new(0.08f, 0.24f, 0), Products.Harvest.Apple.Build, lean: 0.2f, size: 1.1f);
    }

    public static void Turban(MeshBuilder mesh)
    {
        Crown(mesh);
        mesh.Box(new(0, 0.04f, 0), new(0.92f, 0.24f, 0.7f), Purple, 0.9f);
        mesh.Box(new(0, 0.28f, -0.04f), new(0.7f, 0.3f, 0.54f), Pink, 0.7f);
        mesh.Rim = 0;
        mesh.Nugget(new(0, 0.2f, 0.36f), new(0.11f, 0.14f, 0.07f), Gold);
    }

    public static void MinersHelmet(MeshBuilder mesh)
    {
        mesh.Box(new(0, -0.08f, 0), new(0.94f, 0.32f, 0.7f), Amber, 0.76f);
        mesh.Rim = 0;
        mesh.Box(new(0, -0.1f, 0), new(1.0f, 0.1f, 0.78f), Orange, hasTop: false);
        mesh.Box(new(0, 0.02f, 0.36f), new(0.24f, 0.22f, 0.14f), Iron);
        mesh.Patch(new(0, 0.13f, 0.435f), 0.18f, 0.16f, Lamp);
    }

    public static void LoafHat(MeshBuilder mesh)
    {
        Crown(mesh);
        mesh.Rim = 0;
        Pieces.Loaf(mesh, new(0, 0.08f, 0), new(1.0f, 0.5f, 0.66f), Crust, sides: 6, cuts: 3);
    }

    public static void SailorsCap(MeshBuilder mesh)
    {
        Crown(mesh);
        mesh.Box(new(0, 0.08f, 0), new(0.74f, 0.14f, 0.58f), Navy);
        mesh.Box(new(0, 0.2f, -0.02f), new(0.86f, 0.16f, 0.68f), White, 0.8f);
        mesh.Rim = 0;
        mesh.Box(new(0, 0.05f, 0.34f), new(0.5f, 0.05f, 0.2f), Ink);
        mesh.Nugget(new(0, 0.2f, 0.34f), new(0.08f), Gold);
    }

    public static void Headscarf(MeshBuilder mesh)
    {
        mesh.Box(new(0, -0.06f, 0.02f), new(0.9f, 0.2f, 0.64f), Ember, 0.8f);
        mesh.Rim = 0;
        mesh.Box(new(0.38f, -0.02f, -0.28f), new(0.32f, 0.16f, 0.2f), Ember.Shade(0.85f), 0.6f);
        mesh.Patch(new(-0.21f, -0.22f, 0.36f), 0.34f, 0.3f, Ink); // an eye that was too near once
    }

    /// <summary>It came with the rank.</summary>
    public static void HelmetTooLarge(MeshBuilder mesh)
    {
        mesh.Box(new(0, -0.26f, 0.02f), new(1.1f, 0.5f, 0.84f), Steel.Shade(0.9f), 0.74f);
        mesh.Rim = 0;
        mesh.Box(new(0, -0.28f, 0.02f), new(1.18f, 0.1f, 0.92f), Gold, hasTop: false);
        for (int i = 0; i < 3; i++) mesh.Box(new(0, 0.16f - 0.05f * i, 0.2f - i * 0.24f), new(0.16f, 0.32f, 0.24f), Red, 1.2f);
    }

    public static void Pan(MeshBuilder mesh)
    {
        mesh.Prism(new(0, -0.08f, 0), 0.6f, 0.48f, 0.3f, 8, Iron);
        mesh.Beam(new(-0.5f, 0.02f, 0), new(-1.05f, 0.16f, 0), 0.12f, DarkWood);
    }

    /// <summary>Something that he put there for a moment, years ago. All things come out the same size.</summary>
    public static Action<MeshBuilder> Carrying(Action<MeshBuilder> thing) => mesh =>
    {
        var corners = Make.Mesh(thing).Vertices.ToArray();
        float size = MathF.Min(0.66f / corners.Max(corner => corner.Position.Y), 0.45f / corners.Max(corner => MathF.Abs(corner.Position.X)));
        Crown(mesh);
        mesh.Rim = 0;
        mesh.Put(new(0, 0.12f, 0), thing, size: size);
    };

    static void Crown(MeshBuilder mesh) => mesh.Box(new(0, -0.12f, -0.04f), new(0.94f, 0.24f, 0.62f), Elders.Hair, 0.8f);
}
