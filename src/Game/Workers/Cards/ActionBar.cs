/*
 * Keeps the bar's cards in the stored map data under their slot ids, where a missing entry means
 * an empty place. A purchase runs from the base class's button through Buy and SpawnOrc to the
 * dealer, which stores the card. A change of the spawn level lifts weaker cards through
 * RaiseCards. Advice on making room is worked out from cards and workplaces whenever it is asked
 * for.
 */
using Qel.Analytics;
using Qel.Data;
using Qel.Production;

namespace Qel.Workers;

/// <summary>The bar of the main worlds. Its orcs cost elixir; now and then one comes a level stronger than he was sold.</summary>
sealed class ActionBar : BaseActionBar
{
    [Inject] readonly UserData userData = null!;
    [Inject] readonly WorkerLevelConfig levels = null!;
    [Inject] readonly WorkerManager clan = null!;
    [Inject] readonly ResourceAreaManager areas = null!;
    [Inject] readonly Merging merging = null!;
    [Inject] readonly CardDealer dealer = null!;

    Dictionary<int, WorkerItemUI> Cards => userData.MapData.WorkerItemUIs;

    public override bool BelongsToWorld => true;
    public override int LevelOf(int slotId) => Cards.TryGetValue(slotId, out var card) ? card.Level : 0;
    public override void AddWorkerItem(int slotId, int level) => userData.AddWorkerItemUI(slotId, level);
    public override void RemoveWorkerItem(int slotId) => userData.RemoveWorkerItemUI(slotId);
    public override bool CanMerge(int level) => clan.CanMerge(level);
    public override string WhyAtTop(int level) =>
        level < levels.MaxLevel ? $"Orcs reach level {level + 1} only after you do." : $"Nobody is stronger than level {level}.";
    protected override void OnMerged(int level) => merging.Count(level, MergeType.UI);

    IEnumerable<ResourceArea> Workplaces => areas.ResourceAreas.Where(area => area.CanBeStaffed);

    /// <summary>
    /// A new int array holds zeros, one for each free place: an area with 3 places and 1 orc adds
    /// two. Math.Max keeps an overfull area from asking for an array of negative length.
    /// </summary>
    protected override IEnumerable<int> LevelsAtWork => clan.Workers.Where(orc => orc.CanBeMoved).Select(orc => orc.Level)
        .Concat(Workplaces.SelectMany(area => new int[Math.Max(0, area.MaxWorker - area.WorkerCount)]));

    protected override bool HasBed => areas.HasBed;

    /// <summary>Where the next level has a place for another orc; rather where that takes only gold, and little of it.</summary>
    ResourceArea? Growing => Workplaces.Where(area => area.Stage is { HasNextLevel: true } stage && stage.MaxWorkerNextLevel > stage.MaxWorker)
        .MinBy(area => (area.Stage!.ElderCards < area.Stage.RequireToken, area.Stage.UpgradePrice));

    /// <summary>
    /// Growing is null when no workplace gains places with its next level; then the general advice
    /// of the base class has to do.
    /// </summary>
    protected override string HowToGrow =>
        HasBed ? "Drag one to bed in the Orc Village."
        : Growing is { Stage: var stage } ? $"The next level of the {stage!.DisplayName} makes room."
        : base.HowToGrow;

    /// <summary>
    /// The order matters: a free workplace wins, then null leaves it to a merge on the bar, then
    /// comes the bed. A pair that involves somebody at work gives null again, which lets
    /// WhomToMerge answer; an upgrade is the last resort.
    /// </summary>
    public override ResourceArea? WhereToMakeRoom =>
        Workplaces.FirstOrDefault(area => !area.IsFullWorker) ?? (HasEqualCards ? null : HasBed ? areas.Hotel : LevelOfPair > 0 ? null : Growing);

    public override Worker[] WhomToMerge
    {
        get
        {
            int level = LevelOfPair;
            // Past this line a pair exists but not on the bar alone, so at least one of the two is
            // at work. A single mate therefore has his equal on a card, and with two or more the
            // list of pairs cannot be empty.
            if (level == 0 || HasEqualCards || WhereToMakeRoom != null) return [];
            var mates = clan.Workers.Where(orc => orc.Level == level && orc.CanBeMoved).ToList();
            if (mates.Count == 1) return [.. mates];
            var pairs = from one in mates from other in mates where one != other select (Worker[])[one, other];
            return pairs.MinBy(pair => Vector3.Distance(pair[0].Owner.Position, pair[1].Owner.Position))!;
        }
    }

    public override int SpawnLevel => clan.CurrentSpawnLevel;
    public override float SpawnProgress => clan.CurrentSpawnProgress;
    public override int OrcsToNextLevel => clan.OrcsToNextLevel;
    public override string Currency => sprites.GetSprite(CurrencyType.Elixir);
    public override double Balance => userData.Elixir;

    public override float GetSpawnPrice() => userData.GetOrcPrice(userData.Level);

    protected override void Wake()
    {
        // The base creates the slots, without which TakeInStrays would find no free place.
        base.Wake();
        TakeInStrays();
        clan.OnSpawnLevelChanged.Subscribe(_ => RaiseCards()).UntilDestroyed(this);
    }

    protected override void Buy(ActionSlot slot, float price)
    {
        // The price was fixed before this experience is added, so a level gained here cannot alter
        // what this orc costs. The cast drops fractions: 7.5 becomes 7.
        userData.Xp += (long)(userData.XpModifier * levels.BuyOrcXpReward);
        userData.ChangeResource(CurrencyType.Elixir, -price, "BuyOrc");
        SpawnOrc(slot);
        userData.BuyOrcCount++;
    }

    void SpawnOrc(ActionSlot slot)
    {
        // The level returned may be one above SpawnLevel, and it is this one that must be counted
        // below.
        int level = dealer.Deal(this, slot, levels.MaxLevel);
        Publish(new PlayerDid(QuestKey.HaveXOrc));
        Publish(new PlayerDid(QuestKey.BuyXOrc));
        clan.CountLevel(level);
    }

    /// <summary>Raises weak cards to the level that the player can buy, so that none stays behind.</summary>
    void RaiseCards()
    {
        foreach (var slot in ActionSlots)
        {
            // An empty slot has level 0 and would otherwise be given a card. When the spawn level
            // rises to 4, a 3 becomes 4 while a lucky 4 stays.
            if (slot.IsEmpty || slot.Level >= clan.CurrentSpawnLevel) continue;
            AddWorkerItem(slot.SlotId, clan.CurrentSpawnLevel);
            slot.Item.Bump();
            clan.CountLevel(clan.CurrentSpawnLevel);
        }
    }

    /// <summary>Cards of places that do not exist any more come to the first free ones.</summary>
    void TakeInStrays()
    {
        // Works on a copy, because the loop adds to and removes from the dictionary.
        foreach (var (slotId, card) in Cards.ToArray())
        {
            // With six slots, ids 0 to 5 stay and a card under 7 moves. If no slot is free, it
            // remains stored under its old id.
            if (slotId >= 0 && slotId < ActionSlots.Length || FirstEmptySlot is not { } slot) continue;
            RemoveWorkerItem(slotId);
            AddWorkerItem(slot.SlotId, card.Level);
        }
    }
}
