/*
 * Shows the popup with one card for each entry, or a note when there is none. UpdateSelf counts
 * down and marks the view stale, and OnRefresh then reads the entries again through the delegate.
 * If the same names are there, the cards are refreshed in place; otherwise they are all built
 * anew, in an order that follows the cards already on screen.
 */
using Qel.Data;

namespace Qel.Events;

/// <summary>A card for each event that runs or is announced.</summary>
sealed class EventListView(Func<IReadOnlyList<IEventEntry>> read) : PopupView("Events", "ribbon_purple")
{
    [Inject] readonly Layers layers = null!;
    readonly Rows cards = new() { Gap = 24, Margin = new(12, 12) };
    readonly Element textNoEvent = Column(24,
        Ornaments.Poster(Icon("calendar", 240)),
        Note("No event at present. Everybody is resting their feet.").Middle());
    /// <summary>
    /// Starts at zero, so the first update already marks the view stale; OnRefresh sets it back to
    /// one second.
    /// </summary>
    float untilRefresh;

    /// <summary>
    /// Evaluated only when it is enumerated, so it yields the cards that are there at that moment,
    /// and a rebuild replaces them.
    /// </summary>
    public IEnumerable<EventCard> GetLaunchableEvents() => cards.Children.OfType<EventCard>().Where(card => card.IsLaunchable);

    protected override void OnInit()
    {
        WideWidth = 1300;
        Hold(new ScrollView(cards) { Bar = Theme.ScrollBar });
    }

    protected override void UpdateSelf(float seconds)
    {
        if ((untilRefresh -= seconds) <= 0) MarkStale();
        base.UpdateSelf(seconds);
    }

    protected override void OnRefresh()
    {
        untilRefresh = 1;
        // Copied before the rows are cleared, since both the sorting and the comparison need the
        // old cards. The note for an empty list is no EventCard and drops out.
        var known = cards.Children.OfType<EventCard>().ToArray();
        // OrderBy is stable: with cards B, A on screen and A, B, C read, the places are 1, 0 and
        // 2, which gives B, A, C. Several new entries share the last place and keep the order in
        // which they were read.
        IEventEntry[] entries = [.. read().OrderBy(PlaceOf)];
        // Two empty lists are equal as well, so without the length check a list with no events
        // would return here and never show its note.
        if (entries.Length > 0 && known.Select(card => card.EventName).SequenceEqual(entries.Select(entry => entry.Name)))
        {
            foreach (var card in known) card.Refresh();
            return;
        }
        cards.Children.Clear();
        foreach (var entry in entries) cards.Children.Add(new EventCard(entry, layers.Tips));
        if (entries.Length == 0) cards.Children.Add(textNoEvent);

        // What the player has before him keeps its place, whatever begins meanwhile.
        int PlaceOf(IEventEntry entry) => Array.FindIndex(known, card => card.EventName == entry.Name) is >= 0 and var place ? place : known.Length;
    }

    public static IEnumerable<Exhibit> Exhibits()
    {
        yield return new("Event list", "empty", stand => stand.Layers.Views.Show(new EventListView(() => [])));
        IEventEntry[] entries =
        [
            new Example("Caravan", EventSkinType.Caravan, "1d 06h", errand: new("TRADING 04m 10s", 0.6f)),
            new Example("Fiesta", EventSkinType.Fiesta, "03/14 - 03/16"),
        ];
        yield return new("Event list", "normal", stand => stand.Layers.Views.Show(new EventListView(() => entries)));
    }

    /// <summary>
    /// An errand is what makes a sample launchable and gives it news; without one it counts as
    /// announced.
    /// </summary>
    sealed class Example(string name, EventSkinType skin, string time, EventErrand? errand = null) : IEventEntry
    {
        public string Name => name;
        public EventSkin Skin => CaravanEvent.SkinOf(skin);
        public bool IsShown => true;
        public bool IsLaunchable => errand != null;
        public TimeSpan Time => TimeSpan.Zero;
        public string Tag => IsLaunchable ? $"Closed in {IEventEntry.Green(time)}" : IEventEntry.Green(time);
        public bool HasNoti => IsLaunchable;
        public EventErrand? Errand => errand;
        public string? Press() => IsLaunchable ? null : "Event is not started";
    }
}
