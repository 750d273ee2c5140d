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
    [Inject] readonly PlatformServiceManager platform = null!;
    [Inject] readonly CloudSlot slot = null!;
    Routine? trigger;
    /// <summary>The last change that the server was asked for. The next one waits for it, so that none overtakes another.</summary>
    Task last = Task.CompletedTask;

    /// <summary>When the last backup had arrived before one did not.</summary>
    DateTime? stuckSince;

    public bool IsSignedIn => platform.IsAuthenticated() && userData.HASLOGIN;
    /// <summary>The server has yet to answer.</summary>
    [Unused] public bool IsBusy => !last.IsCompleted;
    /// <summary>The server has another game, mostly from another machine. Until the player has chosen, this one is not uploaded.</summary>
    public bool IsOvertaken => slot.IsTaken && IsSignedIn;
    public Rift Rift => slot.Rift;

    /// <summary>The last backup has not arrived.</summary>
    public bool IsStuck => stuckSince == userData.CloudCopy.ArrivedAt;
    /// <summary>A backup has arrived, or has failed to.</summary>
    public Subject<Unit> OnBackupOver { get; } = new();

    protected override void Start() => Run(BackUpRegularly());

    /// <summary>Asks for a backup soon. Those that follow each other closely make one.</summary>
    public void TriggerBackupData(LocationSave locationSave)
    {
        if (IsSignedIn && trigger is null or { IsOver: true }) trigger = Run(BackUpSoon());
    }

    /// <returns>Whether the server now holds the present state.</returns>
    public Task<bool> BackupData() => InTurn(async () =>
    {
        if (!IsSignedIn || IsOvertaken) return false;
        bool hasArrived = Pack() is { } backup && await slot.Update(backup);
        stuckSince = hasArrived ? null : userData.CloudCopy.ArrivedAt;
        OnBackupOver.OnNext(default);
        return hasArrived;
    });

    /// <summary>
    /// Puts this game in the place of the backup on the server, for a player who has chosen so. See <see cref="CloudSlot.Replace"/>.
    /// </summary>
    public Task<LinkResult> Overwrite() => InTurn(async () => Pack() is { } backup ? await slot.Replace(backup) : LinkResult.Unreachable);

    /// <summary>Deletes the backup. Nothing changes on this machine, so the next backup brings it back.</summary>
    /// <returns>Whether the server now holds none.</returns>
    public Task<bool> DeleteData() => InTurn(slot.Clear);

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

    Task<T> InTurn<T>(Func<Task<T>> change)
    {
        var next = After(last);
        last = next;
        return next;

        async Task<T> After(Task before)
        {
            await before.ConfigureAwait(ConfigureAwaitOptions.ContinueOnCapturedContext | ConfigureAwaitOptions.SuppressThrowing);
            return await change();
        }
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
