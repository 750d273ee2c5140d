using static Qel.Data.PreferenceKey;

namespace Qel.Data;

/// <summary>
/// The elders' cards that chests can still give. Opening a stage puts in what its elder needs for his next levels, less what the player has or
/// has spent; so whoever gives cards by another way takes them out here.
/// </summary>
partial class UserData
{
    const int FirstStageGachaLevel = 2;

    readonly PreferenceProperty<GachaPool>
        normalGachaPool = values.Packed<GachaPool>(GACHA_POOL),
        eventGachaPool = values.Packed<GachaPool>(EVENT_GACHA_POOL),
        minerGachaPool = values.Packed<GachaPool>(MINER_GACHA_POOL);

    readonly PreferenceProperty<Dictionary<StageType, int>> stageChests = values.Packed<Dictionary<StageType, int>>(STAGE_GACHA_DATA);
    readonly PreferenceProperty<Dictionary<StageType, bool>> bonusCards = values.Packed<Dictionary<StageType, bool>>(BONUS_CARD_DATA);

    public Subject<Unit> OnUpdateGachaPool { get; } = new();

    /// <summary>The pool from which chests of the present kind of map draw.</summary>
    public GachaPool GachaPool => PoolOf(TargetMapType).Value;
    public void SaveGachaPool() => SavePool(TargetMapType);

    /// <summary>For how many levels of a stage's elder cards have been put in. 0 while the stage was never open.</summary>
    public int GetStageGachaLevel(StageType stage) => stageChests.Value.GetValueOrDefault(stage);

    /// <summary>Puts in the cards for a stage that has just been opened: two levels at first, one more each time. Events get all at once.</summary>
    public void UpdateGachaPool(StageType newStage)
    {
        if (elderConfig.GetElderConfigDataFromStage(newStage) is not { } elder) return;
        int level = GetStageGachaLevel(newStage);
        stageChests.Value[newStage] =
            elder.TargetMapType != MapType.Normal ? elder.MaxLevel : level == 0 ? FirstStageGachaLevel : Math.Min(level + 1, elder.MaxLevel);
        stageChests.Save();
        PoolOf(elder.TargetMapType).Value.PriorityItems.Push(elder.Id);
        TopUp(elder);
        AddBonusCard(elder);
        SavePool(elder.TargetMapType);
    }

    /// <summary>Draws evenly from all cards. -1 when there are none.</summary>
    public int GetRandomGachaItem() => TakeAt(GachaPool.ItemPool.Count == 0 ? -1 : game.Random.Whole(0, GachaPool.ItemPool.Count));

    /// <summary>Draws the card of a rarity that has waited longest. -1 when there is none.</summary>
    public int GetGachaItem(ElderRarity gachaRarity) => TakeAt(GachaPool.ItemPool.FindIndex(id => ConfigOf(id).Rarity == gachaRarity));

    /// <summary>Takes out cards of an elder, as far as there are any.</summary>
    public void RemoveItemFromGachaPool(int id, int amount)
    {
        var map = ConfigOf(id).TargetMapType;
        for (int i = 0; i < amount; i++) PoolOf(map).Value.ItemPool.Remove(id);
        SavePool(map);
    }

    /// <summary>Gives cards that come from no chest.</summary>
    public void GiveElderCards(int id, int amount, TokenChangeSource source)
    {
        AddElderCard(id, amount, source, source == TokenChangeSource.Gacha ? GachaSet.Normal : null);
        RemoveItemFromGachaPool(id, amount);
    }

    /// <summary>Begins the mine's pool anew, with the cards for its lift and its warehouse.</summary>
    public void InitializeMinerGachaPool()
    {
        minerGachaPool.Value = new();
        UpdateGachaPool(StageType.EventMinerElevator);
        UpdateGachaPool(StageType.EventMinerWarehouse);
    }

    /// <summary>No chest of a kind of map has a card left to give.</summary>
    public void ClearGachaPoolData(MapType map)
    {
        PoolOf(map).Value.ClearAll();
        SavePool(map);
    }

    /// <summary>For developers: builds the main worlds' pool anew from the stages that are open here.</summary>
    public void InitializeGachaPool()
    {
        ClearGachaPoolData(MapType.Normal);
        LoadGachaPool();
    }

    /// <summary>For developers: each stage brings its cards for other elders once more.</summary>
    public void ClearBonusCardData() => bonusCards.Value = [];

    /// <summary>Takes up elders who are new in the table, and fills in whatever the pools lack.</summary>
    void LoadGachaPool()
    {
        foreach (var map in Enum.GetValues<MapType>()) PoolOf(map).Value.ItemPool.RemoveAll(id => elderConfig.GetElderConfigDataFromId(id) == null);
        if (normalGachaPool.Value.CurrentLevel == 0) normalGachaPool.Value.CurrentLevel = GetHighestElderLevel() + 1;
        if (!values.Has(GACHA_LEVEL)) values.Set(GACHA_LEVEL, Math.Min(normalGachaPool.Value.CurrentLevel, gachaLevelConfig.MaxLevel));
        AddGachaXP(0); // the table may ask for less than it did
        if (!values.Has(MINER_GACHA_POOL)) InitializeMinerGachaPool();
        foreach (var elder in elderConfig.Collection)
        {
            if (GetStageGachaLevel(elder.StageType) == 0 && IsUnlocked(elder.StageType)) UpdateGachaPool(elder.StageType);
            stageChests.Value.TryAdd(elder.StageType, GetStageGachaLevelFromTotalCard(elder, CardsOut(elder)));
            TopUp(elder);
        }
        stageChests.Save();
        foreach (var map in Enum.GetValues<MapType>()) SavePool(map);
    }

    public static int GetStageGachaLevelFromTotalCard(ElderConfigData elder, int total)
    {
        int level = 0;
        while (level < elder.MaxLevel && total >= elder.GetTotalRequiredCardToLevel(level + 1) && total > 0) level++;
        return level;
    }

    void TopUp(ElderConfigData elder) => PutIn(elder, elder.GetTotalRequiredCardToLevel(GetStageGachaLevel(elder.StageType)) - CardsOut(elder));

    /// <summary>The first opening of a stage may bring cards for other elders, too.</summary>
    void AddBonusCard(ElderConfigData opened)
    {
        if (bonusCards.Value.GetValueOrDefault(opened.StageType)) return;
        bonusCards.Value[opened.StageType] = true;
        bonusCards.Save();
        foreach (var (id, amount) in opened.BonusCards)
        {
            var elder = ConfigOf(id);
            PutIn(elder, Math.Min(amount, elder.GetTotalCardRequired() - CardsOut(elder)));
            SavePool(elder.TargetMapType);
        }
    }

    /// <summary>Owned, spent or waiting in the pool.</summary>
    int CardsOut(ElderConfigData elder) =>
        GetElderCardCount(elder.Id) + GetConsumedCardCount(elder.Id) + PoolOf(elder.TargetMapType).Value.ItemPool.Count(id => id == elder.Id);

    void PutIn(ElderConfigData elder, int amount) => PoolOf(elder.TargetMapType).Value.ItemPool.AddRange(Enumerable.Repeat(elder.Id, Math.Max(0, amount)));

    int TakeAt(int place)
    {
        if (place < 0) return -1;
        int id = GachaPool.ItemPool[place];
        GachaPool.ItemPool.RemoveAt(place);
        SaveGachaPool();
        return id;
    }

    PreferenceProperty<GachaPool> PoolOf(MapType map) => map switch { MapType.Event => eventGachaPool, MapType.Miner => minerGachaPool, _ => normalGachaPool };

    void SavePool(MapType map)
    {
        PoolOf(map).Save();
        OnUpdateGachaPool.OnNext(default);
    }
}
