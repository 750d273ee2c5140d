namespace Qel.Workers;

/// <summary>A place of a bar, with its card. What lies there is what is stored of it.</summary>
sealed class ActionSlot : Element, IDropTarget
{
    const float MergedSize = 1.7f;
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
    /// <summary>Of the orc that waits here; 0 for none.</summary>
    public int Level => bar.LevelOf(SlotId);
    public bool IsEmpty => Level == 0;

    public bool Takes(OrcCard orc) => IsEmpty ? orc is WorkerItem card && card.Bar == bar : Merges(orc);
    public bool Merges(OrcCard orc) => bar.Attracts(Item);

    public void Take(OrcCard orc, int level)
    {
        if (IsEmpty)
        {
            bar.AddWorkerItem(SlotId, level);
            Item.Bump();
        }
        else
        {
            Item.Reveal(0, MergedSize);
            bar.MergeInto(this);
        }
        bar.OnActionSlotUpdated.OnNext(default);
    }

    protected override void UpdateSelf(float seconds)
    {
        Item.IsVisible = !IsEmpty;
        base.UpdateSelf(seconds);
    }
}
