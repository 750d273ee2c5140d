namespace Qel.Shop;

/// <summary>One step of a trail: taken, to be had now, or still locked.</summary>
sealed class TreasureTrailRewardItem : Columns
{
    public const string NextId = "NextStep";
    const float RowHeight = 190;
    readonly Element side;

    /// <param name="ahead">How many steps come before it; below 0 when it is taken.</param>
    public TreasureTrailRewardItem(Trail trail, TreasureTrailConfigData step, int ahead, Showcase showcase)
    {
        Step = step.Step;
        Gap = 18;
        this.On(ahead switch { < 0 => Theme.Inset, 0 => Theme.OwnRow, _ => Theme.Row }, 21, 18);
        var number = Overlay(Plain($"{Step}", Theme.Level).Sized(39).Middle().WithMargin(0, 0, 0, 6)).Wide(78).High(78).On(Theme.Badge);
        var goods = showcase.Cells(trail.GoodsOf(step), 135);
        goods.Opacity = ahead < 0 ? 0.5f : 1;
        side = Overlay(ahead < 0 ? Icon("check", 90).Centered() : Price(trail, step, ahead, showcase));
        Fill(this, number.CenteredVertically(), goods.Growing(), side.Wide(230).CenteredVertically());
    }

    public int Step { get; }

    static Element Price(Trail trail, TreasureTrailConfigData step, int ahead, Showcase showcase)
    {
        var button = step.IsIAP ? showcase.Price(trail.SkuOf(step)) : Buttons.Green("FREE", () => trail.ClaimFreeStep(step));
        button.OnlyIf(() => step.Step == trail.CurrentStep, "One step after the other.");
        if (ahead == 0) return button.Shining().WithId(NextId);
        return Overlay(button, Lock());
    }

    static Image Lock() => Icon("lock", 60).At(Align.End, Align.Start).WithMargin(0, -24, -12, 0);

    public void ShowTaken() => side.Bump(0.4f);

    /// <summary>Makes the step's lock swell and jump off.</summary>
    public void DropLock()
    {
        var old = Lock();
        side.Children.Add(old);
        old.Play(new TweenSequence { Finished = () => side.Children.Remove(old) }
            .Append(old.ScaleTo(1.5f, 0.25f, Ease.OutBack))
            .Append(new FreeTween(Jump, 0.6f)));

        void Jump(float share)
        {
            old.Shift = new(160 * share, 900 * share * (share - 0.55f));
            old.Turn = 2.3f * share;
            old.Opacity = MathF.Min(1, 3 * (1 - share));
        }
    }

    /// <summary>Lets the step slide in from where it stood before the last one was taken.</summary>
    public void SlideIn(int place)
    {
        Shift = new(0, RowHeight / 3);
        Play(this.ShiftTo(Vector2.Zero, 0.3f + place * 0.08f, Ease.OutQuint));
    }
}
