using Qel.Data;

namespace Qel.Gacha;

/// <summary>The sets of chests: their prices, and what they hold at each chest level.</summary>
sealed class GachaConfig
{
    /// <summary>How many chests that cost an ad lie in store.</summary>
    public int MaxStackChest { get; init; } = 5;
    /// <summary>Minutes until there is one chest more.</summary>
    public int ChestRefillTime { get; init; } = 60;
    [Sheet("GachaConfigSheet")] public GachaConfigData[] Collection { get; init; } = [];

    [Folder("Map_World_Caravan_01")] public GachaConfig? CaravanGachaConfig { get; init; }
    [Folder("Map_World_Fiesta")] public GachaConfig? FiestaGachaConfig { get; init; }
    [Folder("Map_World_Miner")] public GachaConfig? MinerGachaConfig { get; init; }

    public GachaConfigData? GetGachaSetConfig(GachaSet set) => Collection.Find(set, (row, set) => row.GachaSet == set);

    public GachaLevelConfigData GetGachaLevelData(GachaSet set, int level)
    {
        var levels = GetGachaSetConfig(set)!.LevelData;
        return levels.Find(Math.Clamp(level, 0, levels.Length), (row, level) => row.Level == level);
    }

    public string GetSetIcon(GachaSet set) => GetGachaSetConfig(set)!.SetIcon;
}

/// <param name="Price">In <paramref name="CurrencyType"/>.</param>
/// <param name="GoldPriceByLevel">Where that is gold: the price by player level, as "1:100|2:150".</param>
sealed record GachaConfigData(
    string Name,
    GachaSet GachaSet,
    CurrencyType CurrencyType,
    int Price,
    GachaLevelConfigData[] LevelData,
    PriceMultiplier[]? GoldPriceByLevel = null)
{
    public string SetIcon { get; } = $"Gacha{GachaSet}";

    public bool IsGold => CurrencyType == CurrencyType.Gold;

    public int PriceAt(int userLevel) => IsGold ? GetGoldPrice(userLevel) : Price;

    /// <summary>What it costs at a player level, where it costs gold.</summary>
    public int GetGoldPrice(int userLevel)
    {
        var prices = GoldPriceByLevel!;
        userLevel = Math.Clamp(userLevel, 0, prices.Length);
        foreach (var row in prices)
            if (row.UserLevel == userLevel) return row.Price;
        return prices[0].Price;
    }
}

readonly record struct PriceMultiplier(int UserLevel, int Price);

/// <param name="GuaranteedRareCards">So many at least.</param>
readonly record struct GachaLevelConfigData(
    int Level,
    float ElixirMin,
    float ElixirMax,
    [Column("BaseCardQuantity")] int CardQuantity,
    [Column("NumOfRareGuaranteed")] int GuaranteedRareCards,
    [Column("NumOfEpicGuaranteed")] int GuaranteedEpicCards,
    [Column("NumOfLegendaryGuaranteed")] int GuaranteedLegendaryCards);
