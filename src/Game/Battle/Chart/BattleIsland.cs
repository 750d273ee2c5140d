/*
 * Builds one island of the chart once, in the constructor: the shore with its picture, cloud, boat
 * and stars, and the card across from it. UpdateUI then fills in what the player's records say,
 * and closes the card. ShowInfo opens it again for the chosen island, so it has to come after
 * UpdateUI. The two sequences read what UpdateUI has left behind, such as the rating and the
 * visibility of the cloud. Presses go out through the callbacks, and the view decides what they
 * mean.
 */
using Art.Battle;
using Qel.Data;

namespace Qel.Battle;

/// <summary>An island on the chart: under a cloud, or with its stars. When it is chosen, the boat lies there and a card says what to expect.</summary>
sealed class BattleIsland : Element
{
    public const string PreviewId = "Attack";
    readonly BattleRatingStar[] stars = [new(64), new(78), new(64)];
    readonly Element starRoot, cloud, card, boat;
    readonly bool isOdd;
    readonly Label advice, pay = Heading("").Middle();
    readonly BattleConfigData config;
    readonly BattleIslandData plan;
    readonly Button preview, resume;
    /// <summary>
    /// Stays 0 until the island is completed. Besides lighting the stars it tells
    /// PlayCompleteLevelSequence how many of them to bring in.
    /// </summary>
    int rating;

    public BattleIsland(BattleConfigData config, BattleIslandData plan, Action<BattleIsland> selected, Action<int> attack)
    {
        this.config = config;
        this.plan = plan;
        Level = config.Level;
        var field = Battlefields.Of(Level, plan.Waves.Length);
        isOdd = Level % 2 == 1;
        starRoot = Row(0, [.. stars.Select(star => star.At(Align.Center, Align.End))]).At(Align.Center, Align.End).WithMargin(0, 0, 0, 44);
        cloud = Overlay(new Image(Icons.Get("cloud")), Icon("lock", 84).Centered()).Wide(300).High(160).At(Align.Center, Align.End).WithMargin(0, 0, 0, 56);
        boat = Icon("battleship", 130).WithMargin(-10, 0, -10, 60);
        var name = Overlay(Number($"{Level}  {field.Name}")).On(Theme.Pill, 24, 8).At(Align.Center, Align.End);
        // The button also reports presses while the cloud lies over it, so the receiver has to
        // look at HasUnlocked.
        Shore = new Button { Clicked = () => selected(this), Width = 560, Height = 420 }.WithId(IdOf(Level));
        Fill(Shore, new Likeness(field), cloud, boat, starRoot, name);
        preview = Buttons.Green("Attack", () => attack(Level), "sword").WithId(PreviewId);
        // Shares its id and its callback with the other button. ShowInfo shows just one of the
        // two, and the receiver finds out for itself whether the battle is waiting.
        resume = Buttons.Blue("Back to the beach", () => attack(Level)).WithId(PreviewId);
        advice = Note($"Bring {plan.ArmySize} warriors of level\u00A0{plan.ArmyLevel}").Middle();
        card = Column(6,
            Heading(plan.Waves.Length == 1 ? "One wave" : $"{plan.Waves.Length} waves").Middle(),
            advice,
            pay,
            preview, resume).On(Theme.Bubble, 24, 18).Wide(420);
        Fill(this, Shore, card);
    }

    public int Level { get; }
    public Element Shore { get; }
    public bool HasUnlocked { get; private set; }
    /// <summary>
    /// The visible card is the only record of the choice, so hiding it by any other way also takes
    /// the choice back.
    /// </summary>
    public bool IsChosen => card.IsVisible;

    public static string IdOf(int level) => $"Island{level}";

    /// <summary>Islands lie by turns at one side of the course and at the other, each with room for its card across from it.</summary>
    /// <param name="leadsEast">The course goes from west to east, and not from south to north.</param>
    public void TakeSide(bool leadsEast)
    {
        // For example, in a course to the east level 1 gets near = End and lies at the bottom with
        // its card at the top, and level 2 the other way round. In a course to the north level 1
        // gets near = Start.
        var (near, far) = isOdd == leadsEast ? (Align.End, Align.Start) : (Align.Start, Align.End);
        if (leadsEast)
        {
            Shore.At(Align.Center, near);
            card.At(Align.Center, far);
            boat.At(Align.End, Align.End);
        }
        else
        {
            Shore.At(near, Align.Center);
            card.At(far, Align.Center);
            boat.At(far, Align.End);
        }
    }

    /// <param name="paid">What the island has paid in earlier attempts.</param>
    /// <param name="army">Who would land.</param>
    public void UpdateUI(BattleProgressionData? record, Loot paid, IReadOnlyCollection<WarriorData>? army)
    {
        // With a tower reward of 100 and 30 gold paid before, 70 are left, and the card says "Up
        // to" the plain reward plus 70. Having paid more than the tower reward gives 0, not a
        // negative sum.
        int left = record is { HasCompleted: true } ? 0 : Math.Max(0, config.GoldTowerReward - paid.Gold); // only if its tower falls
        pay.Text = $"{(left > 0 ? "Up to " : "")}<sprite name=coin> {Utility.MoneyToString(config.GoldReward + left)}";
        advice.Style = plan.IsMatchedBy(army) ? Theme.Note : Theme.Note with { Color = Theme.Bad };
        HasUnlocked = record is { HasUnlocked: true };
        rating = record is { HasCompleted: true } ? record.Rating : 0;
        cloud.IsVisible = !HasUnlocked;
        starRoot.IsVisible = HasUnlocked;
        for (int i = 0; i < stars.Length; i++) stars[i].IsEarned = i < rating;
        // Closes card and boat, so whoever refreshes the island must choose it again to see them.
        ShowInfo(false, false);
    }

    /// <param name="isWaiting">Whether its battle lies under the chart.</param>
    public void ShowInfo(bool isChosen, bool isWaiting)
    {
        resume.IsVisible = isWaiting;
        preview.IsVisible = !isWaiting;
        // Asks for the old visibility, so this must stand before the last line. An island that was
        // chosen already does not pop up a second time.
        if (isChosen && !card.IsVisible)
        {
            card.Scale = boat.Scale = default;
            // The boat starts 0.2 seconds in, shortly before the card has reached its full size.
            Play(new TweenSequence().Append(card.ScaleTo(1, 0.25f, Ease.OutBack)).Insert(0.2f, boat.ScaleTo(1, 0.25f, Ease.OutBack)));
        }
        card.IsVisible = boat.IsVisible = isChosen;
    }

    public Tween PlayCompleteLevelSequence(Action<Vector2> landed)
    {
        var show = new TweenSequence();
        // One star after the other. A rating of 0 leaves the sequence empty.
        foreach (var star in stars.Take(rating)) show.Append(star.Appear(landed));
        return show;
    }

    public Tween PlayUnlockLevelSequence(Action<Vector2> opened)
    {
        // UpdateUI has already hidden the cloud of an unlocked island. This line and the next run
        // while the sequence is being built, not when its turn comes, so the island stays covered
        // during whatever is played before.
        cloud.IsVisible = true;
        starRoot.Scale = default;
        return new TweenSequence()
            .Append(cloud.Trembling()).Call(() => opened(cloud.CenterOnScreen))
            .Append(cloud.ScaleTo(0, 0.25f, Ease.InBack)).Call(() => cloud.IsVisible = false)
            .Append(starRoot.ScaleTo(1, 0.25f, Ease.OutBack));
    }

    /// <summary>The island with its fort. Only those in sight are painted.</summary>
    sealed class Likeness : Element
    {
        public Likeness(Battlefield field) => Children.Add(new ModelView(ChartIsle.Height, (view, place) => field.Isle.Draw(view, place)) { Speed = 0 });

        protected override void DrawSelf(ICanvas canvas)
        {
            // Leaves out the drawing if no part of the area lies on the screen.
            if (Area.Clip(new(0, 0, Game.Current.Screen.Size.X, Game.Current.Screen.Size.Y)) is { Width: > 0, Height: > 0 }) base.DrawSelf(canvas);
        }
    }
}
