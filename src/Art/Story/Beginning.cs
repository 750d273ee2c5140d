/*
 * Holds the eight scenes of the opening story as a list of Panel. Each has two sky colours, the
 * height of world it shows, a still set and a lambda that draws the actors. The sets are fetched
 * once, when the list is made, while the lambdas run on each Show and take their poses from
 * view.Time alone, so no state is kept between frames. One scene has no set and draws a diorama
 * instead, which needs a far larger height, 12.6 against about 5.
 */
using Art.Figures;
using Art.Village;
using Art.Worlds;

namespace Art.Story;

/// <summary>How it all began: a feast, a missing table, and orcs with a list.</summary>
public static class Beginning
{
    /// <summary>
    /// Has to stay above Panels: static fields are set in the order of the text, and the list reads
    /// these colours as it is made.
    /// </summary>
    static readonly Color day = 0x7CCBF0, haze = 0xDDF3E4, evening = 0x5A3A8C, glow = 0xF7A868;

    public static readonly IReadOnlyList<Panel> Panels =
    [
        new(evening, glow, 4.5f, Sets.Hall, (view, place) =>
        {
            for (int i = 0; i < 3; i++)
            {
                var seat = Matrix4x4.CreateTranslation(i * 1.25f - 1.25f, 0.1f, -0.7f) * place;
                view.Draw(Guests.Of((Stature)i, i), seat, GuestMovements.Happy, (view.Time * 0.7f + i * 0.3f) % 1);
            }
        }),
        new(day, haze, 4.5f, Sets.NoTable, (view, place) => Orc(view, place, 2, new(-0.1f, 0, 0.3f), 0.3f, OrcMovements.Idle, 0.5f)),
        new(day, haze, 4.5f, Sets.Camp, (view, place) =>
        {
            for (int i = 0; i < 3; i++) Orc(view, place, 1 + 4 * i, new(i * 1.25f - 1.25f, 0, i % 2 * 0.6f), 0, OrcMovements.Cheer, 0.9f, i * 0.2f);
        }),
        new(0xF3B06A, 0xFBE7C3, 4.4f, Sets.Smithy, (view, place) =>
        {
            var smith = Matrix4x4.CreateRotationY(-0.9f) * Matrix4x4.CreateTranslation(0.55f, 0, 0.1f) * place;
            // The share of one forge cycle that has passed, from 0 to below 1. Smith and hammer
            // get the same matrix and the same share, which keeps the tool in step with the hands.
            float time = view.Time / Crafts.Forge.Seconds % 1;
            view.Draw(Orcs.Of(6), smith, Crafts.Forge.Movement, time);
            view.Draw(HandTools.Of(HandTool.Hammer, 9), smith, Crafts.Forge.Movement, time);
        }),
        new(day, 0xC8F0F2, 5.2f, Sets.Sea, (view, place) =>
        {
            var boat = Matrix4x4.CreateScale(1.15f) * Matrix4x4.CreateRotationY(-1.05f) * place;
            view.Draw(Boats.Tub, boat, Boats.Float, view.Time / 3 % 1);
            // The orc's place is built on the boat's, so it turns and scales with it: 0.75 * 1.15
            // makes it about 0.86 of its usual size.
            Orc(view, Matrix4x4.CreateScale(0.75f) * boat, 3, new(0.45f, 0.55f, -1.2f), 0.8f, OrcMovements.Idle, 0.4f);
            view.Draw(Wildlife.Gull, Matrix4x4.CreateRotationY(-1.1f) * Matrix4x4.CreateTranslation(1.6f, 3.4f, 0) * place, Wildlife.Flap, view.Time % 1);
        }),
        new(0x8FD8D0, 0xFFF3D6, 4.6f, Sets.Notice, (view, place) => Orc(view, place, 4, new(-1, 0, 0.6f), 0.8f, OrcMovements.Idle, 0.5f)),
        new(0x2DA3D2, 0xCDEBF0, 12.6f, Set: null, (view, place) =>
            Diorama.Of(CrumbCove.Landscape, "Flour").Draw(view, Matrix4x4.CreateTranslation(0, 4.4f, 0) * place)),
        new(day, haze, 5, Sets.Home, (view, place) =>
        {
            for (int i = 0; i < 4; i++)
            {
                var (movement, speed) = i == 2 ? (OrcMovements.Cheer, 0.8f) : (OrcMovements.Idle, 0.4f);
                Orc(view, place, 2 + 3 * i, new(i * 1.15f - 1.72f, 0, i % 2 * 0.8f), 0, movement, speed, i * 0.3f);
            }
        }),
    ];

    /// <summary>
    /// Turns the orc on the spot before moving it, so yaw does not shift it. Pace is cycles per
    /// second and start a share of a cycle, which keeps orcs with the same movement out of step.
    /// </summary>
    static void Orc(View view, in Matrix4x4 place, int level, Vector3 at, float yaw, Movement movement, float pace, float start = 0) =>
        view.Draw(Orcs.Of(level), Matrix4x4.CreateRotationY(yaw) * Matrix4x4.CreateTranslation(at) * place, movement, (view.Time * pace + start) % 1);
}
