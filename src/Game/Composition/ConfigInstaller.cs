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
        typeof(ElderConfig),
        typeof(OrderRewardTypeConfig),
        typeof(WorldConfig),
        typeof(ExpBoosterConfig),
        typeof(PrestigeConfig),
        typeof(SkipPenaltyPriceConfig),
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
