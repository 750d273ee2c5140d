/*
 * Shows a small round island in the air for a landscape, with plants, clouds and two walking orcs.
 * Of keeps one Diorama per landscape; its constructor builds the ground and places the landmark
 * and plants once, and Draw then puts all of it on the screen and works out what moves from
 * view.Time alone. At gives the height of the ground to whatever stands or walks on it. From the
 * middle outwards come the yard, the path, the plants and the beach.
 */
using System.Collections.Concurrent;
using Art.Figures;
using Art.Stages;
using Art.Village;

namespace Art.Worlds;

/// <summary>A piece of a landscape that floats in the air, to be shown where the whole of it is not there yet.</summary>
public sealed class Diorama
{
    const int Sides = 22, Rings = 5, Plants = 34;
    const float Radius = 6, Depth = 5.2f, Yard = 2.3f;
    static readonly ConcurrentDictionary<Landscape, Diorama> all = [];
    static readonly Mesh cloud = Make.Mesh(mesh =>
    {
        foreach (var (x, z, size) in ((float, float, float)[])[(-1, 0, 0.42f), (-0.45f, 0.25f, 0.55f), (0.1f, 0, 0.7f), (0.65f, 0.2f, 0.55f), (1.1f, 0, 0.38f)])
            mesh.Blob(new(x, size * 0.5f, z), new(size, size * 0.75f, size), White, 0.05f);
    });
    readonly Landscape landscape;
    readonly string emblem;
    readonly Mesh ground;
    readonly List<(Mesh Mesh, Matrix4x4 Place)> things = [];

    Diorama(Landscape landscape, string emblem)
    {
        this.landscape = landscape;
        this.emblem = emblem;
        // Build reads the landscape, so the field has to be set before this.
        ground = Make.Mesh(Build);
        // The landmark is left out if an emblem takes its place. It is shrunk to a reach of 2.3 *
        // 2.3 = 5.29 at most and is never enlarged: a reach of 10.58 is halved, one of 3 stays.
        foreach (var (mesh, _, _, _) in landscape.Landmarks.Take(emblem == "" ? 1 : 0))
            things.Add((mesh, Matrix4x4.CreateScale(MathF.Min(1, Yard * 2.3f / mesh.Reach)) * Matrix4x4.CreateTranslation(0, Island.Meadow, 0)));
        // The fixed seed gives the same garden each time. Plants draw from it one after another,
        // so an additional draw in Plant would move all those that follow.
        var random = new Random(4);
        // The kinds of plants take turns until all 34 stand. There must be at least one kind, as a
        // remainder by 0 throws.
        for (int i = 0; i < Plants; i++) Plant(landscape.Wild[i % landscape.Wild.Length].Mesh, random);
    }

    /// <param name="emblem">What stands in the middle: a thing or the building of a stage, by its name. By default the landscape's own landmark.</param>
    public static Diorama Of(Landscape landscape, string emblem = "") => all.GetOrAdd(landscape, landscape => new(landscape, emblem));

    /// <param name="place">Where its middle is.</param>
    public void Draw(View view, in Matrix4x4 place)
    {
        view.Scenery.Mood = landscape.Mood;
        view.Draw(ground, place);
        foreach (var (mesh, at) in things) view.Draw(mesh, at * place);
        for (int i = 0; i < 3; i++)
        {
            // Moving out comes before turning, so the clouds circle the island instead of spinning
            // on the spot. They start about a third of a turn apart, each 0.8 lower and 0.3
            // further in than the one before.
            var beside = Matrix4x4.CreateTranslation(0, -0.5f - i * 0.8f, Radius + 0.1f - i * 0.3f);
            view.Draw(cloud, beside * Matrix4x4.CreateRotationY(i * 2.1f - view.Time * 0.1f) * place);
        }
        DrawWalker(view, place, 3, start: 0);
        DrawWalker(view, place, 12, start: 2.4f);
        DrawEmblem(view, Matrix4x4.CreateTranslation(0, Island.Meadow, 0) * place);
    }

    /// <summary>
    /// A name that is in neither list draws nothing. The remainder turns time into a share of the
    /// building's round: with 4 seconds, time 10 gives 2.5 and so 0.5.
    /// </summary>
    void DrawEmblem(View view, in Matrix4x4 place)
    {
        if (Things.All.TryGetValue(emblem, out var thing)) thing.Draw(view, place);
        if (Sites.All.TryGetValue(emblem, out var site)) view.Draw(site.Building.Look(1), place, site.Building.Work, view.Time / site.Building.Seconds % 1);
    }

    /// <summary>An orc on its way round, with somewhere to be.</summary>
    static void DrawWalker(View view, in Matrix4x4 place, int level, float start)
    {
        float angle = start + view.Time * 0.35f;
        // The extra quarter turn makes the orc look along the path and not away from the middle.
        // The path is at 2.75, inside the plants, which start at 3.5. Pace and steps belong
        // together: 0.35 * 2.75 is nearly 1 unit a second at 1.3 rounds of the walk, and changing
        // one alone makes the feet slide.
        var onPath = Matrix4x4.CreateRotationY(angle + MathF.PI / 2) * Matrix4x4.CreateTranslation(At(angle, Yard + 0.45f));
        view.Draw(Orcs.Of(level), onPath * place, OrcMovements.Walk, view.Time * 1.3f % 1);
    }

    void Plant(Mesh mesh, Random random)
    {
        // Without the root the plants would crowd towards the middle, where there is less ground.
        // A draw of 0.25 becomes 0.5, which is 4.5 from the middle instead of 4.
        float angle = random.NextSingle() * MathF.Tau, away = float.Lerp(Yard + 1.2f, Radius - 0.5f, MathF.Sqrt(random.NextSingle()));
        // Large plants are shrunk to fit, then varied by a fifth up or down: a reach of 4 gives
        // 0.4, so 0.32 to 0.48.
        float size = MathF.Min(0.8f, 1.6f / mesh.Reach) * (0.8f + 0.4f * random.NextSingle());
        things.Add((mesh, Matrix4x4.CreateScale(size) * Matrix4x4.CreateRotationY(angle * 5) * Matrix4x4.CreateTranslation(At(angle, away))));
    }

    /// <summary>The beach at the rim, the meadow inside, and rock that tapers off below.</summary>
    void Build(MeshBuilder mesh)
    {
        for (int side = 0; side < Sides; side++)
        {
            float from = side * MathF.Tau / Sides, to = (side + 1) * MathF.Tau / Sides;
            for (int ring = 0; ring < Rings; ring++)
            {
                float inner = Radius * ring / Rings, outer = Radius * (ring + 1) / Rings;
                Vector3 a = At(from, inner), b = At(from, outer), c = At(to, outer), d = At(to, inner);
                // The tile is looked up at the matching spot of the real island, with the rim at
                // 0.9 of its radii, so the colours follow that landscape. The sine varies the
                // tiles but gives the same result each time.
                var onIsland = new Vector2(b.X, b.Z) / Radius * landscape.Island.Radii * 0.9f;
                var color = landscape.Ground(new(onIsland, (Radius - inner) * 0.9f, Island.Meadow, 1, MathF.Sin(side * 2.3f + ring * 1.7f)));
                mesh.Triangle(a, b, c, color);
                // In the innermost ring a and d are both at the middle, so one triangle fills the
                // wedge.
                if (ring > 0) mesh.Triangle(a, c, d, color);
            }
            Vector3 left = At(from, Radius), right = At(to, Radius), low = Below(from), lowRight = Below(to);
            // The rock takes its upper corners from At as the beach does, so the two meet without
            // a gap.
            mesh.Quad(low, lowRight, right, left, Soil);
            mesh.Triangle(new(0, -Depth, 0), lowRight, low, DarkSoil);
        }
    }

    /// <summary>
    /// Height falls off over the last 2 units before the rim. The waves use a whole multiple of the
    /// angle, here and in Below, so that the last side joins the first.
    /// </summary>
    static Vector3 At(float angle, float away) =>
        new(MathF.Sin(angle) * away, Island.Meadow * Island.Smooth((Radius - away) / 2) + 0.12f * MathF.Sin(angle * 3 + away), MathF.Cos(angle) * away);

    static Vector3 Below(float angle) =>
        new(MathF.Sin(angle) * Radius * 0.62f, -Depth * (0.45f + 0.12f * MathF.Sin(angle * 5)), MathF.Cos(angle) * Radius * 0.62f);
}
