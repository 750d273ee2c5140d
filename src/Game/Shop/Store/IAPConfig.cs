using Qel.Data;

namespace Qel.Shop;

/// <summary>What is sold for money, and the packs that are offered once.</summary>
sealed class IAPConfig
{
    [Sheet("IAP")] public Data[] Collection { get; init; } = [];
    public StarterPackConfig StarterPack { get; init; } = new();
    public StarterPackConfig CaravanStarterPack { get; init; } = new();
    public StarterPackConfig FiestaStarterPack { get; init; } = new();
    /// <summary>The starter pack of the mine. Only its name stands here; the mine has the rest.</summary>
    [Column(MayBeEmpty = true)] public StarterPackConfig MinerStarterPack { get; init; } = new();
    public NoAdsConfig NoAds { get; init; } = new();

    public Data? FindPack(string sku) => Collection.Find(sku, (pack, sku) => pack.SKU == sku);
    public Data GetPackConfig(string sku) => FindPack(sku) ?? throw new KeyNotFoundException($"The store does not sell '{sku}'.");

    [Unused] public Data GetStarterPackConfigBySku(string sku) => GetPackConfig(sku);
    [Unused] public Data GetStarterPackConfig() => GetPackConfig(StarterPack.SKU);
    [Unused] public Data GetCaravanStarterPackConfig() => GetPackConfig(CaravanStarterPack.SKU);
    [Unused] public Data GetMinerStarterPackConfig() => GetPackConfig(MinerStarterPack.SKU);
    [Unused] public Data GetNoAdsConfig() => GetPackConfig(NoAds.SKU);
    public string? GetSKU(IAPPackageType packageType) => Collection.Find(packageType, (pack, type) => pack.PackageType == type)?.SKU;

    /// <param name="SKU">How the store calls it.</param>
    /// <param name="Gold">What the buyer gets, as with elixir and gems.</param>
    public sealed record Data(
        string Id,
        string SKU,
        [Column("IAPPackageType")] IAPPackageType PackageType,
        string Name,
        [property: Unused] ProductType ProductType,
        float Gold,
        float Elixir,
        float Gem,
        float Price)
    {
        /// <summary>The gold, gems and elixir of the pack, as far as it has any.</summary>
        public RewardData[] Content => Array.FindAll<RewardData>(
            [new(QuestRewardType.Gold, (int)Gold), new(QuestRewardType.Gem, (int)Gem), new(QuestRewardType.Elixir, (int)Elixir)],
            reward => reward.Amount > 0);
    }
}

/// <summary>What the store does with a product once it is bought.</summary>
enum ProductType { Consumable, NonConsumable, Subscription }

/// <summary>A pack that is offered for some time after its first showing.</summary>
sealed class StarterPackConfig
{
    public string SKU { get; init; } = "";
    [Unused] public int EmergencySupplyUsedNeeded { get; init; }
    public float Discount { get; init; }
    /// <summary>Minutes.</summary>
    public float TimeLimit { get; init; }
    /// <summary>Seconds until it is shown.</summary>
    public float TriggerToViewDelay { get; init; } = 1.5f;
}

/// <summary>The pack that ends all ads, with some cards of an elder.</summary>
sealed class NoAdsConfig
{
    public string SKU { get; init; } = "";
    public int ElderCardId { get; init; }
    public int ElderCardAmount { get; init; }
    /// <summary>Counted from 0.</summary>
    public int TriggerWorld { get; init; }
    public int TriggerLevel { get; init; }
}
