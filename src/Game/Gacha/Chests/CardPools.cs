using Engine.Tools;
using Qel.Data;
using static Qel.Data.PreferenceKey;

namespace Qel.Gacha;

/// <summary>
/// The elders' cards that chests can still give. Opening a stage puts in what its elder needs for his next levels, less what the player has or
/// has spent; so whoever gives cards by another way takes them out here.
/// </summary>
sealed class CardPools(UserData player) : PlayerPart(player)
{
    const int LevelsAtFirst = 2;
    [Inject] readonly ElderConfig elders = null!;

    readonly PreferenceProperty<GachaPool>
        main = player.Values.Packed<GachaPool>(GACHA_POOL),
        caravan = player.Values.Packed<GachaPool>(EVENT_GACHA_POOL),
        mine = player.Values.Packed<GachaPool>(MINER_GACHA_POOL);

    readonly PreferenceProperty<Dictionary<StageType, int>> levels = player.Values.Packed<Dictionary<StageType, int>>(STAGE_GACHA_DATA);
    readonly PreferenceProperty<Dictionary<StageType, bool>> bonusCards = player.Values.Packed<Dictionary<StageType, bool>>(BONUS_CARD_DATA);

    /// <summary>The pool from which chests of the present kind of map draw.</summary>
    public GachaPool Present => PoolOf(Player.TargetMapType).Value;
    /// <summary>The level of the main game's pool, as it was when that began.</summary>
    public int MainLevel => main.Value.CurrentLevel;

    /// <summary>For how many levels of a stage's elder cards have been put in. 0 while the stage was never open.</summary>
    public int LevelsOf(StageType stage) => levels.Value.GetValueOrDefault(stage);

    /// <summary>A stage of the present world has been opened.</summary>
    public void NoteOpening(StageType stage)
    {
        if (!Present.AvailableStages.Contains(stage))
        {
            Present.AvailableStages.Add(stage);
            PoolOf(Player.TargetMapType).Save();
        }
        PutInFor(stage);
    }

    /// <summary>Puts in the cards for a stage that has just been opened: two levels at first, one more each time. Events get all at once.</summary>
    public void PutInFor(StageType stage)
    {
        if (elders.GetElderConfigDataFromStage(stage) is not { } elder) return;
        int level = LevelsOf(stage);
        levels.Value[stage] =
            elder.TargetMapType != MapType.Normal ? elder.MaxLevel : level == 0 ? LevelsAtFirst : Math.Min(level + 1, elder.MaxLevel);
        levels.Save();
        PoolOf(elder.TargetMapType).Value.PriorityItems.Push(elder.Id);
        TopUp(elder);
        AddBonusCards(elder);
        PoolOf(elder.TargetMapType).Save();
    }

    /// <summary>Draws evenly from all cards. -1 when there are none.</summary>
    public int DrawAny(RandomSource random) => TakeAt(Present.ItemPool.Count == 0 ? -1 : random.Whole(0, Present.ItemPool.Count));

    /// <summary>Draws the card of a rarity that has waited longest. -1 when there is none.</summary>
    public int Draw(ElderRarity rarity) => TakeAt(Present.ItemPool.FindIndex(id => elders.GetElder(id).Rarity == rarity));

    public int CountOf(ElderRarity rarity) => Present.ItemPool.Count(id => elders.GetElder(id).Rarity == rarity);

    /// <summary>Cards for levels of an elder that are not in the pool yet. None for those whose stage was never open.</summary>
    public int NeededLaterBy(ElderConfigData elder) =>
        elder.TargetMapType == Player.TargetMapType && LevelsOf(elder.StageType) > 0 ? Math.Max(0, elder.GetTotalCardRequired() - CardsOut(elder)) : 0;

    /// <summary>How many cards chests can still give before nobody needs any.</summary>
    public int CardsToCome => Present.ItemPool.Count + elders.Collection.Sum(NeededLaterBy);

    int TakeAt(int place)
    {
        if (place < 0) return -1;
        int id = Present.ItemPool[place];
        Present.ItemPool.RemoveAt(place);
        PoolOf(Player.TargetMapType).Save();
        return id;
    }

    /// <summary>Takes out cards of an elder, as far as there are any.</summary>
    public void TakeOut(int id, int amount)
    {
        var pool = PoolOf(elders.GetElder(id).TargetMapType);
        for (int i = 0; i < amount; i++) pool.Value.ItemPool.Remove(id);
        pool.Save();
    }

    /// <summary>No chest of a kind of map has a card left to give.</summary>
    public void Empty(MapType map)
    {
        PoolOf(map).Value.ClearAll();
        PoolOf(map).Save();
    }

    /// <summary>Begins an event's pool anew. That of the mine has the cards for its lift and its warehouse at once.</summary>
    public void BeginAnew(MapType map)
    {
        foreach (var elder in elders.Collection)
            if (elder.TargetMapType == map && levels.Value.ContainsKey(elder.StageType)) levels.Value[elder.StageType] = 0;
        levels.Save();
        Empty(map);
        if (map == MapType.Miner) FillMine();
    }

    void FillMine()
    {
        PutInFor(StageType.EventMinerElevator);
        PutInFor(StageType.EventMinerWarehouse);
    }

    /// <summary>For developers: builds the main worlds' pool anew from the stages that are open here.</summary>
    public void Rebuild()
    {
        Empty(MapType.Normal);
        FillGaps();
    }

    /// <summary>For developers: each stage brings its cards for other elders once more.</summary>
    public void ForgetBonusCards() => bonusCards.Value = [];

    public override void BringUpToDate(int version) => FillGaps();

    /// <summary>Takes up elders who are new in the table, and fills in whatever the pools lack.</summary>
    void FillGaps()
    {
        foreach (var map in Enum.GetValues<MapType>()) PoolOf(map).Value.ItemPool.RemoveAll(id => elders.GetElderConfigDataFromId(id) == null);
        if (MainLevel == 0) main.Value.CurrentLevel = Player.ElderCardData.Select(LevelWithCards).DefaultIfEmpty().Max() + 1;
        if (!Player.Values.Has(MINER_GACHA_POOL)) FillMine();
        foreach (var elder in elders.Collection)
        {
            if (LevelsOf(elder.StageType) == 0 && Player.IsUnlocked(elder.StageType)) PutInFor(elder.StageType);
            levels.Value.TryAdd(elder.StageType, elder.LevelWith(CardsOut(elder)));
            TopUp(elder);
        }
        levels.Save();
        foreach (var map in Enum.GetValues<MapType>()) PoolOf(map).Save();
    }

    /// <summary>The level that an elder could have with the cards that are there.</summary>
    int LevelWithCards(ElderCardData cards)
    {
        var stats = elders.GetElder(cards.Id).Stats;
        int level = Player.GetElderLevel(cards.Id), left = cards.Amount;
        while (level < stats.Length && left >= stats[level].CardRequired) left -= stats[level++].CardRequired;
        return level;
    }

    void TopUp(ElderConfigData elder) => PutIn(elder, elder.GetTotalRequiredCardToLevel(LevelsOf(elder.StageType)) - CardsOut(elder));

    /// <summary>The first opening of a stage may bring cards for other elders, too.</summary>
    void AddBonusCards(ElderConfigData opened)
    {
        if (bonusCards.Value.GetValueOrDefault(opened.StageType)) return;
        bonusCards.Value[opened.StageType] = true;
        bonusCards.Save();
        foreach (var (id, amount) in opened.BonusCards)
        {
            var elder = elders.GetElder(id);
            PutIn(elder, Math.Min(amount, elder.GetTotalCardRequired() - CardsOut(elder)));
            PoolOf(elder.TargetMapType).Save();
        }
    }

    /// <summary>Owned, spent or waiting in the pool.</summary>
    int CardsOut(ElderConfigData elder) => CardsOf(elder) + PoolOf(elder.TargetMapType).Value.ItemPool.Count(id => id == elder.Id);

    /// <summary>All cards of an elder that the player has ever had.</summary>
    public int CardsOf(ElderConfigData elder) =>
        Player.GetElderCardCount(elder.Id) + Enumerable.Range(1, Player.GetElderLevel(elder.Id)).Sum(elder.GetRequiredCardToUpgrade);

    void PutIn(ElderConfigData elder, int amount) => PoolOf(elder.TargetMapType).Value.ItemPool.AddRange(Enumerable.Repeat(elder.Id, Math.Max(0, amount)));

    PreferenceProperty<GachaPool> PoolOf(MapType map) => map switch { MapType.Event => caravan, MapType.Miner => mine, _ => main };
}
