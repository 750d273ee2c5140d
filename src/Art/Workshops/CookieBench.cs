/*
 * Shapes cookies on a bench with a stamp that comes down and a rolling pin that goes back and
 * forth. Build puts the fixed bench first, then Stamp and RollingPin, which makes them parts 1 and
 * 2 as the constants say. Machine moves them by timetables running from 0 to 1, and each ends in
 * the pose it began with, so a repeat shows no jump. Cookie is shared by the stack, the cookie
 * under the stamp and the sign.
 */
using Art.Figures;
using Art.Looks;

namespace Art.Workshops;

/// <summary>A bench with a press that makes cookies round. Most of them.</summary>
public static class CookieBench
{
    const int Press = 1, Pin = 2;

    /// <summary>
    /// The drop of 0.62 is measured: the plate's lower face is at 1.75 - 0.16 = 1.59 and comes down
    /// to 0.97, a hair into the cookie, whose top is at 0.88 + 0.1 = 0.98.
    /// </summary>
    public static readonly Workplace Machine = new("Cookie Bench", Build, new()
    {
        {
            Press, new(0, default), new(0.3f, default), new(0.42f, default, Turns.Up(-0.62f)),
            new(0.5f, default, Turns.Up(-0.62f)), new(0.8f, default), new(1, default)
        },
        { Pin, new(0, default, new(0, 0, -0.25f)), new(0.5f, Turns.Pitch(2), new(0, 0, 0.25f)), new(1, default, new(0, 0, -0.25f)) },
    }, seconds: 1.8f)
    {
        Smoke = _ => (Aura.Powder(White), new(-0.7f, 1, 0.2f)),
        Intake = new(Feeding.LeanToPour, new(-0.7f, 0.7f, 0.2f)),
        Crew = _ => [Station.Left(KitchenCrafts.RollDough), Station.Right(KitchenCrafts.RotateHand)],
    };

    static Model Build(int look) => Make.Model(
        mesh => Bench(mesh, look),
        (new(0.62f, 1.75f, 0.15f), mesh => Stamp(mesh, look)),
        (new(-0.72f, 1.02f, 0.2f), RollingPin));

    static void RollingPin(MeshBuilder mesh)
    {
        // A prism grows upwards, so a quarter turn lays it along x. Starting at -0.42 with a
        // length of 0.84, it ends at 0.42 and stays centred on the origin it rolls about.
        mesh.Put(new(-0.42f, 0, 0), pin => pin.Prism(Vector3.Zero, 0.14f, 0.14f, 0.84f, 6, LightWood), lean: -MathF.PI / 2);
        mesh.Beam(new(-0.62f, 0, 0), new(0.62f, 0, 0), 0.08f, Red);
    }

    static void Bench(MeshBuilder mesh, int look)
    {
        mesh.Box(new(0, -0.1f, 0.05f), new(2.8f, 0.2f, 2.1f), look == 0 ? Soil : Stone, 0.96f);
        foreach (float x in (ReadOnlySpan<float>)[-1.15f, 1.15f]) mesh.Box(new(x, 0.1f, 0.15f), new(0.3f, 0.65f, 1.0f), DarkWood);
        // The bench top ends up at 0.72 + 0.16 = 0.88, the height used for dough and cookies
        // below. Change one and the others float or sink.
        mesh.Box(new(0, 0.72f, 0.15f), new(2.65f, 0.16f, 1.25f), look == 0 ? Wood : LightWood);
        mesh.Prism(new(-0.72f, 0.88f, 0.2f), 0.5f, 0.47f, 0.05f, 8, Dough); // what will be flat
        for (int i = 0; i < 3; i++) Cookie(mesh, new(0.1f + 0.04f * i, 0.88f + 0.11f * i, 0.5f), 0.24f);
        Cookie(mesh, new(0.62f, 0.88f, 0.2f), 0.36f);
        foreach (float x in (ReadOnlySpan<float>)[0.15f, 1.1f]) mesh.Beam(new(x, 0.8f, -0.35f), new(x, 2.45f, -0.35f), 0.16f, DarkWood);
        mesh.Beam(new(0.0f, 2.4f, -0.33f), new(1.25f, 2.4f, -0.33f), 0.18f, Wood);
        mesh.Beam(new(0.62f, 2.4f, -0.33f), new(0.62f, 2.4f, 0.25f), 0.14f, Wood);
        // Strips are as wide as their step, 0.48, so they close up without gaps. The lambda reads
        // the loop's own i, so the colours alternate only if Put runs it before the next round.
        if (look > 0)
            for (int i = 0; i < 6; i++)
                mesh.Put(new(i * 0.48f - 1.2f, 2.0f, -0.75f), strip =>
                    strip.Box(new(0, 0, 0.2f), new(0.48f, 0.08f, 0.9f), i % 2 == 0 ? Cream : look == 1 ? Orange : Purple), pitch: 0.3f);
        if (look > 0) foreach (float x in (ReadOnlySpan<float>)[-1.3f, 1.3f]) mesh.Post(x, -0.75f, 2.05f, DarkWood, 0.15f);
        if (look == 2) mesh.Put(new(-0.6f, 2.65f, -0.45f), sign => Cookie(sign, Vector3.Zero, 0.75f), pitch: 1.1f);
    }

    /// <summary>
    /// Only the width follows the radius. The thickness stays 0.1, so the big sign is as thin as
    /// the small cookies in the stack.
    /// </summary>
    static void Cookie(MeshBuilder mesh, Vector3 foot, float radius)
    {
        mesh.Prism(foot, radius, radius * 0.92f, 0.1f, 9, 0xD9A05A);
        for (int i = 0; i < 4; i++)
        {
            // Turning by 1.7 each time gives the angles 0, 1.7, 3.4 and 5.1, all within one round
            // of 6.28, so the chips spread out unevenly and none lands on another.
            var chip = new Vector3(MathF.Sin(i * 1.7f) * radius * 0.5f, 0.09f, MathF.Cos(i * 1.7f) * radius * 0.5f);
            mesh.Box(foot + chip, new(radius * 0.28f, 0.05f, radius * 0.28f), Brown);
        }
    }

    static void Stamp(MeshBuilder mesh, int look)
    {
        mesh.Box(new(0, 0, 0), new(0.14f, 0.75f, 0.14f), Steel);
        mesh.Prism(new(0, -0.16f, 0), 0.42f, 0.36f, 0.2f, 9, look == 2 ? Gold : Iron);
    }
}
