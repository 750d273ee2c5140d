using Qel.Progression;

namespace Qel.Events;

/// <summary>What the screens of events have in common.</summary>
static class EventParts
{
    /// <summary>The event's picture on its colours.</summary>
    public static Element Poster(EventSkin skin, float size) => Ornaments.Poster(Icon(skin.Icon, size), size * 1.15f, skin.Poster);

    public static Element Clock(TimedEvent kind, TextStyle style)
    {
        var text = new ValueLabel(() => Math.Ceiling(kind.RemainingTime.TotalSeconds), Write, style);
        return Row(9, Icon("clock", 48), text.CenteredVertically());

        static string Write(double left) => left <= 0 ? "Event Ended" : $"Event ends in: {Utility.TimeToString(TimeSpan.FromSeconds(left))}";
    }

    public static Element Points(TimedEvent kind) =>
        Row(9, Icon(kind.Skin.PointIcon, 54), Counter(() => kind.Points).CenteredVertically()).On(Theme.Pill, 21, 6);

    public static KelvraPassInfo HowItWorks(EventSkin skin) => new(
        (skin.Icon, "Play on the event's own map, with its own money."),
        (skin.PointIcon, $"Its {skin.Earners} pay points. Points reach the rewards."),
        ("trophy", "At the end your rank is paid. The map goes; rewards stay."));
}
