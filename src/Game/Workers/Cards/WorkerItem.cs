namespace Qel.Workers;

/// <summary>An orc that waits on a bar, to be carried to its work or to an equal one.</summary>
sealed class WorkerItem : OrcCard
{
    static readonly BoxStyle wanted = Theme.Card with { Top = 0xE2FFC0, Bottom = 0xA6E66A, Border = 0x2C5E1E };
    readonly BaseActionBar bar;
    readonly ActionSlot slot;
    readonly Image picture = new(null), arrow = Icon("up", 54);
    readonly Label number = Line("", Theme.Small).Middle();
    readonly Element top = Ornaments.Tag("Max");
    int shown;

    public WorkerItem(BaseActionBar bar, ActionSlot slot, WorkerDrag hand) : base(hand)
    {
        this.bar = bar;
        this.slot = slot;
        number.At(Align.Fill, Align.End).WithMargin(0, 0, 0, 6);
        arrow.At(Align.End, Align.Start).WithMargin(0, -18, -14, 0);
        Fill(this, picture.WithMargin(4, 0, 4, 14), number, arrow, top);
        arrow.Beat();
    }

    public int SlotId => slot.SlotId;
    public override int Level => slot.Level;
    public override bool WorksInWorld => bar.BelongsToWorld;
    public BaseActionBar Bar => bar;

    public override void Leave() => bar.RemoveWorkerItem(SlotId);

    /// <summary>Whoever skipped the tutorial may not know that he is to be carried.</summary>
    protected override void Click(Vector2 at) => Explain(this, "Drag him to where he is wanted.");

    /// <summary>Pops up.</summary>
    /// <param name="scale">How large it gets on the way.</param>
    public void Reveal(float delay, float scale)
    {
        Scale = default;
        Play(new TweenSequence { Delay = delay }.Append(this.ScaleTo(scale, 0.2f, Ease.OutBack)).Append(this.ScaleTo(1, 0.2f, Ease.InQuad)));
    }

    protected override void UpdateSelf(float seconds)
    {
        if (shown != Level)
        {
            shown = Level;
            picture.Picture = OrcPictures.Of(Level);
            number.Text = $"Lv {Level}";
        }
        arrow.IsVisible = bar.Attracts(this);
        top.IsVisible = bar.IsAtTop(this);
        Background = arrow.IsVisible ? wanted : Theme.Card;
        base.UpdateSelf(seconds);
    }
}
