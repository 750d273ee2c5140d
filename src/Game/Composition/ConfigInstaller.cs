using Qel.Analytics;
using Qel.Data;

namespace Qel.Composition;

/// <summary>Offers the tables for the whole game. Each is read when somebody wants it for the first time.</summary>
static class ConfigInstaller
{
    public static readonly Type[] All =
    [
        typeof(UserDataConfig),
        typeof(MasterProductionChainConfig),
        typeof(ChestConfig),
        typeof(ElderConfig),
        typeof(ElderRarityConfig),
        typeof(ElderRaritySpriteConfig),
        typeof(OrderRewardTypeConfig),
        typeof(GachaConfig),
        typeof(GachaLevelConfig),
        typeof(GachaFTUEConfig),
        typeof(ShopConfig),
        typeof(BoostDataConfig),
        typeof(EmergencySupplyConfig),
        typeof(WorldConfig),
        typeof(ExpBoosterConfig),
        typeof(IAPConfig),
        typeof(KelvraPassConfig),
        typeof(DailyOffersConfig),
        typeof(ElixirPackConfig),
        typeof(GoldVaultConfig),
        typeof(FiestaVaultConfig),
        typeof(TreasureTrailConfig),
        typeof(PantheonConfig),
        typeof(InventoryItemConfig),
        typeof(GodConfig),
        typeof(MonkChestOfferConfig),
        typeof(VipCardConfig),
        typeof(PrestigeConfig),
        typeof(InterstitialAdsConfig),
        typeof(SkipPenaltyPriceConfig),
        typeof(QuestTextConfig),
        typeof(OpeningStoryConfig),
        typeof(TutorialTextConfig),
        typeof(ReportConfig),
        typeof(Online.GNetworkInfo),
        typeof(LoadingConfig),
        .. new Maps().All.SelectMany(feature => feature.Tables),
    ];

    public static void InstallBindings(SceneBuilder project)
    {
        var tables = project.Bind(new Tables());
        foreach (var config in All) project.BindLazily(config, () => tables.Read(config));
    }
}
