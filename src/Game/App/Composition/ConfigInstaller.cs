using Qel.Analytics;
using Qel.Data;

namespace Qel.App;

/// <summary>Binds the tables for the whole game.</summary>
static class ConfigInstaller
{
    public static void InstallBindings(SceneBuilder project) => InstallBindings(project, new());

    public static void InstallBindings(SceneBuilder project, Tables tables)
    {
        project.Bind(tables);
        Bind<UserDataConfig>();
        Bind<MasterProductionChainConfig>();
        Bind<ChestConfig>();
        Bind<ElderConfig>();
        Bind<ElderRarityConfig>();
        Bind<ElderRaritySpriteConfig>();
        Bind<OrderRewardTypeConfig>();
        Bind<GachaConfig>();
        Bind<GachaLevelConfig>();
        Bind<GachaFTUEConfig>();
        Bind<ShopConfig>();
        Bind<BoostDataConfig>();
        Bind<EmergencySupplyConfig>();
        Bind<PveStatsConfig>();
        Bind<BattleConfig>();
        Bind<WorldConfig>();
        Bind<ExpBoosterConfig>();
        Bind<IAPConfig>();
        Bind<KelvraPassConfig>();
        Bind<DailyOffersConfig>();
        Bind<ElixirPackConfig>();
        Bind<BeanstalkTreeConfig>();
        Bind<BeanstalkShopConfig>();
        Bind<BeanstalkWorkerConfig>();
        Bind<BeanstalkSupplyConfig>();
        Bind<GoldVaultConfig>();
        Bind<FiestaVaultConfig>();
        Bind<MarketFestConfig>();
        Bind<BeanstalkAreaConfig>();
        Bind<AvatarConfig>();
        Bind<CaravanRateConfig>();
        Bind<TreasureTrailConfig>();
        Bind<PantheonConfig>();
        Bind<InventoryItemConfig>();
        Bind<GodConfig>();
        Bind<CaravanLeaderboardConfig>();
        Bind<MonkChestOfferConfig>();
        Bind<VipCardConfig>();
        Bind<MinerConfig>();
        Bind<EventServerConfig>();
        Bind<PrestigeConfig>();
        Bind<ThiefConfig>();
        Bind<InterstitialAdsConfig>();
        Bind<SkipPenaltyPriceConfig>();
        Bind<QuestTextConfig>();
        Bind<OpeningStoryConfig>();
        Bind<TutorialTextConfig>();
        Bind<ReportConfig>();
        Bind<LoadingConfig>();

        void Bind<T>() where T : class => project.Bind(tables.Read<T>());
    }
}
