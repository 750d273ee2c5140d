using Qel.Analytics;
using Qel.App;
using Qel.Data;
using Qel.Features;

namespace Qel.Battle;

/// <summary>What the chart lies over: a world, or the island of a battle.</summary>
enum GameMode { Main, Pve }

/// <summary>Takes the player from the chart to a battle and home again, and remembers meanwhile which battle it is.</summary>
sealed class BattleSelectionManager : Component
{
    [Inject] readonly ITravel travel = null!;
    [Inject] readonly BattleConfig battleConfig = null!;
    [Inject] readonly UserData userData = null!;
    [Inject] readonly KnownWeapons knownWeapons = null!;
    [Inject] readonly LogManager log = null!;
    [Inject] readonly Tables tables = null!;
    [Inject] readonly DataFlow dataFlow = null!;

    /// <summary>The screens of the map that is open, if it has a chart.</summary>
    public ViewManager? Views { get; set; }
    public BattleSelectionView? View => Views?.Get<BattleSelectionView>();
    public GameMode CurrentMode { get; private set; }
    /// <summary>The level that is being played, or was played last.</summary>
    public int CurrentBattleLevel { get; private set; }
    public bool IsBattleCompleted { get; set; }
    /// <summary>The chart celebrates that level when it opens next.</summary>
    public bool PlayCompleteLevelAnim { get; set; }

    protected override void Wake() => Listen<BattleChartRequested>(_ => LoadBattleSelectionScene(GameMode.Main));

    public void LoadBattleSelectionScene(GameMode mode)
    {
        CurrentMode = mode;
        View?.Show();
    }

    /// <summary>Whether that battle waits under the chart.</summary>
    public bool IsWaiting(int level) => CurrentMode == GameMode.Pve && level == CurrentBattleLevel && !IsBattleCompleted;

    /// <summary>The battle that waits under the chart, if a wave of it has been won.</summary>
    public BattleManager? WonInPart => Game.Scope.Find<BattleManager>() is { IsBetweenWaves: true } battle ? battle : null;

    public void GoToPvE(int level)
    {
        if (!travel.IsLoadingFinished) return;
        var weapons = tables.Read<ArmyUnitConfig>(dataFlow.CurrentScene).ArmyUnitConfigDatas.ToDictionary(row => row.WarriorType, WeaponLevelOf);
        var expedition = new Expedition(
            battleConfig.GetBattleConfig(level), battleConfig.Islands[level], [.. userData.Warriors ?? []], kind => weapons.GetValueOrDefault(kind, 1));
        CurrentBattleLevel = level;
        CurrentMode = GameMode.Pve;
        IsBattleCompleted = false;
        if (userData.Warriors is { } army) log.LogPVEView(level, FormatArmyForLog(army));
        travel.LoadBattleScene(expedition.Config.LevelDesignID, expedition.Field.Land, expedition.InstallBindings);
    }

    public void GoToMainGame()
    {
        if (CurrentMode == GameMode.Pve) travel.LoadMainSceneFromBattle();
        CurrentMode = GameMode.Main;
    }

    int WeaponLevelOf(ArmyUnitConfigData unit) => knownWeapons.LevelOf(unit.Items[0].ResourceType) ?? 1;

    /// <summary>Writes an army into one line, as "Swordsman: 3 | Knight: 2".</summary>
    public static string FormatArmyForLog(IReadOnlyList<WarriorData> army) => string.Join(" | ",
        from kind in UnitSpawner.Kinds
        let count = army.Count(warrior => warrior.WarriorType == kind)
        where count > 0
        select $"{kind}: {count}");
}

/// <summary>Lets the chart be opened on this map.</summary>
sealed class ChartTable : Component
{
    [Inject] readonly BattleSelectionManager selection = null!;
    [Inject] readonly ViewManager views = null!;

    protected override void Wake() => selection.Views = views;

    protected override void Destroyed()
    {
        if (selection.Views == views) selection.Views = null;
    }
}
