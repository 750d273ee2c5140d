/*
 * Moves a log on a carriage past a beaver that stands still but for its head. Machine ties timing,
 * dust and crew to the model that Build puts together for a look: Diner makes the fixed part,
 * Carriage and Face the two that move. Carriage, log and riding orc share one path, way, counted
 * from spots around start, which is what keeps them together during a pass.
 */
using Art.Figures;
using static Art.Building.Turns;

namespace Art.Workshops;

/// <summary>Logs are driven past a beaver until they are square. He was told that it is a buffet.</summary>
public static class CantingBench
{
    const int Bed = 1, Head = 2;
    static readonly Color fur = 0x9A5E38;
    /// <summary>
    /// Both stand above Machine because static fields are filled from top to bottom and Glide(way)
    /// is worked out at once; further down, way would still be zero there. The bed goes from x =
    /// -0.45 to 0.45.
    /// </summary>
    static readonly Vector3 start = new(-0.45f, 0.3f, 0.7f), way = new(0.9f, 0, 0);

    public static readonly Workplace Machine = new("Canting Bench", Build, new() { { Head, Shiver(Pitch(0.14f), 4) } }, seconds: 1)
    {
        Smoke = _ => (Logs.Dust, new(0, 1.2f, 0.6f)),
        Slide = new() { { Bed, Glide(way) } },
        Workpiece = (View view, in Matrix4x4 place, Pass pass) => Logs.Draw(view, start + Up(0.55f) + way * pass.Along, place, pass),
        Finale = ("Flour", new(0, 0.9f, 0.7f)),
        Crew = _ => [new(YardCrafts.Ride, start + new Vector3(-0.65f, 0.12f, 0.65f), 0.5f) { Travel = way }, Station.Right(YardCrafts.Canting)],
    };

    /// <summary>
    /// Bed and Head are the places of these two parts in the list, counted from 1 after the fixed
    /// mesh. Swap them and the beaver's face rides on the rails.
    /// </summary>
    static Model Build(int look) => Make.Model(mesh => Diner(mesh, look), (start, Carriage), (new(0, 1.5f, -0.4f), mesh => Face(mesh, look)));

    static void Diner(MeshBuilder mesh, int look)
    {
        Fittings.Floor(mesh, look, depth: 2.4f);
        foreach (float z in (float[])[0.4f, 1]) mesh.Box(new(0, 0.1f, z), new(2.8f, 0.1f, 0.1f), look == 2 ? Gold : Iron);
        mesh.Ball(new(0, 0.8f, -0.5f), new(0.85f, 0.85f, 0.65f), fur);
        mesh.Put(new(0.95f, 0.7f, -0.8f), tail => tail.Ball(Up(0.3f), new(0.36f, 0.7f, 0.1f), Brown, 6), lean: -0.45f);
        foreach (int side in Sides.Both) mesh.Ball(new(side * 0.8f, 1.1f, -0.05f), new(0.22f), fur.Shade(0.85f), 6);
        if (look == 0) return;
        var silver = look == 2 ? Gold : Steel;
        mesh.Box(new(0, 0.7f, 0.12f), new(0.5f, 0.65f, 0.08f), White, 1.7f);
        foreach (int side in Sides.Both) mesh.Beam(new(side * 0.82f, 0.9f, 0.1f), new(side * 1.05f, 1.9f, 0), 0.09f, silver);
        mesh.Beam(new(1, 1.7f, 0), new(1.17f, 2.4f, 0), 0.22f, silver, 0.3f);
        for (int i = 0; i < 3; i++) mesh.Beam(new(-1.05f, 1.85f, 0), new(-1.3f + 0.16f * i, 2.35f, 0), 0.07f, silver);
    }

    static void Carriage(MeshBuilder mesh)
    {
        // The log's middle is 0.55 above this part's origin and its husk reaches 1.45 * 0.3 =
        // 0.435 downwards, so a fresh log touches down at 0.115, level with the top of this 0.12
        // thick board.
        mesh.Box(default, new(1.9f, 0.12f, 0.85f), Teal);
        mesh.Box(new(-0.65f, 0, 0.65f), new(0.65f, 0.12f, 0.5f), LightWood);
        foreach (float x in (float[])[0, 0.7f]) mesh.Wheel(new(x, -0.02f, 0.46f), 0.16f, 0.08f, 6, DarkWood);
    }

    static void Face(MeshBuilder mesh, int look)
    {
        mesh.Ball(new(0, 0.4f, 0.2f), new(0.66f, 0.55f, 0.58f), fur.Shade(1.1f));
        Faces.Eyes(mesh, new(0, 0.65f, 0.64f), 0.25f, 0.16f, new(0, -0.6f));
        mesh.Nugget(new(0, 0.45f, 0.88f), new(0.16f, 0.1f, 0.1f), Ink);
        foreach (int side in Sides.Both)
        {
            mesh.Blob(new(side * 0.2f, 0.28f, 0.74f), new(0.25f, 0.19f, 0.2f), Dough, 0);
            mesh.Box(new(side * 0.11f, -0.28f, 0.86f), new(0.19f, 0.48f, 0.08f), White);
            mesh.Nugget(new(side * 0.52f, 0.85f, 0.1f), new(0.17f), Brown);
        }
        if (look == 2) mesh.Pot(new(0, 0.9f, 0.1f), 7, Ink, (0.42f, 0), (0.26f, 0.06f), (0.3f, 0.5f));
    }
}
