using Qel.Data;

namespace Qel.Analytics;

/// <summary>Reports how long the player was at each of his levels, and when he has completed a world. The time is kept with the world.</summary>
sealed class LevelPlayingTimeManager : Component
{
    [Inject] readonly UserData userData = null!;
    [Inject] readonly LogManager logManager = null!;
    [Inject] readonly WorldConfig worldConfig = null!;
    bool wasComplete;

    protected override void Start()
    {
        wasComplete = IsComplete;
        userData.OnLevelChanged.Subscribe(_ => FinishLevel()).UntilDestroyed(this);
        userData.OnUpdateWorldDataEvent.Subscribe(_ => NoticeCompletion()).UntilDestroyed(this);
        Listen<GamePaused>(_ => userData.SaveMapData());
    }

    protected override void Update(float seconds) => userData.MapData.LevelPlayingTime += Game.InterfaceClock.Passed;

    protected override void Despawned() => userData.SaveMapData();

    bool IsComplete =>
        userData.GetWorldData(userData.CurrentWorld) is not { } world || world.CurrentProgressPoint >= worldConfig.GetMaxProgressPoint(userData.CurrentWorld);

    void FinishLevel()
    {
        Report(userData.Level - 1);
        userData.MapData.LevelPlayingTime = 0;
    }

    void NoticeCompletion()
    {
        if (!wasComplete && IsComplete) Report(userData.Level);
        wasComplete |= IsComplete;
    }

    void Report(int completedLevel) => logManager.LogLevelComplete(completedLevel, (int)userData.MapData.LevelPlayingTime);
}
