using Art.Stages;

namespace Art.Gathering;

/// <summary>What all beds lie in.</summary>
static class Beds
{
    /// <summary>Whether the plants of a column are there in full. Orcs harvest a bed from right to left.</summary>
    public static bool Stands(Ripeness growth, int column, int columns) =>
        growth == Ripeness.Ripe || growth == Ripeness.WorkedOn && column < columns / 2;

    public static void Soil(MeshBuilder mesh, int look)
    {
        mesh.Box(new(0, -0.1f, 0), new(1.7f, 0.22f, 1.5f), Palette.Soil, 0.94f);
        foreach (float z in (ReadOnlySpan<float>)[-0.45f, 0, 0.45f]) mesh.Box(new(0, 0.1f, z), new(1.5f, 0.08f, 0.26f), DarkSoil, 0.9f);
        if (look == 0) return;
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            mesh.Box(new(0, -0.1f, side * 0.8f), new(1.85f, 0.34f, 0.13f), look == 1 ? LightWood : Stone);
            mesh.Box(new(side * 0.9f, -0.1f, 0), new(0.13f, 0.36f, 1.7f), look == 1 ? Wood : DarkStone);
        }
    }
}
