namespace Qel.Workers;

/// <summary>A place of a bar, with its card. What lies there is what is stored of it.</summary>
sealed class ActionSlot : Element, IDropTarget
{
    /// <summary>Seconds until two cards have slid into one.</summary>
    public const float MergeSeconds = 0.25f;
    const float MergedSize = 1.7f, Apart = 60;
    readonly BaseActionBar bar;

    public ActionSlot(BaseActionBar bar, int slotId, WorkerDrag hand)
    {
        this.bar = bar;
        SlotId = slotId;
        Item = new(bar, this, hand);
        IsSolid = true;
        Fill(this, Item).High(147).On(Theme.Slot, 7, 7);
    }

    public int SlotId { get; }
    public WorkerItem Item { get; }
    /// <summary>The level of the orc that waits here; 0 for none.</summary>
    public int Level => bar.LevelOf(SlotId);
    public bool IsEmpty => Level == 0;

    public bool Takes(IWorker orc) => IsEmpty ? orc is WorkerItem card && card.Bar == bar : Merges(orc);
    public bool Merges(IWorker orc) => bar.Attracts(Item);

    public void Take(IWorker orc, int level)
    {
        if (IsEmpty)
        {
            bar.AddWorkerItem(SlotId, level);
            Item.Bump();
        }
        else
        {
            ShowMerge(Level);
            Item.Reveal(MergeSeconds, MergedSize);
            bar.MergeInto(this);
        }
        bar.OnActionSlotUpdated.OnNext(default);
    }

    public IWorker Resident => Item;

    public string WhyNot(IWorker orc) =>
        orc is OrcAtWork or Worker ? "Nobody comes back here. Drag him to another place."
        : orc.Level != Level ? "Only two of the same level become one."
        : bar.CanMerge(Level) ? "Not here, for now." : bar.WhyAtTop(Level);

    /// <summary>Two likenesses of the old card slide into one another, out of which the new one comes.</summary>
    void ShowMerge(int level)
    {
        foreach (float side in (float[])[-Apart, Apart])
        {
            var orc = new Image(OrcPictures.Of(level)) { Shift = new(side, 0) };
            Children.Add(orc);
            orc.Play(new TweenSequence { Finished = () => Children.Remove(orc) }.Append(orc.ShiftTo(default, MergeSeconds, Ease.InQuad)));
        }
    }

    protected override void UpdateSelf(float seconds)
    {
        Item.IsVisible = !IsEmpty;
        base.UpdateSelf(seconds);
    }
}
