namespace Art.Village;

/// <summary>What was in the jungle before the orcs, and what they added.</summary>
public static class Jungle
{
    /// <summary>The steps that the island is named after: a bar of chocolate on each floor, and a corner bitten off the top one.</summary>
    public static readonly Mesh Pyramid = Make.Mesh(mesh =>
    {
        const int floors = 5;
        const float height = 1.35f;
        Color chocolate = 0x8A5234;
        for (int floor = 0; floor < floors; floor++)
        {
            int pieces = floors + 1 - floor;
            mesh.Box(new(0, floor * height - 0.3f, 0), new(pieces * 1.9f, 0.5f, pieces * 1.9f), floor == 0 ? Gold : chocolate.Shade(0.7f));
            for (int i = 0; i < pieces * pieces; i++)
            {
                int column = i % pieces, line = i / pieces;
                bool isOuter = column == 0 || column == pieces - 1 || line == 0 || line == pieces - 1;
                if (!isOuter || floor == floors - 1 && i == 3) continue;
                var foot = new Vector3(column - (pieces - 1) / 2f, 0, line - (pieces - 1) / 2f) * 1.9f;
                mesh.Box(foot with { Y = floor * height }, new(1.85f, height, 1.85f), chocolate.Shade(1 + 0.05f * floor), 0.8f);
            }
        }
        for (int step = 0; step < 11; step++) mesh.Box(new(0, step * 0.5f - 0.2f, 6.2f - step * 0.38f), new(1.7f, 0.6f, 1), Cream);
    });

    /// <summary>A rope bridge that holds if nobody thinks about it.</summary>
    public static readonly Mesh RopeBridge = Make.Mesh(mesh =>
    {
        const int planks = 8;
        float Sag(float share) => 2.5f - 1.0f * MathF.Sin(share * MathF.PI);
        for (int i = 0; i < planks * 2; i++)
        {
            float at = i - planks + 0.5f;
            mesh.Box(new(at * 0.5f, Sag((i + 0.5f) / (planks * 2)), 0), new(0.4f, 0.1f, 1.5f), i % 2 == 0 ? LightWood : Wood);
        }
        foreach (float z in (ReadOnlySpan<float>)[-0.75f, 0.75f])
        {
            foreach (int side in (ReadOnlySpan<int>)[-1, 1]) mesh.Beam(new(side * planks * 0.52f, -1, z), new(side * planks * 0.53f, 3.8f, z), 0.24f, DarkWood);
            for (int i = 0; i < 6; i++) mesh.Beam(Rope(i / 6f), Rope((i + 1) / 6f), 0.09f, Paper);

            Vector3 Rope(float share) => new((share - 0.5f) * planks * 1.05f, Sag(share) + 0.9f, z);
        }
    });

    /// <summary>An old stone face. Its opinion of cocoa is carved on the back.</summary>
    public static readonly Mesh Idol = Make.Mesh(mesh =>
    {
        mesh.Box(new(0, -0.5f, 0), new(3.2f, 1.2f, 2.8f), 0x7E8A78);
        mesh.Box(new(0, 0.7f, 0), new(2.5f, 3.2f, 2.1f), 0x97A38C, 0.88f);
        mesh.Box(new(0, 3.8f, 0), new(2.6f, 0.6f, 2.2f), 0x58A04C, 0.8f);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1]) mesh.Box(new(side * 0.55f, 2.5f, 0.98f), new(0.55f, 0.4f, 0.2f), Lamp);
        mesh.Box(new(0, 1.7f, 1.0f), new(0.45f, 0.9f, 0.4f), 0x7E8A78);
        mesh.Box(new(0, 1.0f, 1.05f), new(1.3f, 0.35f, 0.15f), 0x4C5248);
    });
}
