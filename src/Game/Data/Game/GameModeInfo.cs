namespace Qel.Data;

enum QelGameMode
{
    MainGame, EventBeanstalk, EventCaravan, EventMiner, EventFiesta,
}

/// <summary>What is being played.</summary>
/// <param name="LoopCount">How often the event has come round; 0 for the main game.</param>
readonly record struct GameModeInfo(QelGameMode GameMode, int LoopCount = 0)
{
    /// <summary>Writes the mode as reports have it: MainGame, EventCaravan-3.</summary>
    public static string GetLogString(GameModeInfo info) => info.GameMode == QelGameMode.MainGame ? "MainGame" : $"{info.GameMode}-{info.LoopCount}";
}
