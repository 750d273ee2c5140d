using Qel.Data;
using static Qel.Data.PreferenceKey;

namespace Qel.Events;

/// <summary>Which events the player has seen in the list.</summary>
sealed class KnownEvents(UserData player) : PlayerPart(player)
{
    readonly PreferenceProperty<HashSet<string>> shown = player.Values.Json<HashSet<string>>(SHOWN_EVENTS);

    public Subject<Unit> ListUnlocked { get; } = new();

    /// <summary>Notes a run, such as "EventOpen_Caravan_2".</summary>
    /// <returns>Whether it is new to the player.</returns>
    public bool Add(string run)
    {
        if (!shown.Value.Add(run)) return false;
        shown.Save();
        return true;
    }
}

static class EventListState
{
    extension(UserData player)
    {
        public Subject<Unit> OnUnlockEventList => player.Part<KnownEvents>().ListUnlocked;

        public bool HasUnlockedEventList
        {
            get => player.Values.Get(HAS_UNLOCKED_EVENT_LIST, false);
            set => player.Values.Set(HAS_UNLOCKED_EVENT_LIST, value, value ? player.OnUnlockEventList : null);
        }
    }
}
