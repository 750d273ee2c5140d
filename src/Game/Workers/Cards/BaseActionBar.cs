using Qel.Locks;
using Qel.Production;

namespace Qel.Workers;

/// <summary>
/// A row of orc cards, and a button that buys another one. The player carries them to their work, or one onto an equal one. What is stored of
/// them, what they cost and what follows from a merge is up to the world or the event that the bar belongs to.
/// </summary>
abstract class BaseActionBar : Component
{
    public const string DockId = "ActionBar", SpawnButtonId = "SpawnButton";
    const int SlotCount = 6, Soon = 10;
    [Inject] readonly WorkerDrag hand = null!;
    [Inject] readonly ActionBars bars = null!;
    [Inject] readonly TutorialManager tutorials = null!;
    [Inject] readonly NotificationPopup notification = null!;
    [Inject] protected readonly Layers layers = null!;
    [Inject] protected readonly SpriteUtil sprites = null!;

    /// <summary>The level at which new orcs came when the player heard that it will soon rise.</summary>
    int announced;

    /// <summary>The world's own bar is there from the start, and its orcs work on the map. Others show during <see cref="ActionBars.Use"/>.</summary>
    public virtual bool BelongsToWorld => false;
    public Element Dock { get; private set; } = null!;
    /// <summary>The player has dropped a card on one of its places.</summary>
    [Unused] public Subject<Unit> OnActionSlotUpdated { get; } = new();
    public ActionSlot[] ActionSlots { get; private set; } = [];
    public SpawnButton SpawnButton { get; private set; } = null!;

    /// <summary>The level of the card at a place; 0 where none lies.</summary>
    public abstract int LevelOf(int slotId);
    public abstract void AddWorkerItem(int slotId, int level);
    public abstract void RemoveWorkerItem(int slotId);
    public abstract bool CanMerge(int level);
    /// <summary>Tells why two of a level do not merge.</summary>
    public virtual string WhyAtTop(int level) => $"Orcs cannot grow beyond level {level} yet.";
    /// <summary>Called when two cards have become one.</summary>
    protected abstract void OnMerged(int level);

    /// <summary>The levels of those at work, with a 0 for each place that is free.</summary>
    protected virtual IEnumerable<int> LevelsAtWork => [];
    /// <summary>Whether there is a place for one who has no work.</summary>
    protected virtual bool HasBed => false;
    /// <summary>Advises somebody who has a bed left, or neither a place nor two orcs to merge.</summary>
    protected virtual string HowToGrow => "Open or upgrade something to make room.";

    /// <summary>The level at which new orcs come, and how far it is to the next one.</summary>
    public abstract int SpawnLevel { get; }
    public abstract float SpawnProgress { get; }
    /// <summary>How many more must be bought for that; 0 at the top.</summary>
    public abstract int OrcsToNextLevel { get; }
    public abstract string Currency { get; }
    public abstract double Balance { get; }
    public abstract float GetSpawnPrice();

    /// <summary>Buys an orc, if he can be paid and there is a place for his card.</summary>
    public void OnSpawnButtonClicked()
    {
        float price = GetSpawnPrice();
        if (price <= Balance && FirstEmptySlot is { } slot) Buy(slot, price);
    }

    protected abstract void Buy(ActionSlot slot, float price);

    public ActionSlot? FirstEmptySlot
    {
        get
        {
            foreach (var slot in ActionSlots)
                if (slot.IsEmpty) return slot;
            return null;
        }
    }

    /// <summary>Whether there is a place for another orc, or could be one after a merge.</summary>
    public bool HasRoom => HasBed || Clan.Contains(0) || LevelOfPair > 0;

    /// <summary>Tells how to get a free place for the next card. What the player has before his eyes comes first.</summary>
    public string HowToMakeRoom() => (LevelsAtWork.Contains(0), HasEqualCards) switch
    {
        (true, true) => "Every place is taken. Drag an orc to work, or onto another of his level.",
        (true, false) => "Every place is taken. Drag an orc to work.",
        (false, true) => "Every place is taken. Drag an orc onto another of his level.",
        _ when !HasBed && LevelOfPair is > 0 and var level => $"Every place is taken, at work too. Drag an orc of level {level} onto another.",
        _ => $"Every place is taken, at work too. {HowToGrow}",
    };

    /// <summary>The area where that can be done, if it is not done on the bar.</summary>
    public virtual ResourceArea? WhereToMakeRoom => null;

    /// <summary>If only a merge on the map makes room: the two who are nearest to each other, or the only equal of a card.</summary>
    public virtual Worker[] WhomToMerge => [];

    IEnumerable<int> Cards => ActionSlots.Select(slot => slot.Level);
    IEnumerable<int> Clan => Cards.Concat(LevelsAtWork);

    protected bool HasEqualCards => LevelsOfPairs(Cards).Any();

    /// <summary>The level of two orcs who could become one, be it at work; rather of one on the bar, whose place is free then. 0 without any.</summary>
    protected int LevelOfPair => LevelsOfPairs(Clan).OrderByDescending(Cards.Contains).FirstOrDefault();

    IEnumerable<int> LevelsOfPairs(IEnumerable<int> levels) =>
        levels.Where(level => level > 0 && CanMerge(level)).GroupBy(level => level).Where(same => same.Count() > 1).Select(same => same.Key);

    /// <summary>Says that all orcs of the lowest level will soon become stronger, once, when the player lifts one whom he may want to merge.</summary>
    void AnnounceSpawnLevel(int lifted)
    {
        if (lifted != SpawnLevel || announced == SpawnLevel || bars.ActiveActionBar != this) return;
        if (OrcsToNextLevel is 0 or > Soon || !LevelsOfPairs(Clan).Contains(lifted)) return;
        announced = SpawnLevel;
        string orcs = OrcsToNextLevel > 1 ? $"{OrcsToNextLevel} more orcs" : "One more orc";
        layers.Tips.Remark(SpawnButton, $"{orcs}, and all of level {lifted} grow to level {lifted + 1} by themselves.");
    }

    /// <summary>Says why all orcs of the lowest level have just become stronger.</summary>
    public void TellOfSpawnLevel() =>
        notification.ShowNotification($"<sprite name=orc> New orcs come at level {SpawnLevel} now. The smallest ones have grown, too.");

    /// <summary>Whether a card could take in the one in the hand.</summary>
    public bool Attracts(WorkerItem card) =>
        hand.Held is WorkerItem held && held != card && held.Bar == this && held.Level == card.Level
        && CanMerge(card.Level) && !tutorials.IsMergingOrcOnActionBarBlocked;

    /// <summary>Whether a card shows that it cannot rise any more for now.</summary>
    public bool IsAtTop(WorkerItem card) => hand.Held is WorkerItem && !CanMerge(card.Level);

    protected override void Wake()
    {
        ActionSlots = [.. Enumerable.Range(0, SlotCount).Select(id => new ActionSlot(this, id, hand))];
        SpawnButton = new SpawnButton(this).WithId(SpawnButtonId);
        var cards = Fill(new Grid(SlotCount) { Gap = 9 }, [.. ActionSlots]).Growing();
        Dock = Fill(new CardDock { Gap = 15 }, cards, SpawnButton).WithId(DockId);
        Dock.IsSolid = true;
        Dock.IsVisible = false;
        layers.Hud.Bottom.Children.Add(Dock);
        if (BelongsToWorld) bars.Use(this).UntilDestroyed(this);
        Listen<MsgOnDragWorker>(drag => AnnounceSpawnLevel(drag.Worker.Level));
    }

    /// <summary>The bar's board. Where a screen beside the world leaves it less room than a high window has, its cards get narrower.</summary>
    sealed class CardDock : Columns
    {
        const float MostWidth = 1016;

        public CardDock() => this.On(Theme.Dock, 20, 21).At(Align.Center, Align.End).WithMargin(12, 0, 12, 12);

        protected override Vector2 MeasureContent(Vector2 room, ITextRuler ruler)
        {
            float width = MathF.Min(MostWidth, room.X);
            return base.MeasureContent(room with { X = width }, ruler) with { X = width };
        }
    }

    /// <summary>Raises a card by the equal one that was dropped on it and is gone by now.</summary>
    public void MergeInto(ActionSlot slot)
    {
        int level = slot.Level + 1;
        AddWorkerItem(slot.SlotId, level);
        After(ActionSlot.MergeSeconds, () => layers.Effects.Burst(slot.CenterOnScreen, 14, Icons.Get("star")), isInterface: true);
        OnMerged(level);
    }
}
