using Qel.Data;

namespace Qel.App;

/// <summary>Binds the tables of one world.</summary>
static class WorldConfigInstaller
{
    /// <param name="scene">The world's scene, as <see cref="WorldConfig"/> calls it.</param>
    public static void InstallBindings(SceneBuilder world, Tables tables, string scene)
    {
        Bind<WorkerLevelConfig>();
        Bind<OrderConfig>();
        Bind<ProductionStageConfig>();
        Bind<MachineStatsConfig>();
        Bind<QuestConfig>();
        Bind<OrderRateConfig>();
        Bind<OrderPenaltyConfig>();
        Bind<OrderProductLimitConfig>();
        Bind<MilitaryHouseConfig>();
        Bind<TradingDockConfig>();
        Bind<DailyTaskConfig>();
        Bind<ArmyBaseConfig>();
        Bind<ArmyUnitConfig>();
        Bind<UserLevelConfig>();
        Bind<CustomerModelConfig>();
        Bind<ProductionChainGraph>();
        Bind<StageDistances>();
        Bind<ResourceNodeConfig>();
        Bind<StageSitesConfig>();
        Bind<SceneryConfig>();

        void Bind<T>() where T : class => world.Bind(tables.Read<T>(scene));
    }
}
