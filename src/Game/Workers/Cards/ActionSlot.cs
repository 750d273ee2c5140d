namespace Qel.Workers;

/// <summary>A place of a bar, with its card. What lies there is what is stored of it.</summary>
sealed class ActionSlot : Element
{
    readonly BaseActionBar bar;

    public ActionSlot(BaseActionBar bar, int slotId)
    {
        this.bar = bar;
        SlotId = slotId;
        Item = new(bar, this);
        IsSolid = true;
        Fill(this, Item).High(147).On(Theme.Slot, 7, 7);
    }

    public int SlotId { get; }
    public WorkerItem Item { get; }
    /// <summary>Of the orc that waits here; 0 for none.</summary>
    public int Level => bar.LevelOf(SlotId);
    public bool IsEmpty => Level == 0;

    protected override void UpdateSelf(float seconds)
    {
        Item.IsVisible = !IsEmpty;
        base.UpdateSelf(seconds);
    }
}
