namespace Qel.Events;

/// <summary>An event in the list: bright with a way in while it runs, grey with its dates before.</summary>
sealed class EventCard : Button
{
    readonly Label tag = Heading("");
    readonly Meter errand = new(48, Theme.GoldProgress);
    readonly Element poster;
    EventCardFacts facts;

    public EventCard(EventCardFacts facts, Tips tips)
    {
        this.facts = facts;
        Clicked = Press;
        poster = EventParts.Poster(facts.Skin, 210);
        ButtonGo = Buttons.Green("Go", Press).WithId(GoIdOf(facts.Name)).Wide(200);
        var foot = Row(18, tag.CenteredVertically().Growing(), ButtonGo);
        var words = Column(12, Heading(facts.Skin.Title).Sized(48), Hint(facts.Skin.Story), errand, foot).CenteredVertically().Growing();
        Fill(this, Row(30, poster, words), new Badge(() => this.facts.HasNoti ? 1 : 0, hasNumber: false).WithMargin(0, -30, -30, 0));
        this.On(Theme.Bubble, 27, 27);
        Refresh(facts);

        void Press()
        {
            if (this.facts.Pressed() is { } whyNot) tips.Remark(this, whyNot);
        }
    }

    public string EventName => facts.Name;
    public bool IsLaunchable => facts is { IsLaunchable: true, IsLocal: false };
    public Button ButtonGo { get; }

    public static string GoIdOf(string eventName) => $"GoTo{eventName}";

    public void Refresh(EventCardFacts now)
    {
        facts = now;
        tag.Text = now.Tag;
        poster.Grey = now.IsLaunchable ? 0 : 1;
        ButtonGo.IsVisible = now.IsLaunchable;
        errand.IsVisible = now.Errand != null;
        if (now.Errand is { } under) errand.Show(under.Progress, 1, under.Text);
    }
}
