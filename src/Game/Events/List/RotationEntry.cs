using Engine.Time;
using Qel.Analytics;
using Qel.Data;

namespace Qel.Events;

/// <summary>An event of the rotation, from the day when it is announced.</summary>
sealed class RotationEntry(TimedEvent kind, EventServerManager rotation, EventScreens screens, UserData userData, KnownEvents known, LogManager log, WallClock clock) : IEventEntry
{
    int notedLoop = -1;
    bool knowsDealIsDone;

    public string Name => kind.Name;
    public EventSkin Skin => kind.Skin;
    public bool IsShown => IsLaunchable || Coming != null;
    public bool IsLaunchable => kind.IsRunning;
    public TimeSpan Time => IsLaunchable ? kind.RemainingTime : Coming is { } run ? run.StartDate - clock.Local : TimeSpan.Zero;
    /// <summary>
    /// Whether the card has news: once when the event is announced, once when it runs, and when a deal there is done. A press takes them away.
    /// </summary>
    public bool HasNoti => IsLaunchable
        ? kind.SeenCodes.ButtonGo != rotation.EventCode || IsDealDone && !knowsDealIsDone
        : Coming != null && kind.SeenCodes.Card != ComingCode;
    public EventErrand? Errand => IsLaunchable ? kind.Errand : null;
    public string Tag => IsLaunchable
        ? $"Closed in {IEventEntry.Green(Time.Ticks < 1 ? "Event Ended" : Utility.TimeToString(Time))}"
        : IEventEntry.Green(FormattableString.Invariant($"{Coming?.StartDate:MM/dd} - {Coming?.EndDate:MM/dd}"));

    Protocol.EventConfig? Coming => rotation.CheckHasEventComingSoon(kind);
    string ComingCode => Coming?.Code ?? "";
    bool IsDealDone => kind.Errand is { IsDone: true };

    /// <summary>Reports once in each run that the player could see it.</summary>
    public void NoteShown()
    {
        if (notedLoop == kind.Loop) return;
        notedLoop = kind.Loop;
        if (known.Add($"EventOpen_{kind.Name}_{kind.Loop}")) kind.Report(EventDeed.Shown);
    }

    public string? Press()
    {
        kind.SeenCodes = IsLaunchable ? (kind.SeenCodes.Card, rotation.EventCode) : (ComingCode, kind.SeenCodes.ButtonGo);
        knowsDealIsDone = IsDealDone;
        log.LogEventView(userData.HasStartEventBase ? kind.ElapsedMinutes : 0, kind.Loop, kind.Name);
        if (!IsLaunchable) return "Event is not started";
        screens.ShowLaunch(kind);
        return null;
    }
}
