using Qel.Data;

namespace Qel.Events;

/// <summary>A card for each event that runs or is announced.</summary>
sealed class EventListView(Func<EventCardFacts[]> read) : PopupView("Events", "ribbon_purple")
{
    [Inject] readonly Layers layers = null!;
    readonly Rows cards = new() { Gap = 24, Margin = new(12, 12) };
    readonly Element textNoEvent = Column(24,
        Ornaments.Poster(Icon("calendar", 240)),
        Note("No event at present. Everybody is resting their feet.").Middle());
    float untilRefresh;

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
        var facts = read();
        var known = cards.Children.OfType<EventCard>().ToArray();
        if (facts.Length > 0 && known.Select(card => card.EventName).SequenceEqual(facts.Select(card => card.Name)))
        {
            foreach (var (card, fact) in known.Zip(facts)) card.Refresh(fact);
            return;
        }
        cards.Children.Clear();
        foreach (var fact in facts) cards.Children.Add(new EventCard(fact, layers.Tips));
        if (facts.Length == 0) cards.Children.Add(textNoEvent);
    }

    public static IEnumerable<Exhibit> Exhibits()
    {
        yield return new("Event list", "empty", stand => stand.Layers.Views.Show(new EventListView(() => [])));
        yield return new("Event list", "normal", stand => stand.Layers.Views.Show(new EventListView(() =>
        [
            new("Caravan", CaravanEvent.SkinOf(EventSkinType.Caravan), $"Closed in {EventCardFacts.Green("1d 06h")}", true, default, () => null)
            {
                Errand = new("TRADING 04m 10s", 0.6f),
            },
            new("Fiesta", CaravanEvent.SkinOf(EventSkinType.Fiesta), EventCardFacts.Green("03/14 - 03/16"), false, default, () => "Event is not started")
            {
                HasNoti = true,
            },
        ])));
    }
}
