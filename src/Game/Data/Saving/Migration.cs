using static Qel.Data.PreferenceKey;

namespace Qel.Data;

/// <summary>Brings the player's state into the present form, whenever a world is entered.</summary>
partial class UserData
{
    public const int OldestVersion = 130;

    public int VersionCode { get => values.Get(VERSION_CODE, OldestVersion); set => values.Set(VERSION_CODE, value); }

    /// <summary>What has to look after itself when a world is entered. The worlds' new milestones come last, since the old ones tell a game's age.</summary>
    void LoadSections() => TryEach(RememberHome, BringPartsUpToDate, LoadWorldData);

    /// <summary>If one of them fails, the others go on, and the player gets into his world.</summary>
    void TryEach(params Action[] steps)
    {
        foreach (var step in steps)
            try { step(); }
            catch (Exception problem) { game.Log.Report(step.Method.Name, problem); }
    }

    void CheckDataVersionChange()
    {
        var before = VersionCode;
        var worldBefore = MapData.VersionCode;
        VersionCode = MapData.VersionCode = MapData.CurrentVersion;
        SaveMapData();
        if (before != VersionCode || worldBefore != VersionCode)
            game.Log.Say($"The player's data were of version {before}, this world's of {worldBefore}. Now both are of {VersionCode}.");
    }
}
