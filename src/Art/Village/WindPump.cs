/*
 * Builds a wooden tower with two turning parts, a sail wheel and a cog, and the movement that
 * turns them. Wheel and cog are modelled round their own origins and set on the tower at hub and
 * axle. The keys in Turning follow the order of the parts in Figure.
 */
namespace Art.Village;

/// <summary>A wind wheel with somebody's washing for sails. It drives a cog that drives nothing.</summary>
public static class WindPump
{
    public const float Height = 4.6f, Reach = 1.7f;
    const int Sails = 1, Cog = 2;
    /// <summary>
    /// The wheel reaches down to 1.3 and the cog up to 1.4, so they overlap in height. The 0.2
    /// between their depths keeps them from cutting through each other.
    /// </summary>
    static readonly Vector3 hub = new(0, 3, 0.55f), axle = new(0, 0.95f, 0.75f);

    public static readonly Model Figure = Make.Model(Tower, (hub, Wheel), (axle, Teeth));

    /// <summary>
    /// The axes are opposite, so the two turn against each other.
    /// </summary>
    public static readonly Movement Turning = new() { { Sails, Turns.Round(-Vector3.UnitZ) }, { Cog, Turns.Round(Vector3.UnitZ) } };

    static void Tower(MeshBuilder mesh)
    {
        foreach (var (x, z) in (ReadOnlySpan<(float, float)>)[(-0.7f, 0.6f), (0.7f, 0.6f), (-0.7f, -0.6f), (0.7f, -0.6f)])
            mesh.Beam(new(x, 0, z), new(x * 0.2f, 2.9f, z * 0.2f), 0.16f, Wood);
        mesh.Box(new(0, 0.85f, 0), new(1.25f, 0.18f, 1.1f), DarkWood);
        mesh.Box(new(0, 2.75f, 0), new(0.55f, 0.5f, 1), Red, 0.85f);
    }

    static void Wheel(MeshBuilder mesh)
    {
        mesh.Nugget(Vector3.Zero, new(0.22f), Gold);
        Color[] washing = [White, Pink, Yellow, Blue, Cream];
        foreach (var (number, color) in washing.Index())
            mesh.Put(Vector3.Zero, arm =>
            {
                arm.Beam(Vector3.Zero, new(0, Reach, 0), 0.08f, DarkWood);
                arm.Box(new(0.32f, 0.6f, 0), new(0.6f, 1, 0.05f), color);
            }, lean: number * MathF.Tau / washing.Length);
    }

    static void Teeth(MeshBuilder mesh)
    {
        // Each bar passes through the middle and makes two teeth, so three bars 60 degrees apart
        // give six.
        for (int i = 0; i < 3; i++) mesh.Put(Vector3.Zero, bar => bar.Box(new(0, -0.45f, 0), new(0.2f, 0.9f, 0.14f), Copper), lean: i * MathF.PI / 3);
        mesh.Nugget(Vector3.Zero, new(0.3f, 0.3f, 0.12f), Copper);
    }
}
