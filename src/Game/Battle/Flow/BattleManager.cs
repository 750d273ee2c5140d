using Qel.App;
using Qel.Data;

namespace Qel.Battle;

enum BattlePhase { Opening, Ready, Fighting, Preparing, Won, Ended }

/// <summary>Conducts one battle, from the opening flight through its waves to its one end.</summary>
sealed partial class BattleManager : Component
{
    const float CheerSeconds = 1, BoardingSeconds = 2, CollapseSeconds = 2.6f;
    [Inject] readonly ITravel travel = null!;
    [Inject] readonly BattleSelectionManager selection = null!;
    [Inject] readonly PveCameraManager camera = null!;
    [Inject] readonly MusicManager music = null!;
    [Inject] readonly UserData userData = null!;
    [Inject] readonly Conquests conquests = null!;
    [Inject] readonly Expedition expedition = null!;
    [Inject] readonly BattleWorld world = null!;
    [Inject] readonly UnitSpawner spawner = null!;

    [field: Inject] public PveLevelController LevelController { get; } = null!;
    public BattleTally Tally { get; private set; } = null!;
    public BattleResult? Result { get; private set; }
    /// <summary>Defenders and gates of the present wave that still stand.</summary>
    public ReactiveProperty<int> HumanEntity { get; } = new();
    public ReactiveProperty<BattlePhase> Phase { get; } = new();

    public bool IsInit => Phase.Value != BattlePhase.Opening;
    /// <summary>Whether there is fighting: from the first landing of a wave until that wave ends.</summary>
    public bool IsBattleStarted => Phase.Value == BattlePhase.Fighting;
    /// <summary>Whether a wave has been won, and nobody has landed for the next one.</summary>
    public bool IsBetweenWaves => Phase.Value == BattlePhase.Ready && LevelController.CurrentWave > 0;
    /// <summary>The player may choose and land warriors, or leave.</summary>
    public bool TakesOrders => Phase.Value is BattlePhase.Ready or BattlePhase.Fighting;
    /// <summary>For developers: it goes on when the whole army has fallen.</summary>
    public bool IsImmortal { get; set; }
    bool HasNobodyLeft => !IsImmortal && !spawner.IsFreeSpawn && Tally.UnitLost >= spawner.AvailableUnitCount;

    protected override void Wake()
    {
        Tally = new(expedition.Config, conquests.HasCompleteBattle(expedition.Level), conquests.LootOf(expedition.Level));
        world.Death.OnDead += Count;
    }

    protected override void Start() => Run(Open());

    protected override void Destroyed() => music.PlayWorldBGM();

    /// <summary>The wave is judged before the army: whose last warrior falls with the last defender has won.</summary>
    protected override void Update(float seconds)
    {
        world.Update(seconds);
        if (!IsBattleStarted) return;
        if (world.Status.IsWaveCleared) Run(LevelController.IsAllWavesSpawned ? WinSequence() : NextWave());
        else if (HasNobodyLeft) Lose();
    }

    /// <summary>A warrior has landed.</summary>
    public void StartFight()
    {
        if (TakesOrders) Phase.Value = BattlePhase.Fighting;
    }

    /// <summary>Retreats from a fight. Before one, it only opens the chart, from which one can come back.</summary>
    public void LoadBattleSelectionScene()
    {
        if (IsBattleStarted) Retreat();
        else if (TakesOrders) selection.LoadBattleSelectionScene(GameMode.Pve);
    }

    public void Retreat() => End(BattleResult.Retreat);

    /// <summary>For developers: wins a fight that has begun, whatever still stands.</summary>
    public void Win()
    {
        if (IsBattleStarted) End(BattleResult.Win);
    }

    void Lose() => End(BattleResult.Lose);

    IEnumerator<Wait> Open()
    {
        yield return Wait.Until(() => travel.IsLoadingFinished);
        music.PlayBattleBGM();
        yield return Wait.For(camera.PlayCutscene());
        ActivateWave();
        Begin();
    }

    IEnumerator<Wait> NextWave()
    {
        Phase.Value = BattlePhase.Preparing;
        world.Halt();
        Publish(new MsgWaveEnded());
        yield return Wait.Seconds(CheerSeconds);
        spawner.RecallAll();
        yield return Wait.Seconds(BoardingSeconds);
        ActivateWave();
        yield return Wait.For(camera.MoveToCurrentWave());
        Begin();
        Publish(new MsgWaveStarted());
        if (HasNobodyLeft) Lose();
    }

    IEnumerator<Wait> WinSequence()
    {
        Phase.Value = BattlePhase.Won;
        Settle(BattleResult.Win); // whoever leaves while the fort comes down has won all the same
        yield return Wait.Seconds(CollapseSeconds);
        Announce(BattleResult.Win);
    }

    void ActivateWave()
    {
        LevelController.ActivateWave();
        CountDefenders();
    }

    void Begin()
    {
        world.Status.IsEnabled = true;
        Phase.Value = BattlePhase.Ready;
    }
}
