using Qel.Analytics;
using Qel.Data;

namespace Qel.Events;

/// <summary>The events that run or are announced. Those of the rotation are here by themselves; others add their entries.</summary>
sealed class EventList : Component
{
    [Inject] readonly EventServerManager rotation = null!;
    [Inject] readonly EventScreens screens = null!;
    [Inject] readonly UserData userData = null!;
    [Inject] readonly KnownEvents known = null!;
    [Inject] readonly LogManager log = null!;
    readonly List<RotationEntry> ofRotation = [];
    readonly List<IEventEntry> more = [], shown = [];

    public void Add(IEventEntry entry) => more.Add(entry);

    /// <summary>What runs first, then what comes soonest. The list is the same each time.</summary>
    public List<IEventEntry> Entries()
    {
        shown.Clear();
        for (int i = ofRotation.Count; i < rotation.Kinds.Count; i++)
            ofRotation.Add(new(rotation.Kinds[i], rotation, screens, userData, known, log, Game.Wall));
        foreach (var entry in ofRotation)
        {
            if (!entry.IsShown) continue;
            entry.NoteShown();
            shown.Add(entry);
        }
        foreach (var entry in more)
            if (entry.IsShown) shown.Add(entry);
        shown.Sort((one, other) => OrderOf(one).CompareTo(OrderOf(other)));
        return shown;
    }

    static TimeSpan OrderOf(IEventEntry entry) => entry.IsLaunchable ? TimeSpan.MinValue : entry.Time;
}
