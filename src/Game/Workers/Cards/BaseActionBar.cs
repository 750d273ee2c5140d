using Qel.App;
using Qel.Locks;

namespace Qel.Workers;

/// <summary>
/// A row of orc cards, and a button that buys another one. The player carries them to their work, or one onto an equal one. What is stored of
/// them, what they cost and what follows from a merge is up to the world or the event that the bar belongs to.
/// </summary>
abstract class BaseActionBar : Component
{
    const int SlotCount = 6;
    const float MergedSize = 1.7f;
    [Inject] readonly WorkerDrag hand = null!;
    [Inject] readonly WorldFrame frame = null!;
    [Inject] readonly TutorialManager tutorials = null!;
    [Inject] protected readonly Layers layers = null!;
    [Inject] protected readonly SpriteUtil sprites = null!;
    Element dock = null!;

    public ActionSlot[] ActionSlots { get; private set; } = [];
    public SpawnButton SpawnButton { get; private set; } = null!;

    /// <summary>0 where no card lies.</summary>
    public abstract int LevelOf(int slotId);
    public abstract void AddWorkerItem(int slotId, int level);
    public abstract void RemoveWorkerItem(int slotId);
    public abstract bool CanMerge(int level);
    /// <summary>Two cards have become one.</summary>
    protected abstract void OnMerged(int level);

    /// <summary>The level at which new orcs come, and how far it is to the next one.</summary>
    public abstract int SpawnLevel { get; }
    public abstract float SpawnProgress { get; }
    public abstract string Currency { get; }
    public abstract double Balance { get; }
    public abstract float GetSpawnPrice();
    public abstract void OnSpawnButtonClicked();

    public ActionSlot? FirstEmptySlot
    {
        get
        {
            foreach (var slot in ActionSlots)
                if (slot.IsEmpty) return slot;
            return null;
        }
    }

    public bool CanDrag => hand.Held == null && !tutorials.IsDraggingBlocked;

    /// <summary>The equal card under the pointer, to which the one in the hand is drawn.</summary>
    public ActionSlot? Target { get; private set; }

    /// <summary>Whether a card could take in the one in the hand.</summary>
    public bool Attracts(WorkerItem card) =>
        hand.Held is WorkerItem held && held != card && held.Level == card.Level && CanMerge(card.Level) && !tutorials.IsMergingOrcOnActionBarBlocked;

    /// <summary>Whether a card shows that it cannot rise any more for now.</summary>
    public bool IsAtTop(WorkerItem card) => hand.Held is WorkerItem && !CanMerge(card.Level);

    protected override void Wake()
    {
        ActionSlots = [.. Enumerable.Range(0, SlotCount).Select(id => new ActionSlot(this, id))];
        SpawnButton = new(this);
        dock = Row(15, Fill(new Grid(SlotCount) { Gap = 9 }, [.. ActionSlots]).Growing(), SpawnButton).Wide(1056).On(Theme.Dock, 20, 21).At(Align.Center, Align.End).WithMargin(0, 0, 0, 12);
        dock.IsSolid = true;
        layers.Hud.Bottom.Children.Add(dock);
        layers.Effects.Children.Add(new HeldPicture(hand, this));
    }

    /// <summary>Follows the pointer with a card, which is in the hand from the first time on.</summary>
    public void Carry(WorkerItem card, Vector2 at)
    {
        if (hand.Held != card && !hand.Lift(card)) return;
        Target = SlotAt(at) is { } slot && Attracts(slot.Item) ? slot : null;
        hand.Carry(frame.World.RayAt(at));
    }

    /// <param name="at">Null when the drag was broken off.</param>
    public void Drop(WorkerItem card, Vector2? at)
    {
        if (hand.Held != card) return;
        var slot = at is { } place ? SlotAt(place) : null;
        var equal = Target;
        Target = null;
        if (hand.Release(at is { } end ? frame.World.RayAt(end) : null) || slot == null) return;
        if (slot == equal) Merge(card, slot);
        else if (slot.IsEmpty) Move(card, slot);
    }

    void Move(WorkerItem card, ActionSlot to)
    {
        int level = card.Level;
        RemoveWorkerItem(card.SlotId);
        AddWorkerItem(to.SlotId, level);
        to.Item.Bump();
    }

    void Merge(WorkerItem card, ActionSlot into)
    {
        int level = into.Level + 1;
        RemoveWorkerItem(card.SlotId);
        AddWorkerItem(into.SlotId, level);
        into.Item.Reveal(0, MergedSize);
        layers.Effects.Burst(into.CenterOnScreen, 14, Icons.Get("star"));
        OnMerged(level);
    }

    ActionSlot? SlotAt(Vector2 at)
    {
        for (var element = Game.Screen.Root.FindAt(at); element != null; element = element.Parent)
            if (element is ActionSlot slot) return slot;
        return null;
    }
}
