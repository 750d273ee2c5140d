using System.Diagnostics;
using MemoryPack;
using Qel.App;
using Qel.Data;
using Qel.Online;

namespace Qel.DevTools;

static class SaveCommands
{
    public const string QuickSave = "quicksave";

    public static readonly Command[] All =
    [
        new(QuickSave, "Keep the present state in a folder of its own", Keep),
        new("quickload", "List the quick saves", (DevScreens screens) => screens.ShowQuickLoad()),
        new("backupData", "Back Up Save Files", (SaveLoadManager backups) => Tell(backups.BackupData(), "The server has the backup.")),
        new("deleteData", "Delete Save Files", (SaveLoadManager backups) => Tell(backups.DeleteData(), "The server has no backup any more.")),
        new("loaduser", "Load the backup of a user id, with the operator's key from the environment", LoadUser),
        new("savesize", "How large the record of this world is", (UserData player) => $"{MemoryPackSerializer.Serialize(player.MapData).Length} bytes"),
        new("savetime", "How long a save of this world holds up the frame", TimeSave),
    ];

    static async Task<string> Keep(DataFlow flow)
    {
        try { await flow.QuickSave(); }
        catch (Exception problem) when (problem is IOException or UnauthorizedAccessException)
        {
            throw new CommandException($"It cannot be kept: {problem.Message}");
        }
        return "Saved.";
    }

    static async Task<string> Tell(Task<bool> request, string success) =>
        await request ? success : throw new CommandException("The player is not signed in, or the server has refused.");

    static async Task<string> LoadUser(AccountLink account, ITravel travel, string userId)
    {
        var (_, save) = await account.LoadBackupDataByUserId(userId);
        travel.LoadBackup(save?.Backup ?? throw new CommandException($"Could not load data for userId = {userId}"));
        return "Loaded.";
    }

    static string TimeSave(UserData player)
    {
        long start = Stopwatch.GetTimestamp();
        player.SaveMapData();
        player.SaveNow();
        return $"{Stopwatch.GetElapsedTime(start).TotalMilliseconds:0.00} ms";
    }
}
