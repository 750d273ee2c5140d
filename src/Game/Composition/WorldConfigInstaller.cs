using Qel.Data;

namespace Qel.Composition;

/// <summary>Offers the tables of one world. Each is read when somebody wants it for the first time.</summary>
static class WorldConfigInstaller
{
    public static readonly Type[] All =
    [
        typeof(WorkerLevelConfig),
        typeof(OrderConfig),
        typeof(ProductionStageConfig),
        typeof(MachineStatsConfig),
        typeof(QuestConfig),
        typeof(OrderRateConfig),
        typeof(OrderPenaltyConfig),
        typeof(OrderProductLimitConfig),
        typeof(UserLevelConfig),
        typeof(CustomerModelConfig),
        typeof(ProductionChainGraph),
        typeof(ResourceNodeConfig),
        typeof(StageSitesConfig),
        typeof(StageVariantsConfig),
        typeof(SceneryConfig),
        .. new Maps().All.SelectMany(feature => feature.WorldTables),
    ];

    /// <param name="scene">The world's scene, as <see cref="WorldConfig"/> calls it.</param>
    public static void InstallBindings(SceneBuilder world, Tables tables, string scene)
    {
        foreach (var config in All) world.BindLazily(config, () => tables.Read(config, scene));
    }
}
