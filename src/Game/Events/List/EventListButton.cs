/*
 * Puts a button on the HUD that opens the event list and wears the face of one event. Dress reads
 * the entries afresh and takes icon, tally, progress and clock from the first that is not local,
 * while news may come from any entry. The unlock rule weighs world and level, and the result is
 * kept in the player's data.
 */
using Qel.Data;

namespace Qel.Events;

/// <summary>Leads to the list, and shows the event that runs or comes next.</summary>
sealed class EventListButton() : HudButton(HudRank.EventList, NoEventIcon, "Events")
{
    const string NoEventIcon = "calendar";
    /// <summary>Events are there from this level in this world, and always in later ones.</summary>
    const int EVENT_LIST_BUTTON_ACTIVATION_MAP_ID = 1, EVENT_LIST_BUTTON_ACTIVATION_LEVEL = 10;
    [Inject] readonly EventList list = null!;

    public override bool IsUnlocked { get => userData.HasUnlockedEventList; protected set => userData.HasUnlockedEventList = value; }
    /// <summary>
    /// With the limits 1 and 10, world 1 at level 9 fails, world 1 at level 10 passes, and world 2
    /// passes at any level.
    /// </summary>
    protected override bool MeetsUnlockCondition => IsShown && (userData.CurrentWorld > EVENT_LIST_BUTTON_ACTIVATION_MAP_ID
        || userData.CurrentWorld == EVENT_LIST_BUTTON_ACTIVATION_MAP_ID && userData.Level >= EVENT_LIST_BUTTON_ACTIVATION_LEVEL);
    protected override bool IsShown => userData.CurrentMapType == MapType.Normal;
    protected override float RevealSeconds => 0.25f;
    protected override string ReportName => "EventList";

    protected override void Dress(FeatureButton button)
    {
        IEventEntry? first = null;
        button.HasNews = false;
        foreach (var entry in list.Entries())
        {
            if (!entry.IsLocal) first ??= entry;
            button.HasNews |= entry.HasNoti;
        }
        button.ShowIcon(first?.Skin.Icon ?? NoEventIcon);
        // An errand's text wins over "EVENT"; "SOON" is left for an entry that cannot be launched
        // yet.
        button.Tally = first == null ? "" : first.Errand is { } errand ? errand.Brief : first.IsLaunchable ? "EVENT" : "SOON";
        button.TallyLetters = first?.Errand?.BriefLetters ?? int.MaxValue;
        button.ShowProgress(first?.Errand?.Progress);
        button.IsGlowing = first is { IsLaunchable: true, HasNoti: true };
        button.Clock = first == null ? "" : Utility.TimeToString(first.Time);
    }

    /// <summary>
    /// Hands over the method, not its result, so the open view can read new entries at each
    /// refresh.
    /// </summary>
    protected override void Open() => views.Show(new EventListView(list.Entries));
}
