/*
 * Loads, stores and deletes the single backup row of an account. Each request passes the sender's
 * right first, then reaches the table; an operator passes only for loading. Storing can be
 * conditional: the request names the fingerprint of the backup that it follows, and is turned down
 * if another is held.
 */
using Google.Protobuf;

namespace Server;

/// <summary>One backup for each account, kept as it comes. Each answer is null if the sender has no right to it.</summary>
sealed class Backups(Database database)
{
    public async Task<LoadDataResponse?> Load(LoadDataRequest request, Sender sender)
    {
        if (!sender.MayRead(request.UserId)) return null;
        // The array is wrapped, not copied, so nothing may change it before the reply is
        // serialized.
        return await Find(request.UserId) is { } content
            ? new() { RetCode = SaveLoadResultCode.SUCCESS, UserData = UnsafeByteOperations.UnsafeWrap(content) }
            : new() { RetCode = SaveLoadResultCode.EMPTY };
    }

    public async Task<BackupDataResponse?> Store(BackupDataRequest request, Sender sender)
    {
        if (!sender.Owns(request.UserId)) return null;
        byte[]? held = await Find(request.UserId);
        bool mayReplaceAny = request.Follows == "";
        // With no backup held, null hashes as zero bytes, so a request that expects none sends
        // Fingerprint.OfNothing.
        if (!mayReplaceAny && Fingerprint.Of(held) != request.Follows) return InTheWay(held);
        // Asked only after the check above, so that a request turned down there does not count as
        // a newcomer.
        if (held == null && !sender.MayBring(Newcomer.Account)) return new() { RetCode = SaveLoadResultCode.FAILED, Message = Sender.TooMany };
        // The WHERE repeats the comparison within the write. If another backup has replaced the
        // held one since Find, no row changes and the sender gets the fingerprint of the new one.
        int changes = await database.Change(
            $"""
            INSERT INTO backups (account, content) VALUES (@p0, @p1)
            ON CONFLICT (account) DO UPDATE SET content = excluded.content {(mayReplaceAny ? "" : "WHERE backups.content = @p2")}
            """,
            [request.UserId, request.UserData.ToByteArray(), held ?? []], isPrecious: true);
        return changes > 0
            ? new() { RetCode = SaveLoadResultCode.SUCCESS, Message = $"{request.UserData.Length} bytes are kept." }
            : InTheWay(await Find(request.UserId)); // it came while this one was looked at
    }

    static BackupDataResponse InTheWay(byte[]? held) =>
        new() { RetCode = SaveLoadResultCode.FAILED, Message = "Another backup is there.", Held = Fingerprint.Of(held) };

    public async Task<DeleteDataResponse?> Delete(DeleteDataRequest request, Sender sender)
    {
        if (!sender.Owns(request.UserId)) return null;
        return await database.Change("DELETE FROM backups WHERE account = @p0", [request.UserId], isPrecious: true) > 0
            ? new() { RetCode = SaveLoadResultCode.SUCCESS, Message = "The backup is deleted." }
            : new() { RetCode = SaveLoadResultCode.EMPTY, Message = "There was no backup." };
    }

    /// <summary>
    /// Null means no row; an empty backup is an empty array. The upsert's conflict on account keeps
    /// it to one row, and SingleOrDefault would throw on two.
    /// </summary>
    async Task<byte[]?> Find(string account) =>
        (await database.Read("SELECT content FROM backups WHERE account = @p0", [account], row => row.GetFieldValue<byte[]>(0))).SingleOrDefault();
}
