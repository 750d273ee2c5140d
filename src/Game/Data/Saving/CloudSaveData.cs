using static Qel.Data.PreferenceKey;

namespace Qel.Data;

/// <summary>How far a save has come, for a player who must choose between two. Events do not count.</summary>
/// <param name="CurrentWorld">The highest one that is open.</param>
/// <param name="Xp">In the last main world, as is the level.</param>
sealed record CloudSaveData(int CurrentWorld, long Xp, int Level, float Gold, float Gem, float Elixir)
{
    public static CloudSaveData ReadFrom(BinaryReader file) =>
        new(file.ReadInt32(), file.ReadInt64(), file.ReadInt32(), file.ReadSingle(), file.ReadSingle(), file.ReadSingle());

    public void WriteTo(BinaryWriter file)
    {
        file.Write(CurrentWorld);
        file.Write(Xp);
        file.Write(Level);
        file.Write(Gold);
        file.Write(Gem);
        file.Write(Elixir);
    }
}

/// <summary>Looks into backups.</summary>
partial class UserData
{
    /// <summary>World, experience and purses of the running game, as the chooser of saves shows them.</summary>
    /// <param name="backup">Has been taken in this frame.</param>
    public CloudSaveData Summarize(Backup backup, Tables tables)
    {
        string scene = worldConfig.GetSceneName(LastWorld);
        long xp = backup.Worlds.TryGetValue(FileOf(scene), out byte[]? world) ? MapData.Decode(world).Xp : 0;
        using (dataFlow.ForceRewardsTo(MapType.Normal))
            return new(HighestUnlockedWorld, xp, LevelsIn(backup, tables).GetLevelByXp(xp), (float)Gold, Gem, (float)Elixir);
    }

    /// <summary>The player levels of the main world in which the backup's player was last.</summary>
    public UserLevelConfig LevelsIn(Backup backup, Tables tables) =>
        tables.Read<UserLevelConfig>(worldConfig.GetSceneName(SaveCheck.LastWorldIn(backup.Values)));

    /// <summary>A copy of the backup that names this machine's account instead of its own.</summary>
    /// <param name="copy">What is on the server for this account.</param>
    public Backup WithOwnAccount(Backup backup, bool isSignedIn, CloudCopy copy) => backup with
    {
        Values = new(backup.Values)
        {
            [$"{USER_ID}"] = UserId,
            [$"{ACCOUNT_SERVER}"] = AccountServer,
            [$"{HAS_LOGIN}"] = isSignedIn ? 1 : 0,
            [$"{CLOUD_COPY}"] = RecordText.Of(copy),
        },
    };
}
