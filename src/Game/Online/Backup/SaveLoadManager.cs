using Protocol;
using Qel.Data;

namespace Qel.Online;

/// <summary>
/// Keeps a copy of the player's state on the server: shortly after what matters, and every five minutes. It does so only for a game that
/// belongs to the account that is signed in, which <see cref="AccountLink"/> settles. Times are game time.
/// </summary>
sealed class SaveLoadManager : Component
{
    const float Gathering = 2, Pause = 1, Interval = 300;
    [Inject] readonly UserData userData = null!;
    [Inject] readonly DataFlow dataFlow = null!;
    [Inject] readonly Tables tables = null!;
    [Inject] readonly NetworkManager network = null!;
    [Inject] readonly PlatformServiceManager platform = null!;
    Routine? trigger;
    /// <summary>The last change that the server was asked for. The next one waits for it, so that none overtakes another.</summary>
    Task last = Task.CompletedTask;
    /// <summary>What the server is known to hold.</summary>
    byte[] kept = [];

    public bool IsSignedIn => platform.IsAuthenticated() && userData.HASLOGIN;
    /// <summary>The server has yet to answer.</summary>
    public bool IsBusy => !last.IsCompleted;

    protected override void Start() => Run(BackUpRegularly());

    /// <summary>Asks for a backup soon. Those that follow each other closely make one.</summary>
    public void TriggerBackupData(LocationSave locationSave)
    {
        if (IsSignedIn && trigger is null or { IsOver: true }) trigger = Run(BackUpSoon());
    }

    /// <returns>Whether the server now holds the present state.</returns>
    public Task<bool> BackupData() => InTurn(() => IsSignedIn ? Upload() : Task.FromResult(false));

    /// <summary>Puts this game in the place of whatever the account holds, for a player who has chosen so.</summary>
    public Task<bool> Overwrite() => InTurn(() =>
    {
        kept = [];
        return Upload();
    });

    /// <summary>Nothing changes on this machine, so the next backup brings it back.</summary>
    /// <returns>Whether the server now holds none.</returns>
    public Task<bool> DeleteData() => InTurn(async () =>
    {
        if (platform.Secret is not { } secret) return false;
        kept = [];
        return await network.DeleteData(platform.GetUserID(), secret) is SaveLoadResultCode.SUCCESS or SaveLoadResultCode.EMPTY;
    });

    IEnumerator<Wait> BackUpSoon()
    {
        yield return Wait.Seconds(Gathering);
        yield return Wait.For(BackupData());
        yield return Wait.Seconds(Pause);
    }

    IEnumerator<Wait> BackUpRegularly()
    {
        yield return Wait.Until(() => IsSignedIn);
        while (true)
        {
            yield return Wait.Seconds(Interval);
            Run(BackupData());
        }
    }

    Task<bool> InTurn(Func<Task<bool>> change)
    {
        var next = After(last);
        last = next;
        return next;

        async Task<bool> After(Task before)
        {
            await before.ConfigureAwait(ConfigureAwaitOptions.ContinueOnCapturedContext | ConfigureAwaitOptions.SuppressThrowing);
            return await change();
        }
    }

    async Task<bool> Upload()
    {
        if (platform.Secret is not { } secret || Pack() is not { } container) return false;
        if (container.AsSpan().SequenceEqual(kept)) return true;
        kept = []; // without an answer, nobody knows
        bool isKept = await network.DoBackupData(platform.GetUserID(), secret, container);
        if (isKept) kept = container;
        return isKept;
    }

    /// <summary>Null for a state that could not be restored, as between two worlds. It must not replace one that can.</summary>
    byte[]? Pack()
    {
        if (!dataFlow.IsMapDataReady) return null;
        var backup = userData.TakeBackup();
        try { userData.CheckBackup(backup); }
        catch (InvalidDataException problem)
        {
            Game.Log.SayOnce($"No backup is made: {problem.Message}");
            return null;
        }
        return BackupContainer.Pack(backup, userData.Summarize(backup, tables));
    }
}
