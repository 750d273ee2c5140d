/*
 * Builds the meshes that stand beside the lane or serve as an island's emblem, each as a static
 * field that is set once and then shared by whoever draws it. The builders compose boxes, beams
 * and prisms around the origin, with Y up and the ground at 0. Pieces that run on from one to the
 * next, such as the rope, the bunting and the pipe, reach from -2 to 2 along Z, so that neighbours
 * 4 apart meet. Pebbles and Fitted are methods because their result depends on an argument, and
 * they build a new mesh at each call.
 */
using Art.Pictures;
using Art.Village;

namespace Art.Battle;

/// <summary>What the islanders have standing about. What lines the lane is 4 long, along Z.</summary>
static class Belongings
{
    /// <summary>
    /// Static fields are set in the order of the text, so this stays above Bunting, whose builder
    /// reads it. Bunting takes one colour for each of its four flags.
    /// </summary>
    static readonly Color[] bright = [Red, Yellow, Blue, White];

    /// <summary>
    /// The rope falls from 0.8 at the post to 0.4 at both ends, so the lowest point of the sag lies
    /// where two neighbours join.
    /// </summary>
    public static readonly Mesh Rope = Make.Mesh(mesh =>
    {
        mesh.Post(0, 0, 0.9f, Wood, 0.22f);
        foreach (int way in (ReadOnlySpan<int>)[-1, 1]) mesh.Beam(new(0, 0.8f, 0), new(0.1f, 0.4f, way * 2), 0.09f, Cream);
    });

    /// <summary>
    /// At 3.2 of the 4 units it leaves a gap of 0.8 before the next hedge.
    /// </summary>
    public static readonly Mesh Hedge = Make.Mesh(mesh => mesh.Box(default, new(0.9f, 0.8f, 3.2f), DarkGreen, 0.9f));

    public static readonly Mesh Lantern = Make.Mesh(mesh => mesh.Put(default, Pieces.Lantern, size: 1.7f));

    public static readonly Mesh Bunting = Make.Mesh(mesh =>
    {
        mesh.Post(0, 0, 2.3f, White, 0.16f);
        mesh.Beam(new(0, 2.1f, -2), new(0, 2.2f, 2), 0.05f, Cream);
        // The flags hang at -1.5, -0.5, 0.5 and 1.5, a spacing of 1 that carries on across the
        // join to the next piece. The lambda shares the one loop variable, so Put has to run it
        // before the loop goes on: afterwards i is 4, past the end of bright.
        for (int i = 0; i < 4; i++) mesh.Put(new(0, 2.1f, i - 1.5f), flag => flag.Prism(default, 0.3f, 0, 0.7f, 3, bright[i]), pitch: MathF.PI * 0.8f);
    });

    public static readonly Mesh Vent = Make.Mesh(mesh =>
    {
        mesh.Beam(new(0, 0.3f, -2), new(0, 0.3f, 2), 0.36f, Copper);
        mesh.Prism(default, 0.3f, 0.3f, 0.9f, 6, Copper);
        mesh.Prism(new(0, 0.9f, 0), 0.3f, 0.46f, 0.25f, 6, Gold);
    });

    public static readonly Mesh Broom = Make.Mesh(mesh =>
    {
        mesh.Box(default, new(0.7f, 0.55f, 0.3f), Straw, 0.5f);
        mesh.Beam(new(0, 0.5f, 0), new(0.15f, 2, 0), 0.1f, Red);
    });

    public static readonly Mesh DeckChairs = Make.Mesh(mesh =>
    {
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            for (int stripe = 0; stripe < 5; stripe++)
                mesh.Put(new(side * 1.1f + (stripe - 2) * 0.26f, 0.35f, 0), cloth =>
                {
                    // The five stripes of a chair are 0.26 wide, 1.3 together. The odd ones are
                    // white, so a coloured stripe lies at both edges.
                    var color = stripe % 2 == 1 ? White : side < 0 ? Blue : Red;
                    cloth.Box(new(0, -0.35f, 0.7f), new(0.26f, 0.45f, 1.4f), color);
                    cloth.Beam(default, new(0, 1.1f, -0.8f), 0.26f, color);
                });
        mesh.Post(0, -0.9f, 3, White);
        mesh.Prism(new(0, 2.6f, -1.2f), 1.7f, 0, 0.8f, 8, Yellow);
    });

    public static readonly Mesh Shed = Make.Mesh(mesh =>
    {
        Pieces.House(mesh, new(3, 1.9f, 2.4f), Plaster);
        // The roof starts at the height of the walls, 1.9, and juts out 0.45 at the sides and 0.5
        // at front and back; change it together with the house.
        mesh.OldRoof(new(0, 1.9f, 0), new(3.9f, 1.4f, 3.4f), Blue, Plaster);
    });

    public static readonly Mesh BeanPoles = Make.Mesh(mesh =>
    {
        // A step of 2.1 is close to a third of a full turn, so three poles stand evenly and meet
        // at 2.5.
        for (int i = 0; i < 3; i++) mesh.Beam(new(0.6f * MathF.Sin(i * 2.1f), 0, 0.6f * MathF.Cos(i * 2.1f)), new(0, 2.5f, 0), 0.09f, LightWood);
        // The beans use the same step, so bean i climbs pole i % 3. They move inwards by 0.055 for
        // each 0.25 of height, which keeps them just outside the slanting poles.
        for (int i = 0; i < 8; i++)
            mesh.Nugget(new Vector3(MathF.Sin(i * 2.1f), 0, MathF.Cos(i * 2.1f)) * (0.55f - i * 0.055f) + Turns.Up(0.3f + i * 0.25f),
                new(0.25f), i % 4 == 3 ? Red : Green);
    });

    public static readonly Mesh Cabbages = Make.Mesh(mesh =>
    {
        mesh.Box(default, new(1.7f, 0.14f, 1.2f), Soil, 0.92f);
        // Whole-number division gives two rows, at -0.27 and 0.28, of three each. As a row has an
        // odd count, the alternating colours form a chequerboard.
        for (int i = 0; i < 6; i++) mesh.Nugget(new((i % 3 - 1) * 0.52f, 0.28f, i / 3 * 0.55f - 0.27f), new(0.27f), i % 2 == 0 ? 0xB8E890 : Teal);
    });

    public static readonly Mesh Tent = Make.Mesh(mesh =>
    {
        mesh.Prism(default, 1.6f, 1.5f, 1.6f, 8, White, MathF.PI / 8);
        mesh.Prism(new(0, 1.6f, 0), 1.9f, 0, 1.6f, 8, Red, MathF.PI / 8);
        // The middle of a flat side is about 1.6 * cos(π/8) = 1.48 from the axis at the foot, so a
        // door at 1.49 lies just before the wall.
        mesh.Patch(new(0, 0.6f, 1.49f), 0.8f, 1.2f, Navy);
        mesh.Put(new(0, 3.1f, 0), flag => Pieces.Flag(flag, Yellow));
    });

    public static readonly Mesh Icicles = Make.Mesh(mesh =>
    {
        // The middle one gets i % 2 = 1, which makes it 2.2 high instead of 1.2 and sets it 0.4
        // forward; the outer two lean by 0.25 in opposite directions.
        for (int i = 0; i < 3; i++)
            mesh.Put(new(i * 0.5f - 0.5f, -0.1f, i % 2 * 0.4f), ice => ice.Prism(default, 0.5f, 0.08f, 1.2f + i % 2, 5, 0xA8E2F8), lean: 0.25f * (1 - i));
    });

    public static readonly Mesh Kettle = Make.Mesh(mesh =>
    {
        mesh.Prism(default, 1.9f, 1.6f, 1.7f, 10, Copper);
        mesh.Prism(new(0, 1.7f, 0), 1.6f, 0.7f, 0.7f, 10, Copper.Shade(1.12f));
        mesh.Nugget(new(0, 2.6f, 0), new(0.32f), Ink);
        mesh.Beam(new(1.5f, 0.8f, 0), new(2.7f, 2.2f, 0), 0.7f, Copper, 0.5f);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1]) mesh.Beam(new(side * 1.2f, 1.8f, 0), new(side * 0.8f, 3.5f, 0), 0.18f, Ink);
        mesh.Beam(new(-0.9f, 3.5f, 0), new(0.9f, 3.5f, 0), 0.32f, Wood);
    });

    public static readonly Mesh BareTree = Make.Mesh(mesh =>
    {
        mesh.Beam(new(0, -0.1f, 0), new(0.1f, 2.6f, 0), 0.36f, DarkWood, 0.4f);
        // Turning by 2.4 for each branch, about 137 degrees, keeps one from growing straight above
        // another.
        for (int i = 0; i < 5; i++) mesh.Beam(new(0, 1 + i * 0.28f, 0), new(MathF.Sin(i * 2.4f), 2 + i * 0.3f, MathF.Cos(i * 2.4f)), 0.18f, DarkWood, 0.3f);
    });

    /// <summary>Every leaf of the island.</summary>
    public static readonly Mesh LeafSacks = Make.Mesh(mesh =>
    {
        for (int i = -1; i <= 1; i++) mesh.Put(new(i * 0.8f, 0, 0), sack => Pieces.Sack(sack, i == 0 ? Orange : Red), size: 1.8f);
    });

    public static readonly Mesh WashingUp = Make.Mesh(mesh =>
    {
        // Each piece is 0.28 high in steps of 0.3, so the stack ends at 2.38, just under the beam
        // at 2.5 that lies across it.
        for (int i = 0; i < 8; i++) mesh.Prism(new(0.2f * MathF.Sin(i * 0.9f), i * 0.3f, 0), 0.9f, 1.5f, 0.28f, 10, i % 3 == 2 ? 0x8FB8FF : White);
        mesh.Beam(new(-1.2f, 2.5f, 0.3f), new(1.5f, 2.55f, -0.3f), 0.2f, Steel);
    });

    /// <summary>A tree that has been told how to grow.</summary>
    public static readonly Mesh ClippedTree = Make.Mesh(mesh =>
    {
        mesh.Prism(default, 0.5f, 0.6f, 0.5f, 8, Copper);
        mesh.Beam(new(0, 0.4f, 0), new(0, 2.6f, 0), 0.2f, DarkWood);
        // The balls shrink from 0.72 to 0.55 and 0.38, and the trunk ends at 2.6, inside the top
        // one, which begins at 2.52.
        for (int ball = 0; ball < 3; ball++) mesh.Blob(new(0, 1.1f + ball * 0.9f, 0), new(0.72f - ball * 0.17f), ball % 2 == 0 ? DarkGreen : Green, 0.04f);
    });

    /// <summary>
    /// Both are drawn at time 0 of their movement and kept as plain meshes, the type that the
    /// border and the emblem of an IslandTheme take.
    /// </summary>
    public static readonly Mesh
        Lighthouse = Snapshot.Of(view => view.Draw(Shore.Lighthouse, Matrix4x4.Identity, Shore.Blinking, 0)),
        Sheep = Snapshot.Of(view => view.Draw(Wildlife.Sheep, Matrix4x4.Identity, Wildlife.Graze, 0));

    /// <summary>
    /// One stone is shaded darker than the ground and one lighter, so that they show on whatever
    /// colour is given.
    /// </summary>
    public static Mesh Pebbles(Color ground) => Make.Mesh(mesh =>
    {
        mesh.Nugget(default, new(0.26f, 0.13f, 0.2f), ground.Shade(0.86f));
        mesh.Nugget(new(0.38f, 0, 0.14f), new(0.13f, 0.08f, 0.12f), ground.Shade(1.12f));
    });

    /// <summary>Something of a world, at a size that fits beside the lane.</summary>
    public static Mesh Fitted(Mesh large) => Snapshot.Of(view => view.Draw(large, Matrix4x4.CreateScale(6.5f / large.Reach)));
}
