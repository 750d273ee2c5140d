using Google.Protobuf;

namespace Server;

/// <summary>One backup for each account, kept as it comes. Each answer is null if the sender has no right to it.</summary>
sealed class Backups(Database database)
{
    public LoadDataResponse? Load(LoadDataRequest request, Sender sender)
    {
        if (!sender.MayRead(request.UserId)) return null;
        return Find(request.UserId) is { } content
            ? new() { RetCode = SaveLoadResultCode.SUCCESS, UserData = ByteString.CopyFrom(content) }
            : new() { RetCode = SaveLoadResultCode.EMPTY };
    }

    public BackupDataResponse? Store(BackupDataRequest request, Sender sender)
    {
        if (!sender.Owns(request.UserId)) return null;
        byte[] content = request.UserData.ToByteArray();
        bool isKept = request.Follows == "" ? Put(request.UserId, content) : Follow(request.UserId, content, request.Follows);
        return isKept
            ? new() { RetCode = SaveLoadResultCode.SUCCESS, Message = $"{content.Length} bytes are kept." }
            : new() { RetCode = SaveLoadResultCode.FAILED, Message = "Another backup is there.", Held = Fingerprint.Of(Find(request.UserId)) };
    }

    public DeleteDataResponse? Delete(DeleteDataRequest request, Sender sender)
    {
        if (!sender.Owns(request.UserId)) return null;
        return database.Change("DELETE FROM backups WHERE account = @p0", [request.UserId], isPrecious: true) > 0
            ? new() { RetCode = SaveLoadResultCode.SUCCESS, Message = "The backup is deleted." }
            : new() { RetCode = SaveLoadResultCode.EMPTY, Message = "There was no backup." };
    }

    byte[]? Find(string account) =>
        database.Read("SELECT content FROM backups WHERE account = @p0", [account], row => row.GetFieldValue<byte[]>(0)).SingleOrDefault();

    /// <summary>Replaces the one backup that it follows on, and no other that may have come since it was looked at.</summary>
    bool Follow(string account, byte[] content, string follows)
    {
        byte[] held = Find(account) ?? [];
        return Fingerprint.Of(held) == follows && Put(account, content, "WHERE backups.content = @p2", held);
    }

    bool Put(string account, byte[] content, string condition = "", params object[] values) => database.Change(
        $"INSERT INTO backups (account, content) VALUES (@p0, @p1) ON CONFLICT (account) DO UPDATE SET content = excluded.content {condition}",
        [account, content, .. values], isPrecious: true) > 0;
}
