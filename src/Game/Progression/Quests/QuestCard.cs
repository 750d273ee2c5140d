using Qel.Data;

namespace Qel.Progression;

/// <summary>What the player is to do next and how much of it is done; then, what he gets for it.</summary>
sealed class QuestCard : Element
{
    const float MostWidth = 360;
    readonly Image icon = new(null) { Width = 76, Height = 76, AlignY = Align.Center };
    readonly Label title = Note("").Sized(26).Level();
    readonly Meter progress = new(height: 38);
    readonly Button info, claim;
    readonly Label reward = Line("", Theme.ButtonText).Middle();
    bool isDone;

    /// <param name="asked">The player wants to know where to do it.</param>
    public QuestCard(Action asked, Action claimed)
    {
        info = Fill(new Button { Clicked = asked }, Column(8, Row(12, icon, title.Growing()), progress)).On(Theme.Bubble, 18, 14);
        claim = Fill(new Button { Clicked = claimed, Sound = "CompleteQuest" }, reward).On(Theme.Green, 24, 24).Shining();
        Fill(this, Pile(info, claim).Wide(MostWidth));
        claim.IsVisible = false;
    }

    /// <summary>Where the reward sets out from.</summary>
    public Vector2 RewardPlace => claim.CenterOnScreen;

    public void Show(string picture, string text, float done, int goal, bool hasBar, string pay, bool isReached)
    {
        (icon.Picture, title.Text, reward.Text, progress.IsVisible) = (Icons.Find(picture), text, $"Claim {pay}", hasBar);
        progress.Show(done, goal);
        if (isReached == isDone) return;
        isDone = isReached;
        (info.IsVisible, claim.IsVisible) = (!isReached, isReached);
        if (isReached) claim.Bump();
        else info.Bump();
    }

    public static IEnumerable<Exhibit> Exhibits()
    {
        yield return State("normal", "Gather 30 Wheat", 12, 30);
        yield return State("begun", "Buy 2 orcs", 0, 2);
        yield return State("done", "Serve 5 customers", 5, 5, isReached: true);
        yield return State("very long text", "New hands for the Considerably Grumbling Mill of Old Dusty Olm: 12", 999_999, 1_250_000);

        static Exhibit State(string state, string text, float done, int goal, bool isReached = false) => new("Quest", state, stand =>
        {
            var card = new QuestCard(() => { }, () => { });
            card.Show("Wheat", text, done, goal, hasBar: true, "<sprite name=coin> 34", isReached);
            stand.Layers.Hud.Left.Children.Insert(0, card);
        });
    }
}
