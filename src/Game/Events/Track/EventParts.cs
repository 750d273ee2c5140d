/*
 * Builds pieces of event screens from a kind or its skin. Pictures and words are taken from the
 * skin when a piece is built, while clock and points are read through lambdas and so follow the
 * run.
 */
using Art.Figures;
using Engine.World;
using Qel.Progression;

namespace Qel.Events;

/// <summary>What the screens of events have in common.</summary>
static class EventParts
{
    /// <summary>The event's picture on its colours.</summary>
    public static Element Poster(EventSkin skin, float size) => Ornaments.Poster(Icon(skin.Icon, size), size * 1.15f, skin.Poster);

    /// <summary>A large one, with some of the clan who cannot wait.</summary>
    public static Element Scene(EventSkin skin)
    {
        var sight = Overlay(Ornaments.Rays(560), Icon(skin.Icon, 470).Centered()).At(Align.Center, Align.Start).WithMargin(0, 45, 0, 0);
        return Overlay(sight, new ModelView(2.8f, DrawCrew) { Speed = 0, Height = 430, AlignY = Align.End }).On(skin.Poster);
    }

    static void DrawCrew(View view, Matrix4x4 place)
    {
        for (int i = 0; i < 3; i++)
        {
            // Turned first, then moved, so that each orc turns on its own spot: the left one by
            // 0.35 at -1.9, the middle one not at all, the right one by -0.35 at 1.9.
            var spot = Matrix4x4.CreateRotationY((1 - i) * 0.35f) * Matrix4x4.CreateTranslation((i - 1) * 1.9f, 0, 0);
            // Each cheers 0.3 of a cycle after the one before; at time 1 the phases are 0.8, 0.1
            // and 0.4.
            view.Draw(Orcs.Of(2 + 3 * i), spot * place, OrcMovements.Cheer, (view.Time * 0.8f + i * 0.3f) % 1);
        }
    }

    public static Element Clock(TimedEvent kind, TextStyle style)
    {
        // Rounded up, so 0.4 seconds still count as 1. Zero, and with it "Event Ended", also comes
        // for a kind that is not running.
        var text = new ValueLabel(() => Math.Ceiling(kind.RemainingTime.TotalSeconds), Write, style);
        return Row(9, Icon("clock", 48), text.CenteredVertically());

        static string Write(double left) => left <= 0 ? "Event Ended" : $"Event ends in: {Utility.TimeToString(TimeSpan.FromSeconds(left))}";
    }

    public static Element Points(TimedEvent kind) =>
        Row(9, Icon(kind.Skin.PointIcon, 54), Counter(() => kind.Points).CenteredVertically()).On(Theme.Pill, 21, 6);

    public static KelvraPassInfo HowItWorks(EventSkin skin) => new(
        (skin.Icon, "Play on the event's own map, with its own money."),
        (skin.PointIcon, $"Its {skin.Earners} pay points. Points open rewards."),
        ("trophy", "At the end you are paid for your rank. The map goes; rewards stay."));
}
