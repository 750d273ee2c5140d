/*
 * Models oversized farm things as static meshes: corn stalks, a boot with a door, a sickle and a
 * ladybird. Each builder places its pieces round its own origin, with the ground at about zero,
 * and lets stems and blades reach below it so that no gap shows on uneven ground. The pieces of a
 * model overlap slightly where they meet. The standing and the fallen ear repeat the same spacing
 * and colours, so a change to one should be made to the other.
 */
namespace Art.Landmarks;

/// <summary>What the giant has left behind.</summary>
static class Giant
{
    public static readonly Mesh Stalk = Make.Mesh(mesh =>
    {
        mesh.Beam(new(0, -0.2f, 0), new(0.2f, 4.6f, 0), 0.3f, 0xCDB04A, 0.7f);
        mesh.Put(new(0.05f, 1.6f, 0), leaf => leaf.Box(new(0, 0, 0.3f), new(0.32f, 0.08f, 1.6f), 0xB9B84E, 0.4f), yaw: 1, pitch: -0.5f);
        // Four pairs of grains climb in steps of 0.62, from 4.6 to 6.46. Each side is shifted in x
        // and in z, so the ear is not flat from any direction.
        for (int i = 0; i < 4; i++)
            foreach (int side in (ReadOnlySpan<int>)[-1, 1])
                mesh.Nugget(new(0.2f + side * 0.26f, 4.6f + i * 0.62f, side * 0.14f), new(0.34f, 0.55f, 0.34f), i % 2 == 0 ? Straw : Yellow);
        mesh.Nugget(new(0.2f, 7.2f, 0), new(0.3f, 0.7f, 0.3f), Yellow);
    });

    public static readonly Mesh Stump = Make.Mesh(mesh =>
    {
        mesh.Prism(new(0, -0.2f, 0), 0.45f, 0.4f, 1.1f, 7, 0xD9B650);
        // The cut face ends at 0.92, just 0.02 above the stump's 0.9. Level with it, the two
        // surfaces would flicker.
        mesh.Prism(new(0, 0.88f, 0), 0.26f, 0.26f, 0.04f, 7, 0x9C7A34);
    });

    public static readonly Mesh FallenEar = Make.Mesh(mesh =>
    {
        mesh.Beam(new(-3.2f, 0.2f, 0), new(0, 0.35f, 0), 0.28f, 0xCDB04A);
        for (int i = 0; i < 4; i++)
            foreach (int side in (ReadOnlySpan<int>)[-1, 1])
                mesh.Nugget(new(0.2f + i * 0.62f, 0.42f, side * 0.3f), new(0.55f, 0.34f, 0.34f), i % 2 == 0 ? Straw : Yellow);
    });

    /// <summary>A boot as large as a house. Somebody has moved in.</summary>
    public static readonly Mesh Boot = Make.Mesh(mesh =>
    {
        // Set before the first piece, so all sizes below are in small units: the sole's 7.6 comes
        // out as 13.3.
        mesh.Place = Matrix4x4.CreateScale(1.75f);
        Color leather = 0xB0562F;
        mesh.Box(new(1.3f, -0.3f, 0), new(7.6f, 0.9f, 3.3f), 0x4A3030, 0.96f);
        Pieces.Loaf(mesh, new(2.2f, 0.55f, 0), new(6.0f, 2.5f, 3.3f), leather, sides: 8);
        mesh.Prism(new(-0.9f, 0.55f, 0), 1.85f, 1.6f, 2.6f, 9, leather.Shade(1.05f));
        mesh.Prism(new(-0.9f, 3.1f, 0), 1.6f, 1.85f, 2.1f, 9, leather.Shade(1.12f));
        mesh.Prism(new(-0.9f, 5.1f, 0), 2.1f, 2.05f, 0.7f, 9, Cream);
        // The dark disc ends at 5.83, barely above the cuff's 5.8, and so passes for the opening
        // of a boot that is solid.
        mesh.Prism(new(-0.9f, 5.78f, 0), 1.6f, 1.6f, 0.05f, 9, Ink);
        for (int i = 0; i < 4; i++) // the laces, the last of which gave up
        {
            // The square makes the laces climb ever faster, from the instep up the leg: the
            // heights are 2.95, 3.12, 3.63 and 4.48.
            var knot = new Vector3(2.5f - i * 0.62f, 2.95f + i * i * 0.17f, 0);
            mesh.Beam(knot + new Vector3(0, 0, -0.75f), knot + new Vector3(0.15f, 0.06f, 0.75f), 0.24f, Cream);
        }
        mesh.Put(new(-0.6f, 0.6f, 1.75f), door => Pieces.Door(door, Vector3.Zero, 1.5f));
        Pieces.Window(mesh, new(-0.8f, 3.9f, 1.68f), 0.75f);
    });

    /// <summary>Stuck in the ground until after lunch.</summary>
    public static readonly Mesh Sickle = Make.Mesh(mesh =>
    {
        const int pieces = 7;
        // Each piece reaches 0.1 into the next, which closes the joints of the curve. The
        // thickness grows from 0.35 to 0.89, close to the handle's 0.95.
        for (int i = 0; i < pieces; i++) mesh.Beam(Blade(i), Blade(i + 1.1f), 0.35f + 0.09f * i, Steel);
        mesh.Beam(Blade(pieces), Blade(pieces) + new Vector3(3.2f, 0.9f, 0), 0.95f, Red, 1.2f);

        // Walks an ellipse round (0, 2.2), half a radian per piece. Piece 0 is at y = -0.4, the
        // tip in the ground, and piece 7 at about (0.98, 4.63), where the handle begins.
        static Vector3 Blade(float piece) => new(-2.8f * MathF.Sin(piece * 0.5f), 2.2f - 2.6f * MathF.Cos(piece * 0.5f), 0);
    });

    /// <summary>A ladybird as large as a sheep, and as busy.</summary>
    public static readonly Mesh Ladybird = Make.Mesh(mesh =>
    {
        mesh.Blob(new(0, 0.25f, 0), new(0.85f, 0.62f, 0.7f), Red, 0.02f);
        mesh.Blob(new(0.8f, 0.22f, 0), new(0.34f), Ink, 0.02f);
        // The spots share one height, so they must stay near the middle of the back: further out
        // the shell curves away beneath them.
        foreach (var (x, z) in (ReadOnlySpan<(float, float)>)[(-0.35f, 0.28f), (0.25f, 0.33f), (-0.2f, -0.3f), (0.3f, -0.2f)])
            mesh.Nugget(new(x, 0.66f, z), new(0.17f, 0.12f, 0.17f), Ink);
    });
}
