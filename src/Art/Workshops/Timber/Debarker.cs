/*
 * Strips a log that lies still on a barber's chair while something travels along it: an orc in
 * look 0, a saw blade in the later ones. Build joins the fixed Shop with the turning Stripes and
 * the Saw, and Machine moves those parts and picks the crew for the look. The chair is the common
 * point for the log, the dust, the finale and the saw, so they shift together when it is moved.
 */
using Art.Figures;
using static Art.Building.Turns;

namespace Art.Workshops;

/// <summary>A barber's shop for logs: by hand at first, later with a saw. No log has ever asked for just a trim.</summary>
public static class Debarker
{
    const int Pole = 1, Blade = 2;
    /// <summary>
    /// Machine reads both while it is being filled, the chair for Finale and way for Slide, so they
    /// have to be declared before it.
    /// </summary>
    static readonly Vector3 chair = new(0, 0.85f, 0.65f), way = new(1.5f, 0, 0);

    /// <summary>
    /// The blade rolls 40 radians, a good six turns, at an even pace while it covers way. It starts
    /// 0.75 left of the chair and ends 0.75 right of it, within the log's length of 1.8.
    /// </summary>
    public static readonly Workplace Machine = new("Close Shave", Build, new() { { Pole, Round(Vector3.UnitY) } }, seconds: 1.5f)
    {
        Smoke = _ => (Logs.Dust, chair + Up(0.4f)),
        Slide = new() { { Blade, new(0, default), new(1, Roll(-40), way) { IsEven = true } } },
        Workpiece = (View view, in Matrix4x4 place, Pass pass) => Logs.Draw(view, chair, place, pass),
        Finale = ("Flour", chair),
        Crew = look => look == 0
            ? [new(YardCrafts.Stripping, new(-0.75f, 0.55f, -0.15f), 0.2f) { Travel = way }, Station.Right(YardCrafts.Push)]
            : [Station.Left(KitchenCrafts.RotateHand), Station.Right(YardCrafts.Push)],
    };

    /// <summary>
    /// The saw hangs at 0.85 + 0.8 = 1.65, the height of the rail in Shop. With a radius of 0.4 its
    /// rim comes down to 1.25, just below the ridge of the husk at 0.85 + 0.435 = 1.285.
    /// </summary>
    static Model Build(int look) => Make.Model(
        mesh => Shop(mesh, look),
        (new(-1.25f, 1.2f, -0.6f), Stripes),
        (chair + new Vector3(-0.75f, 0.8f, 0), mesh => Saw(mesh, look)));

    static void Shop(MeshBuilder mesh, int look)
    {
        var frame = look == 2 ? Gold : DarkWood;
        Fittings.Floor(mesh, look, depth: 2.4f);
        mesh.Box(new(0, 0.1f, -0.3f), new(2.3f, 0.45f, 0.9f), LightWood);
        mesh.Box(new(0, 0.1f, chair.Z), new(0.7f, 0.2f, 0.6f), Steel, 0.6f);
        mesh.Box(new(0, 0.28f, chair.Z), new(2.1f, 0.2f, 0.85f), Red);
        mesh.Put(new(1.05f, 0.35f, chair.Z), back => back.Box(default, new(0.2f, 0.9f, 0.85f), Red), lean: -0.3f);
        mesh.Post(-1.25f, -0.6f, 1.25f, DarkWood, 0.16f);
        mesh.Put(new(0.25f, 1.75f, -0.9f), mirror =>
        {
            mirror.Box(Up(-1.3f), new(0.2f, 0.8f, 0.14f), frame);
            mirror.Wheel(default, 0.85f, 0.12f, 10, frame);
            // The glass is thinner than the frame, so it has to come forward by 0.04 or it would
            // vanish inside.
            mirror.Wheel(Ahead(0.04f), 0.7f, 0.1f, 10, Tin);
            mirror.Beam(new(-0.4f, 0, 0.06f), new(0, 0.45f, 0.06f), 0.1f, White);
        }, pitch: -0.15f);
        mesh.Pot(new(1.25f, 0.55f, -0.4f), 6, Blue, (0.16f, 0), (0.24f, 0.3f));
        mesh.Blob(new(1.25f, 0.95f, -0.4f), new(0.26f), White);
        if (look == 0) return;
        foreach (int side in Sides.Both) mesh.Beam(new(side * 1.1f, 0.5f, 0.1f), new(side * 1.1f, 1.65f, 0.5f), 0.12f, frame);
        mesh.Beam(new(-1.15f, 1.65f, 0.52f), new(1.15f, 1.65f, 0.52f), 0.12f, Iron);
    }

    static void Stripes(MeshBuilder mesh)
    {
        for (int i = 0; i < 6; i++)
        {
            // White falls on the odd rings, red and blue take turns on the even ones: red, white,
            // blue, white, red, white from the bottom up.
            var color = (i % 4) switch { 0 => Red, 2 => Blue, _ => White };
            mesh.Put(Up(0.19f * i), ring => ring.Prism(default, 0.2f, 0.2f, 0.2f, 6, color), lean: 0.3f);
        }
        mesh.Nugget(Up(1.3f), new(0.18f), Gold);
    }

    static void Saw(MeshBuilder mesh, int look)
    {
        // Look 0 leaves this part empty but still in the list, so Blade means the same part in
        // every look.
        if (look == 0) return;
        mesh.Wheel(default, 0.4f, 0.06f, 8, Steel);
        mesh.Wheel(Ahead(0.04f), 0.14f, 0.1f, 6, look == 2 ? Gold : Red);
        for (int i = 0; i < 8; i++) mesh.Put(default, tooth => tooth.Nugget(Up(0.4f), new(0.12f, 0.16f, 0.03f), White), lean: i * MathF.PI / 4);
    }
}
