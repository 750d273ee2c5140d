namespace Qel.Data;

/// <summary>
/// Loads the data of the present world, and holds the few facts that features share while the game runs.
/// Whoever acts on its own in a world waits for <see cref="IsMapDataReady"/>.
/// </summary>
sealed partial class DataFlow : Component
{
    public const string BackupFolder = "Saves";
    [Inject] readonly UserData userData = null!;
    [Inject] readonly WorldConfig worlds = null!;
    readonly Dictionary<int, Func<GameModeInfo>> modes = [];

    /// <summary>The name of the present world's scene, and of its file.</summary>
    public string CurrentScene { get; set; } = "";
    public bool IsMapDataReady { get; set; }

    /// <summary>What the player is at instead, while a feature lies over his world.</summary>
    public GameModeInfo? ModeAbove { get; set; }

    /// <summary>Whether the player is still on the map of an event that is over. What he would get there now is lost. Events say so.</summary>
    public Func<bool> IsEventOverHere { get; set; } = () => false;
    /// <summary>How long the player's event still runs. Zero once it is over, null while there is none. Events say so, too.</summary>
    public Func<TimeSpan?> EventTimeLeft { get; set; } = () => null;

    /// <summary>What is played, for reports.</summary>
    public GameModeInfo CurrentGameMode => ModeAbove ?? ModeOn(userData.CurrentWorld);

    /// <summary>Says what is played on the map of a feature.</summary>
    public void AddMode(int worldId, Func<GameModeInfo> mode) => modes.Add(worldId, mode);

    public GameModeInfo ModeOn(int worldId) => modes.TryGetValue(worldId, out var mode) ? mode() : new(QelGameMode.MainGame);

    /// <summary>Makes another world the present one. Its data are still to be read.</summary>
    public void TurnTo(int worldId)
    {
        IsMapDataReady = false;
        userData.CurrentWorld = worldId;
        if (worldId == GameDefine.CARAVAN_EVENT_MAP_ID) userData.CurrentEventSkin = EventSkinType.Caravan;
        if (worldId == GameDefine.FIESTA_EVENT_MAP_ID) userData.CurrentEventSkin = EventSkinType.Fiesta;
        CurrentScene = worlds.GetSceneName(worldId);
    }

    /// <summary>Reads the data of <see cref="CurrentScene"/>. The world before must be unloaded by then.</summary>
    /// <param name="isPrestige">Begins the world anew.</param>
    public Task LoadMapData(bool isPrestige) => Game.Call(() => userData.LoadMapData(CurrentScene, isPrestige));

    /// <summary>For developers: keeps the present state in a folder of its own, named by the time.</summary>
    public async Task QuickSave()
    {
        string folder = Game.Files.PathOf(Path.Combine(BackupFolder, $"{Game.Wall.Local:yyyyMMdd-HHmmss}"));
        var backup = userData.TakeBackup();
        await Task.Run(() => backup.WriteTo(folder));
    }

    /// <summary>For developers: goes back to a state that <see cref="QuickSave"/> has kept. If that is of no use, all stays as it is.</summary>
    /// <param name="path">Its folder.</param>
    /// <returns>Whether it was of use.</returns>
    public async Task<bool> QuickLoad(string path)
    {
        try
        {
            userData.Restore(await Task.Run(() => Backup.ReadFrom(path)));
            return true;
        }
        catch (Exception problem)
        {
            string why = problem is InvalidDataException ? problem.Message : problem.GetType().Name; // other messages may quote values
            Game.Log.Error($"{path} cannot be restored: {why}");
            return false;
        }
    }
}
