using Qel.Data;
using static Qel.Data.PreferenceKey;

namespace Qel.Gacha;

/// <summary>What is kept of chests: how many were opened, and their level. Each kind of map has its own tables, and its own level.</summary>
sealed class Chests(UserData player) : PlayerPart(player)
{
    [Inject] readonly DataFlow dataFlow = null!;
    [Inject] readonly GachaConfig sets = null!;
    [Inject] readonly GachaLevelConfig levels = null!;
    readonly PreferenceProperty<Dictionary<GachaSet, int>> opened = player.Values.Json<Dictionary<GachaSet, int>>(OPENED_GACHA_COUNT);

    [Unused] public Subject<Unit> OnGachaLevelChanged { get; } = new();
    [Unused] public Subject<Unit> OnGachaPointChanged { get; } = new();

    public GachaConfig GachaConfig => Player.OfMap(sets, IsFiesta ? sets.FiestaGachaConfig! : sets.CaravanGachaConfig!, sets.MinerGachaConfig!);
    public GachaLevelConfig GachaLevelConfig =>
        Player.OfMap(levels, IsFiesta ? levels.FiestaGachaLevelConfig! : levels.EventGachaLevelConfig!, levels.MinerGachaLevelConfig!);
    bool IsFiesta => Player.CurrentEventSkin == EventSkinType.Fiesta;

    /// <summary>The picture of what a chest costs. Events have coins of their own.</summary>
    public string CoinOf(GachaConfigData chest) => Player.RewardIconDictionary[chest.IsGold ? QuestRewardType.Gold : QuestRewardType.Gem];

    /// <summary>The first chests are drawn like all others.</summary>
    public bool SkipGachaFTUE { get => Player.Values.Get(SKIP_GACHA_FTUE, false); [Unused] set => Player.Values.Set(SKIP_GACHA_FTUE, value); }

    /// <summary>How many of a set were opened, outside of events.</summary>
    public int GetOpenedChestCount(GachaSet set) => opened.Value.GetValueOrDefault(set);

    public void AddOpenedChest(GachaSet set)
    {
        opened.Value[set] = GetOpenedChestCount(set) + 1;
        opened.Save();
    }

    /// <summary>The last one of a set, for reports.</summary>
    public NumberedChest LastOf(GachaSet set) => new(set, GetOpenedChestCount(set));

    public int GachaLevel
    {
        get => Math.Clamp(Player.Values.Get(LevelKey, 1), 1, GachaLevelConfig.MaxLevel);
        set => Player.Values.Set(LevelKey, Math.Clamp(value, 1, GachaLevelConfig.MaxLevel), OnGachaLevelChanged);
    }
    PreferenceKey LevelKey => Player.OfMap(GACHA_LEVEL, EVENT_GACHA_LEVEL, MINER_GACHA_LEVEL);

    public int GachaXP { get => Player.Values.Get(XpKey, 0); set => Player.Values.Set(XpKey, value, OnGachaPointChanged); }
    PreferenceKey XpKey => Player.OfMap(CURRENT_GACHA_XP, EVENT_GACHA_XP, MINER_GACHA_XP);

    /// <summary>Each card that a chest gives is a point. At the top level they only pile up.</summary>
    public void AddGachaXP(int points)
    {
        int xp = GachaXP + points;
        while (GachaLevel < GachaLevelConfig.MaxLevel
            && GachaLevelConfig.GetGachaLevelData(GachaLevel).RequiredCardToUpgrade is var needed && xp >= needed)
        {
            xp -= needed;
            GachaLevel++;
        }
        GachaXP = xp;
    }

    /// <summary>Takes back their level on a kind of map.</summary>
    public void BeginAnew(MapType map)
    {
        using (dataFlow.ForceRewardsTo(map)) (GachaLevel, GachaXP) = (1, 0);
    }

    /// <summary>The first level is that of the pool. Later the table may ask for less than it did.</summary>
    public override void BringUpToDate()
    {
        if (!Player.Values.Has(GACHA_LEVEL)) Player.Values.Set(GACHA_LEVEL, Math.Min(Player.CardPools.MainLevel, levels.MaxLevel));
        AddGachaXP(0);
    }
}
