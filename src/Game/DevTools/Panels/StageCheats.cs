/*
 * Adds stepper rows with which products or workers of a stage are changed by hand. Both classes
 * hold a function rather than the storage or area itself and ask it anew for each count and click.
 * While it answers null, the count is 0 and the buttons do nothing.
 */
using Qel.Data;
using Qel.Production;

namespace Qel.DevTools;

/// <summary>A row under a stage's screen: one product more on its piles, or one less.</summary>
sealed class StorageCheat : Element
{
    public StorageCheat(Func<StorageController?> piles)
    {
        var count = new ValueLabel(() => piles()?.TotalProductCount ?? 0, number => $"Stored: {number}", Theme.Note);
        Children.Add(PanelParts.Stepper("Product", count, step =>
        {
            // A plus goes to the first pile with room, a minus to the first that holds something.
            // If no pile fits, the click has no effect.
            var pile = step > 0 ? piles()?.Storages.FirstOrDefault(pile => !pile.IsFull) : piles()?.Storages.FirstOrDefault(pile => pile.HasProduct);
            pile?.ChangeCount(step);
        }));
    }
}

/// <summary>A row under a stage's screen: one orc more, or one less.</summary>
sealed class WorkerCheat : Element
{
    readonly Func<ResourceArea?> area;
    readonly Label boost = Small("").At(Align.Center, Align.End).WithMargin(0, 0, 0, -18);

    public WorkerCheat(Func<ResourceArea?> area, UserData player)
    {
        this.area = area;
        var count = new ValueLabel(() => area()?.WorkerCount ?? 0, number => $"Orcs: {number}", Theme.Note);
        Fill(this, PanelParts.Stepper("Worker", count, step =>
        {
            // A minus sends off the first worker that can be moved, if there is one. A plus needs
            // an area that can be staffed and is not yet full.
            if (step < 0) area()?.Workers.Find(worker => worker.CanBeMoved)?.Leave();
            else if (area() is { CanBeStaffed: true, IsFullWorker: false } open) open.SpawnWorker(player.Level);
        }), boost);
    }

    protected override void UpdateSelf(float seconds)
    {
        boost.Text = area() is { HasDoubleSpeedBuff: true } hurried ? $"Boost: x{hurried.DoubleSpeedValue}" : "";
        base.UpdateSelf(seconds);
    }
}
