using System.Runtime.InteropServices;
using Google.Protobuf;

namespace Server;

/// <summary>One backup for each account, kept as it comes. Each answer is null if the sender has no right to it.</summary>
sealed class Backups(Database database)
{
    public async Task<LoadDataResponse?> Load(LoadDataRequest request, Sender sender)
    {
        if (!sender.MayRead(request.UserId)) return null;
        var found = await database.Read("SELECT content FROM backups WHERE account = @p0", [request.UserId], row => row.GetFieldValue<byte[]>(0));
        return found is [var content]
            ? new() { RetCode = SaveLoadResultCode.SUCCESS, UserData = UnsafeByteOperations.UnsafeWrap(content) }
            : new() { RetCode = SaveLoadResultCode.EMPTY };
    }

    public async Task<BackupDataResponse?> Store(BackupDataRequest request, Sender sender)
    {
        if (!sender.Owns(request.UserId)) return null;
        var known = await database.Read("SELECT 1 FROM backups WHERE account = @p0", [request.UserId], row => true);
        if (known is [] && !sender.MayBring(Newcomer.Account)) return new() { RetCode = SaveLoadResultCode.FAILED, Message = Sender.TooMany };
        await database.Change(
            "INSERT INTO backups (account, content) VALUES (@p0, @p1) ON CONFLICT (account) DO UPDATE SET content = excluded.content",
            [request.UserId, MemoryMarshal.TryGetArray(request.UserData.Memory, out var bytes) ? bytes.Array! : []], isPrecious: true);
        return new() { RetCode = SaveLoadResultCode.SUCCESS, Message = $"{request.UserData.Length} bytes are kept." };
    }

    public async Task<DeleteDataResponse?> Delete(DeleteDataRequest request, Sender sender)
    {
        if (!sender.Owns(request.UserId)) return null;
        return await database.Change("DELETE FROM backups WHERE account = @p0", [request.UserId], isPrecious: true) > 0
            ? new() { RetCode = SaveLoadResultCode.SUCCESS, Message = "The backup is deleted." }
            : new() { RetCode = SaveLoadResultCode.EMPTY, Message = "There was no backup." };
    }
}
