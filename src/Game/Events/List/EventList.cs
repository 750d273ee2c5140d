using Qel.Analytics;
using Qel.Data;

namespace Qel.Events;

/// <summary>What the list says of an event at the moment.</summary>
/// <param name="Tag">Its time or its dates.</param>
/// <param name="Time">Until it closes if it can be launched, else until it begins.</param>
/// <param name="Pressed">Opens it, or answers why not.</param>
sealed record EventCardFacts(string Name, EventSkin Skin, string Tag, bool IsLaunchable, TimeSpan Time, Func<string?> Pressed)
{
    /// <summary>It is outside the rotation, and has a button of its own.</summary>
    public bool IsLocal { get; init; }
    public bool HasNoti { get; init; }
    public EventErrand? Errand { get; init; }

    public static string Green(string text) => $"<color=#709D26>{text}</color>";
}

/// <summary>The events that run or are announced. Those of the rotation are here by themselves; others add their cards.</summary>
sealed class EventList : Component
{
    [Inject] readonly EventServerManager rotation = null!;
    [Inject] readonly EventScreens screens = null!;
    [Inject] readonly UserData userData = null!;
    [Inject] readonly LogManager log = null!;
    readonly List<Func<EventCardFacts?>> more = [];

    /// <param name="card">Null while it is not to be shown.</param>
    public void Add(Func<EventCardFacts?> card) => more.Add(card);

    /// <summary>What runs first, then what comes soonest.</summary>
    public EventCardFacts[] Cards() =>
    [
        .. rotation.Kinds.Select(CardOf).Concat(more.Select(card => card())).OfType<EventCardFacts>()
            .OrderBy(card => card.IsLaunchable ? TimeSpan.MinValue : card.Time),
    ];

    EventCardFacts? CardOf(TimedEvent kind)
    {
        if (kind.IsRunning)
        {
            NoteShown(kind);
            var left = kind.RemainingTime;
            string tag = $"Closed in {EventCardFacts.Green(left.Ticks < 1 ? "Event Ended" : Utility.TimeToString(left))}";
            bool isNew = kind.SeenCodes.ButtonGo != rotation.EventCode;
            return new(kind.Name, kind.Skin, tag, IsLaunchable: true, left, () => Launch(kind))
            {
                HasNoti = isNew || kind.Errand is { IsDone: true },
                Errand = kind.Errand,
            };
        }
        if (rotation.CheckHasEventComingSoon(kind) is not { } soon) return null;
        NoteShown(kind);
        string dates = EventCardFacts.Green(FormattableString.Invariant($"{soon.StartDate:MM/dd} - {soon.EndDate:MM/dd}"));
        return new(kind.Name, kind.Skin, dates, IsLaunchable: false, soon.StartDate - Game.Wall.Local, () => Refuse(kind, soon.Code ?? ""))
        {
            HasNoti = kind.SeenCodes.Card != (soon.Code ?? ""),
        };
    }

    void NoteShown(TimedEvent kind)
    {
        if (!userData.ShownEvents.Value.Add($"EventOpen_{kind.Name}_{kind.Loop}")) return;
        userData.ShownEvents.Save();
        kind.Report(EventDeed.Shown);
    }

    string? Launch(TimedEvent kind)
    {
        kind.SeenCodes = (kind.SeenCodes.Card, rotation.EventCode);
        log.LogEventView(kind.ElapsedMinutes, kind.Loop, kind.Name);
        screens.ShowLaunch(kind);
        return null;
    }

    string Refuse(TimedEvent kind, string code)
    {
        kind.SeenCodes = (code, kind.SeenCodes.ButtonGo);
        log.LogEventView(userData.HasStartEventBase ? kind.ElapsedMinutes : 0, kind.Loop, kind.Name);
        return "Event is not started";
    }
}
