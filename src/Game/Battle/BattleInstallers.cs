using Qel.Analytics;
using Qel.App;
using Qel.Data;

namespace Qel.Battle;

/// <summary>The way to the battles, for the main worlds.</summary>
sealed class BattlesInstaller : IInstaller
{
    public IEnumerable<Type> Tables => [typeof(BattleConfig), typeof(PveStatsConfig)];

    public void InstallProject(SceneBuilder project)
    {
        var conquests = project.Bind(new Conquests(project.Bound<UserData>()));
        project.Bound<LogManager>().HighestIsland = () => conquests.GetHighestUnlockedPvELevel();
        project.Bind(new BattleSelectionManager());
    }

    public void InstallBindings(SceneBuilder world)
    {
        world.Bind(new ChartTable());
        world.Bind(new PvEButton());
    }
}

/// <summary>What runs a battle. The <see cref="Expedition"/> has brought the island and the army.</summary>
sealed class PvESceneInstaller : IInstaller
{
    public void InstallBindings(SceneBuilder battle)
    {
        battle.BindLazily<WorldUIManager>();
        BindFight(battle);
        battle.Bind(new PveLogger());
        battle.Bind(new ChartTable());
    }

    /// <summary>What plays and shows the battle. The gallery has only this: it reports nothing, and has no chart to go back to.</summary>
    public static void BindFight(SceneBuilder battle)
    {
        battle.Bind(new BattleManager());
        battle.Bind(new UnitSpawner());
        battle.Bind(new PveCameraManager());
        battle.Bind(new BattleSFXController());
        battle.Bind(new BattleEffects());
        battle.Bind(new BattleLook());
        battle.Bind(new BattleHud());
        battle.Bind(new BackToMainGameButton());
    }
}
