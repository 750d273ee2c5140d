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

    /// <summary>Cards were put in or taken out.</summary>
    [Unused] public Observable<GachaPool> OnUpdateGachaPool => Observable.Merge(main.OnValueChanged, caravan.OnValueChanged, mine.OnValueChanged);

    /// <summary>The pool from which chests of the present kind of map draw.</summary>
    public GachaPool GachaPool => PoolOf(Player.TargetMapType).Value;
    public void SaveGachaPool() => PoolOf(Player.TargetMapType).Save();

    /// <summary>The level of the main game's pool, as it was when that began.</summary>
    public int MainLevel => main.Value.CurrentLevel;

    /// <summary>The number of levels of a stage's elder whose cards have been put in. 0 while the stage was never open.</summary>
    public int LevelsOf(StageType stage) => levels.Value.GetValueOrDefault(stage);

    /// <summary>A stage of the present world has been opened.</summary>
    public void NoteOpening(StageType stage)
    {
        if (!GachaPool.AvailableStages.Contains(stage))
        {
            GachaPool.AvailableStages.Add(stage);
            SaveGachaPool();
        }
        UpdateGachaPool(stage);
    }

    /// <summary>Puts in the cards for a stage that has just been opened: two levels at first, one more each time. Events get all at once.</summary>
    public void UpdateGachaPool(StageType stage)
    {
        if (elders.GetElderConfigDataFromStage(stage) is not { } elder) return;
        int level = LevelsOf(stage);
        levels.Value[stage] =
            elder.TargetMapType != MapType.Normal ? elder.MaxLevel : level == 0 ? LevelsAtFirst : Math.Min(level + 1, elder.MaxLevel);
        levels.Save();
        PoolOf(elder.TargetMapType).Value.PriorityItems.Push(elder.Id);
        TopUp(elder);
        AddBonusCard(elder);
        PoolOf(elder.TargetMapType).Save();
    }

    /// <summary>Draws evenly from all cards. Null when there are none.</summary>
    public int? GetRandomGachaItem(RandomSource random) => TakeAt(GachaPool.ItemPool.Count == 0 ? -1 : random.Whole(0, GachaPool.ItemPool.Count));

    /// <summary>Draws the card of a rarity that has waited longest. Null when there is none.</summary>
    public int? GetGachaItem(ElderRarity rarity) => TakeAt(GachaPool.ItemPool.FindIndex(id => elders.GetElder(id).Rarity == rarity));

    public int CountOf(ElderRarity rarity) => GachaPool.ItemPool.Count(id => elders.GetElder(id).Rarity == rarity);

    int? TakeAt(int place)
    {
        if (place < 0) return null;
        int id = GachaPool.ItemPool[place];
        GachaPool.ItemPool.RemoveAt(place);
        SaveGachaPool();
        return id;
    }

    /// <summary>Takes out cards of an elder, as far as there are any.</summary>
    public void RemoveItemFromGachaPool(int id, int amount)
    {
        var pool = PoolOf(elders.GetElder(id).TargetMapType);
        for (int i = 0; i < amount; i++) pool.Value.ItemPool.Remove(id);
        pool.Save();
    }

    /// <summary>No chest of a kind of map has a card left to give.</summary>
    public void ClearGachaPoolData(MapType map)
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
        ClearGachaPoolData(map);
        if (map == MapType.Miner) InitializeMinerGachaPool();
    }

    void InitializeMinerGachaPool()
    {
        UpdateGachaPool(StageType.EventMinerElevator);
        UpdateGachaPool(StageType.EventMinerWarehouse);
    }

    /// <summary>For developers: builds the main worlds' pool anew from the stages that are open here.</summary>
    public void InitializeGachaPool()
    {
        ClearGachaPoolData(MapType.Normal);
        LoadGachaPool();
    }

    /// <summary>For developers: each stage brings its cards for other elders once more.</summary>
    public void ClearBonusCardData() => bonusCards.Value = [];

    public override void BringUpToDate() => LoadGachaPool();

    /// <summary>Takes up elders who are new in the table, and fills in whatever the pools lack.</summary>
    void LoadGachaPool()
    {
        foreach (var map in Enum.GetValues<MapType>()) PoolOf(map).Value.ItemPool.RemoveAll(id => elders.GetElderConfigDataFromId(id) == null);
        if (MainLevel == 0) main.Value.CurrentLevel = GetHighestElderLevel() + 1;
        if (!Player.Values.Has(MINER_GACHA_POOL)) InitializeMinerGachaPool();
        foreach (var elder in elders.Collection)
        {
            if (LevelsOf(elder.StageType) == 0 && Player.IsUnlocked(elder.StageType)) UpdateGachaPool(elder.StageType);
            levels.Value.TryAdd(elder.StageType, elder.GetStageGachaLevelFromTotalCard(CardsOut(elder)));
            TopUp(elder);
        }
        levels.Save();
        foreach (var map in Enum.GetValues<MapType>()) PoolOf(map).Save();
    }

    /// <summary>The highest level that any elder has cards for.</summary>
    int GetHighestElderLevel() => Player.ElderCardData.Select(LevelWithCards).DefaultIfEmpty().Max();

    int LevelWithCards(ElderCardData cards)
    {
        var stats = elders.GetElder(cards.Id).Stats;
        int level = Player.GetElderLevel(cards.Id), left = cards.Amount;
        while (level < stats.Length && left >= stats[level].CardRequired) left -= stats[level++].CardRequired;
        return level;
    }

    void TopUp(ElderConfigData elder) => PutIn(elder, elder.GetTotalRequiredCardToLevel(LevelsOf(elder.StageType)) - CardsOut(elder));

    /// <summary>The first opening of a stage may bring cards for other elders, too.</summary>
    void AddBonusCard(ElderConfigData opened)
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
    public int CardsOf(ElderConfigData elder) => Player.GetElderCardCount(elder.Id) + GetConsumedCardCount(elder);

    /// <summary>The elixir for those of some new cards that lie beyond an elder's last level. To be asked before he gets them.</summary>
    public float RefundFor(ElderConfigData elder, int cards) =>
        elders.ElixirReward * Math.Clamp(CardsOf(elder) + cards - elder.GetTotalCardRequired(), 0, cards);

    /// <summary>All cards that it took to bring an elder where he is.</summary>
    int GetConsumedCardCount(ElderConfigData elder) => Enumerable.Range(1, Player.GetElderLevel(elder.Id)).Sum(elder.GetRequiredCardToUpgrade);

    void PutIn(ElderConfigData elder, int amount) => PoolOf(elder.TargetMapType).Value.ItemPool.AddRange(Enumerable.Repeat(elder.Id, Math.Max(0, amount)));

    PreferenceProperty<GachaPool> PoolOf(MapType map) => map switch { MapType.Event => caravan, MapType.Miner => mine, _ => main };
}
