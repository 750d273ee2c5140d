namespace Qel.Data;

/// <summary>
/// Sees to the data of the world that is played, and carries what features must know of each other for as long as the game runs.
/// Whoever acts on its own in a world waits for <see cref="IsMapDataReady"/>.
/// </summary>
sealed class DataFlow : Component
{
    [Inject] readonly UserData userData = null!;

    /// <summary>The name of the present world's scene, and of its file.</summary>
    public string CurrentScene { get; set; } = "";
    public bool IsMapDataReady { get; set; }
    /// <summary>The highest orc level in any world.</summary>
    public int HighestLevelWorker { get; set; } = 1;

    /// <summary>Where rewards go, other than to the present map. Set for the moment in which one is granted.</summary>
    public bool ForceMaingameReward { get; set; }
    public bool ForceCaravanReward { get; set; }
    public bool ForceMinerReward { get; set; }

    /// <summary>Reads the data of <see cref="CurrentScene"/>. The world before must be unloaded by then.</summary>
    /// <param name="isPrestige">Begins the world anew.</param>
    public Task LoadMapData(bool isPrestige) => userData.LoadMapData(CurrentScene, isPrestige);
}
