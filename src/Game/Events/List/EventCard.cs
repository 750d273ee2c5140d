/*
 * Shows one entry of the event list as a card whose surface and Go button share the same Press.
 * The constructor builds the parts once, and Refresh copies the entry's present state into them,
 * so it has to be called again when that state changes.
 */
namespace Qel.Events;

/// <summary>An event in the list: bright with a way in while it runs, grey with its dates before.</summary>
sealed class EventCard : Button
{
    readonly Label tag = Heading("");
    readonly Meter errand = new(48, Theme.GoldProgress);
    readonly Element poster;
    readonly IEventEntry entry;

    public EventCard(IEventEntry entry, Tips tips)
    {
        this.entry = entry;
        Clicked = Press;
        poster = EventParts.Poster(entry.Skin, 210);
        ButtonGo = Buttons.Green("Go", Press).WithId(GoIdOf(entry.Name)).Wide(200);
        var foot = Row(18, tag.CenteredVertically().Growing(), ButtonGo);
        var words = Column(12, Heading(entry.Skin.Title).Sized(48), Hint(entry.Skin.Story), errand, foot).CenteredVertically().Growing();
        // The badge asks the entry through a function, so it does not rely on Refresh.
        Fill(this, Row(30, poster, words), new Badge(() => entry.HasNoti ? 1 : 0, hasNumber: false).WithMargin(0, -30, -30, 0));
        this.On(Theme.Bubble, 27, 27);
        // Comes last, as it writes to the poster and ButtonGo made above.
        Refresh();

        void Press()
        {
            // Null means that the event opened; a text is the reason why not, and is shown at the
            // card.
            if (entry.Press() is { } whyNot) tips.Remark(this, whyNot);
        }
    }

    public string EventName => entry.Name;
    public bool IsLaunchable => entry is { IsLaunchable: true, IsLocal: false };
    public Button ButtonGo { get; }

    public static string GoIdOf(string eventName) => $"GoTo{eventName}";

    public void Refresh()
    {
        tag.Text = entry.Tag;
        poster.Grey = entry.IsLaunchable ? 0 : 1;
        ButtonGo.IsVisible = entry.IsLaunchable;
        errand.IsVisible = entry.Errand != null;
        // Progress is a share of 1, so 0.25 fills a quarter of the meter.
        if (entry.Errand is { } under) errand.Show(under.Progress, 1, under.Text);
    }
}
