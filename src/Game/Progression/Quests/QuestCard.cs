namespace Qel.Progression;

/// <summary>
/// What the player is to do next and how much of it is done; then, what he gets for it. Its movements only follow what is shown: when they are
/// over, the card looks again at how things stand.
/// </summary>
sealed class QuestCard : Element
{
    public const string ClaimId = "ClaimQuest";
    const float MostWidth = 360, IconSize = 76;
    static readonly Vector2 entrance = new(90, 6);
    readonly Image icon = new(null) { Width = IconSize, Height = IconSize }, check = new(Icons.Get("check")) { Width = IconSize, Height = IconSize };
    readonly Label title = Note("").Sized(26).CenteredVertically();
    readonly Meter progress = new(height: 38);
    readonly Button info, claim;
    readonly Label reward = Line("", Theme.ButtonText).Middle().CenteredVertically();
    readonly QuestReminder reminder;
    readonly Effects sparks;
    Tween? movement;
    bool isReached, isChanging;

    /// <param name="sparks">Stars fly there when the quest is reached, and when it is paid.</param>
    /// <param name="asked">The player wants to know where to do it.</param>
    /// <param name="remind">Makes what reminds him of his reward.</param>
    public QuestCard(Effects sparks, Action asked, Action claimed, Func<Element, QuestReminder>? remind = null)
    {
        this.sparks = sparks;
        var content = Column(8, Row(12, Overlay(icon, check).CenteredVertically(), title.Growing()), progress).CenteredVertically();
        info = Fill(new Button { Clicked = Answer }, content).On(Theme.Bubble, 18, 14);
        claim = Fill(new Button { Clicked = Answer, Sound = "CompleteQuest", Collects = true }, reward).On(Theme.Green, 24, 24).Shining();
        reminder = remind?.Invoke(claim) ?? new(claim);
        claim.WithId(ClaimId).Children.Add(reminder);
        Fill(this, Overlay(info, claim).Wide(MostWidth));
        Rest();

        void Answer()
        {
            if (!isChanging) (isReached ? claimed : asked)();
        }
    }

    bool IsMoving => movement is { IsPlaying: true };

    /// <summary>Where the reward sets out from.</summary>
    public Vector2 RewardPlace => claim.CenterOnScreen;

    public void Show(string picture, string text, float done, int goal, bool hasBar, string pay, bool isReached)
    {
        bool isFirst = title.Text == "";
        icon.Picture = Icons.Find(picture);
        title.Text = text;
        reward.Text = $"Claim {pay}";
        progress.IsVisible = hasBar;
        progress.Show(done, goal);
        if (isReached == this.isReached) return;
        this.isReached = info.Collects = isReached;
        if (isFirst) Rest();
        else if (!IsMoving) Settle();
    }

    /// <summary>Goes, and comes back with something else to do. It answers again as soon as that can be read.</summary>
    /// <param name="showNext">Shows that, or hides the card for good.</param>
    public void Change(Action showNext)
    {
        movement?.FinishSilently();
        if (isReached) Celebrate();
        isChanging = true;
        movement = Play(new TweenSequence { Finished = Settle }
            .Append(this.ScaleTo(0, 0.25f, Ease.InBack)).Wait(0.15f).Call(() =>
            {
                isReached = info.Collects = false;
                Rest();
                Scale = default;
                Shift = entrance;
                showNext();
            })
            .Append(this.ScaleTo(1.15f, 0.35f, Ease.OutBack)).Call(() => isChanging = false).Append(this.Trembling()).Wait(0.4f)
            .Append(this.ShiftTo(default, 0.3f)).Join(this.ScaleTo(1, 0.3f)));
    }

    /// <summary>A quest that has been reached gets its tick, and turns into its reward. Whoever is quicker is paid at once.</summary>
    void Settle()
    {
        if (!isReached || claim.IsVisible) return;
        movement = Play(new TweenSequence { Finished = Rest }
            .Call(Celebrate).Append(icon.ScaleTo(0, 0.12f)).Append(check.ScaleTo(1, 0.3f, Ease.OutBack)).Wait(0.4f)
            .Append(info.ScaleTo(new Vector2(0, 1), 0.2f, Ease.InQuad))
            .Call(TurnToReward)
            .Append(claim.ScaleTo(1, 0.4f, Ease.OutBack)));
    }

    void Celebrate() => sparks.Burst(RewardPlace, 18, Icons.Get("star"));

    void TurnToReward()
    {
        info.Opacity = 0;
        claim.IsVisible = true;
        claim.Scale = default;
    }

    /// <summary>Shows the card as it is without any movement.</summary>
    void Rest()
    {
        info.Opacity = isReached ? 0 : 1;
        claim.IsVisible = isReached; // it keeps its place, so that nothing below jumps
        icon.Scale = Vector2.One;
        check.Scale = default;
        info.Scale = Vector2.One;
        claim.Scale = Vector2.One;
        reminder.Restart();
    }

    public static IEnumerable<Exhibit> Exhibits()
    {
        yield return State("normal", "Gather 30 Wheat", 12, 30);
        yield return State("begun", "Buy 2 orcs", 0, 2);
        yield return State("done", "Serve 5 customers", 5, 5, isReached: true);
        yield return State("very long text", "Drag orcs to the Considerably Grumbling Mill of Old Dusty Olm: 12", 999_999, 1_250_000);
        yield return new("Quest", "one after the other", stand =>
        {
            string[] tasks = ["Buy 2 orcs", "Open the Grumbling Mill", "Gather 30 Wheat"];
            int task = 0, done = 0;
            QuestCard card = null!;
            card = new(stand.Layers.OverWorld, () => Go(task, done + 1), () => card.Change(() => Go(task + 1, 0)));
            Go(0, 0);
            stand.Layers.Hud.Left.Children.Insert(0, card);

            void Go(int toTask, int toCount)
            {
                task = toTask % tasks.Length;
                done = toCount;
                card.Show("Wheat", tasks[task], done, 2, hasBar: task != 1, "<sprite name=coin> 34", done >= 2);
            }
        });

        static Exhibit State(string state, string text, float done, int goal, bool isReached = false) => new("Quest", state, stand =>
        {
            var card = new QuestCard(stand.Layers.OverWorld, () => { }, () => { });
            card.Show("Wheat", text, done, goal, hasBar: true, "<sprite name=coin> 34", isReached);
            stand.Layers.Hud.Left.Children.Insert(0, card);
        });
    }
}
