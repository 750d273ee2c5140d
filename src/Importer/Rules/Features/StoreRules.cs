using Importer.Reading;
using Qel.Beanstalk;
using Qel.Miner;
using Qel.Shop;

namespace Importer.Rules;

/// <summary>What is sold: every pack has one name in the store, and every offer something for each world.</summary>
sealed class StoreRules(SheetTables tables) : RuleSet(tables)
{
    /// <summary>How the store's names of some packs begin. Its reports are sorted by that.</summary>
    static readonly (string Pack, string Sku)[] beginnings =
    [
        ("KelvraPass", "qel.iap.kelvrapass"),
        ("DailyOffer", "qel.iap.dailyoffer"),
        ("TreasureTrail", "qel.iap.treasuretrail"),
        ("CaravanTrail", "qel.event.caravan.treasure"),
        ("GoldVault", "qel.iap.goldvault"),
        ("FiestaVault", "qel.event.fiesta.vault"),
        ("VipCard", "qel.iap.vipcard"),
        ("CaravanPass", "qel.event.caravan.premium"),
        ("FiestaPass", "qel.event.fiesta.premium"),
        ("MinerPass", "qel.event.miner.premium"),
        ("MinerDailyOffer", "qel.event.miner.dailyoffer"),
    ];

    readonly IAPConfig store = tables.Read<IAPConfig>();
    readonly int worlds = tables.Read<WorldConfig>().TotalWorld;

    public void Check()
    {
        foreach (var (row, at) in Each(store.Collection))
        {
            at.Expect(row.SKU, store.GetPackConfig(row.SKU) == row, "a name that no other pack has");
            foreach (var (pack, sku) in beginnings)
                at.Expect(row.SKU, $"{row.PackageType}".StartsWith(pack) == row.SKU.StartsWith(sku), $"called {sku}... exactly if the pack is a {pack}");
        }
        foreach (var (row, at) in Each(store.Collection).Take(1))
            foreach (var pack in Enum.GetValues<IAPPackageType>().Except([IAPPackageType.None]))
                at.Expect(row, store.GetSKU(pack) != null, $"one of all packs, but {pack} is missing");
        foreach (var (row, at) in Each(Read<ShopConfig>().Collection)) at.Expect(row.PackageId, row.PackType != PackType.Gem || IsSold(row.PackageId), "in IAP, too");
        var bottles = Each(Read<ShopConfig>().Collection).Where(pack => pack.Row.PackType == PackType.Elixir);
        foreach (var (row, at) in bottles.Skip(Read<ElixirPackConfig>().Collection.Length)) at.Expect(row, false, "in ElixirPackConfigSheet, too");
        foreach (var pack in new[] { store.StarterPack, store.CaravanStarterPack, store.FiestaStarterPack, store.MinerStarterPack })
        {
            SettingsOf(pack).Expect(pack.SKU, IsSold(pack.SKU), "in IAP, too");
            SettingsOf(pack).Expect(pack.Discount, pack.Discount <= SavingOn(pack.SKU), $"{SavingOn(pack.SKU)} at most: so much cheaper are its gems");
        }
        SettingsOf(store.NoAds).Expect(store.NoAds.SKU, IsSold(store.NoAds.SKU), "in IAP, too");
        var noAdsElder = Read<ElderConfig>().GetElderConfigDataFromId(store.NoAds.ElderCardId);
        SettingsOf(store.NoAds).Expect(store.NoAds.ElderCardId, noAdsElder != null, "the Id of an elder");
        var mine = Read<MinerConfig>();
        SettingsOf(mine.MinerStarterPack).Expect(mine.MinerStarterPack.Sku, IsSold(mine.MinerStarterPack.Sku), "in IAP, too");
        var vip = Read<VipCardConfig>();
        SettingsOf(vip).Expect(vip.Sku, vip.Sku == store.GetSKU(vip.IAPPackageType), $"{store.GetSKU(vip.IAPPackageType)}, as in IAP");

        var daily = Read<DailyOffersConfig>().Collection;
        foreach (var (row, at) in Each(daily))
            at.Expect(row.Sku, row.Sku == store.GetSKU(row.IAPPackageType), $"{store.GetSKU(row.IAPPackageType)}, as in IAP");
        foreach (var (row, at) in Each(mine.MinerDailyOffer.Offers))
            at.Expect(row.Sku, row.Sku == store.GetSKU(row.IAPPackageType), $"{store.GetSKU(row.IAPPackageType)}, as in IAP");
        CheckWorlds(daily, offer => offer.Rewards, row => row.Map, first: 1);
        CheckWorlds(Read<ElixirPackConfig>().Collection, pack => pack.RewardData, row => row.Map, first: 1);
        var vaults = Read<GoldVaultConfig>().Collection;
        CheckWorlds(vaults, vault => vault.MapData, row => row.MapId, first: 0);
        foreach (var vault in vaults) ExpectSomeAndNoFall(Each(vault.MapData), row => new { row.Capacity });
        ExpectBetter(Each(Read<FiestaVaultConfig>().Collection), row => new { row.Capacity });
        ExpectSome(Each(Read<ShopConfig>().Collection), row => new { row.Price, row.Amount });
        ExpectSome(Each(store.Collection), row => new { row.Price });
        CheckWorlds(Read<BeanstalkShopConfig>().Collection, item => item.RewardData, row => row.Map, first: 0);
        var trail = Read<TreasureTrailConfig>();
        CheckWorlds(trail.Collection, step => step.Rewards, row => row.MapId, first: 0);
        CheckTrail(trail.Collection);
        CheckTrail(trail.CaravanTrailConfig!.Collection);
    }

    /// <summary>How much cheaper gems are in a pack than in the smallest pack of gems, as a share.</summary>
    float SavingOn(string sku)
    {
        var (pack, gems) = (Find(sku), Find(store.GetSKU(IAPPackageType.GemPack_01)));
        return pack is { Gem: > 0 } && gems != null ? MathF.Max(0, 1 - pack.Price / pack.Gem * gems.Gem / gems.Price) : 0;

        IAPConfig.Data? Find(string? name) => Array.Find(store.Collection, row => row.SKU == name);
    }

    bool IsSold(string sku) => store.Collection.Any(pack => pack.SKU == sku);

    void CheckWorlds<T, TRow>(T[] offers, Func<T, TRow[]> rowsOf, Func<TRow, int> world, int first)
    {
        foreach (var (offer, at) in Each(offers))
        {
            ExpectNumbered(rowsOf(offer), world, first, "row.Map");
            at.Expect(offer, rowsOf(offer).Length == worlds, $"followed by a line for each of the {worlds} worlds, counted from {first}");
        }
    }

    void CheckTrail(TreasureTrailConfigData[] trail)
    {
        ExpectNumbered(trail, row => row.Step);
        foreach (var (row, at) in Each(trail))
        {
            bool hasPack = row.IAPPackageType != IAPPackageType.None;
            at.Expect(row.IAPPackageType, row.IsIAP == hasPack, "a pack for steps that are bought, and None for others");
        }
        foreach (var (row, at) in Each(trail).TakeLast(1))
            at.Expect(row, trail.Count(step => step.IsIAP) == 5, "the end of a trail with five steps that are bought");
    }
}
