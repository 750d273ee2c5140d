namespace Qel.Workers;

/// <summary>An orc that waits on a bar, to be carried to its work or to an equal one.</summary>
sealed class WorkerItem : DragCard, IWorker
{
    static readonly BoxStyle wanted = Theme.Card with { Top = 0xE2FFC0, Bottom = 0xA6E66A, Border = 0x2C5E1E };
    readonly BaseActionBar bar;
    readonly ActionSlot slot;
    readonly Image picture = new(null), arrow = Icon("up", 54);
    readonly Label number = Line("", Theme.Small).Middle();
    readonly Element top = Ornaments.Tag("Max");
    int shown;

    public WorkerItem(BaseActionBar bar, ActionSlot slot)
    {
        this.bar = bar;
        this.slot = slot;
        Fill(this, picture.WithMargin(4, 0, 4, 14), number.At(Align.Fill, Align.End).WithMargin(0, 0, 0, 6), arrow.At(Align.End, Align.Start).WithMargin(0, -18, -14, 0), top);
        arrow.Beat();
    }

    public int SlotId => slot.SlotId;
    public int Level => slot.Level;

    void IWorker.Lift() { }
    void IWorker.PutBack() => this.Bump(0.12f);
    void IWorker.Leave() => bar.RemoveWorkerItem(SlotId);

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

    protected override bool TakesDrag(Vector2 travel) => bar.CanDrag;
    protected override void Drag(Vector2 from, Vector2 to)
    {
        base.Drag(from, to);
        bar.Carry(this, to);
    }

    protected override void Drop(Vector2? at)
    {
        base.Drop(at);
        bar.Drop(this, at);
    }

    /// <summary>The hand shows itself.</summary>
    protected override void DrawCarried(ICanvas canvas) { }
}
