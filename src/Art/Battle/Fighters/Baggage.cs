using static Art.Figures.OrcBones;

namespace Art.Battle;

/// <summary>
/// What orcs wear on their backs in battle, as that is the side from which the player sees them: a red headband, and for each calling
/// something that he can tell from afar.
/// </summary>
static class Baggage
{
    public static (int Bone, Action<MeshBuilder> Build)[] Of(Calling calling) =>
    [
        (Head, Headband),
        (Body, calling switch
        {
            Calling.Swordsman => Rations,
            Calling.Archer => Arrows,
            Calling.Knight => Pennant,
            _ => Apron,
        }),
    ];

    static void Headband(MeshBuilder mesh)
    {
        mesh.Rim = 0;
        mesh.Box(new(0, 0.48f, 0), new(0.9f, 0.16f, 0.62f), Red, 0.95f, hasTop: false);
    }

    /// <summary>A knapsack with the bread that is to be delivered.</summary>
    static void Rations(MeshBuilder mesh)
    {
        mesh.Box(new(0, 0, -0.46f), new(0.64f, 0.44f, 0.3f), Red, 0.9f);
        mesh.Box(new(0, 0.46f, -0.48f), new(0.84f, 0.24f, 0.28f), Crust, 0.75f);
        mesh.Rim = 0;
        foreach (float x in (ReadOnlySpan<float>)[-0.2f, 0.2f]) mesh.Box(new(x, 0.47f, -0.48f), new(0.11f, 0.25f, 0.3f), Dough, 0.75f);
    }

    static void Arrows(MeshBuilder mesh) => mesh.Put(new(0.14f, -0.02f, -0.46f), quiver =>
    {
        quiver.Box(Vector3.Zero, new(0.32f, 0.62f, 0.26f), Red, 1.25f);
        quiver.Rim = 0;
        foreach (int i in (ReadOnlySpan<int>)[-1, 0, 1])
            quiver.Put(new(i * 0.1f, 0.6f, 0), arrow => arrow.Nugget(new(0, 0.26f, 0), new(0.11f, 0.28f, 0.07f), i == 0 ? Yellow : White), lean: -i * 0.3f);
    }, lean: 0.5f);

    static void Pennant(MeshBuilder mesh)
    {
        mesh.Rim = 0;
        mesh.Beam(new(-0.2f, 0, -0.3f), new(-0.2f, 1.75f, -0.5f), 0.08f, LightWood);
        mesh.Rim = 0.035f;
        mesh.Box(new(0.08f, 1.1f, -0.46f), new(0.5f, 0.6f, 0.05f), Red);
        mesh.Rim = 0;
        mesh.Put(new(0.08f, 1.4f, -0.5f), loaf => loaf.Nugget(Vector3.Zero, new(0.16f, 0.12f, 0.04f), Paper));
    }

    static void Apron(MeshBuilder mesh)
    {
        mesh.Rim = 0;
        foreach (int side in Sides.Both) mesh.Beam(new(side * 0.24f, 0.02f, -0.27f), new(-side * 0.24f, 0.42f, -0.26f), 0.09f, White);
    }
}
