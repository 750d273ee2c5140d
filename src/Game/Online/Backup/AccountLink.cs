using Protocol;
using Qel.Data;

namespace Qel.Online;

/// <summary>How an attempt to connect has ended.</summary>
enum LinkResult
{
    /// <summary>The account had no backup, and now has this game.</summary>
    Linked,
    /// <summary>The account has a backup. The player must keep his game, take that one, or leave.</summary>
    MustChoose,
    Unreachable,
    /// <summary>The server takes nobody new for now, as too many have come from there.</summary>
    Refused,
    /// <summary>Others could read the secret on its way.</summary>
    NotPrivate,
    SignInFailed,
}

/// <summary>A backup from the server that has passed all checks.</summary>
sealed record CloudSave(Backup Backup, CloudSaveData Summary);

/// <summary>
/// Makes the game on this machine the one of an account. <see cref="UserData.HASLOGIN"/> is set only when it is settled which save counts.
/// Until then nothing is uploaded, and whoever starts again is simply signed out.
/// </summary>
sealed class AccountLink : Component
{
    [Inject] readonly UserData userData = null!;
    [Inject] readonly NetworkManager network = null!;
    [Inject] readonly PlatformServiceManager platform = null!;
    [Inject] readonly SaveLoadManager backups = null!;
    [Inject] readonly CloudSlot slot = null!;
    [Inject] readonly DeveloperMode developerMode = null!;

    public string? OperatorKey { private get; set; } = Environment.GetEnvironmentVariable(Accounts.OperatorKeyVariable);

    public async Task<LinkResult> Connect()
    {
        if (network.Line is not { } line) return LinkResult.Unreachable;
        if (!line.IsPrivate) return LinkResult.NotPrivate;
        var signingIn = new TaskCompletionSource<bool>();
        platform.SignIn(signingIn.SetResult);
        if (!await signingIn.Task) return LinkResult.SignInFailed;
        userData.HASLOGIN = false;
        userData.HasBonusGemLogin = true;
        userData.UserId = platform.GetUserID();
        userData.AccountServer = line.Address;
        userData.SaveNow();

        var result = (await slot.Load()).Result switch
        {
            SaveLoadResultCode.SUCCESS => LinkResult.MustChoose,
            SaveLoadResultCode.EMPTY => await KeepCurrentGame(),
            _ => LinkResult.Unreachable,
        };
        if (result is LinkResult.Unreachable or LinkResult.Refused) SignOut();
        return result;
    }

    /// <returns>Linked, or the choice is still open: the server was not reached, has refused, or holds another save by now.</returns>
    public async Task<LinkResult> KeepCurrentGame()
    {
        var result = await backups.Overwrite();
        if (!platform.IsAuthenticated()) return LinkResult.Unreachable;
        if (result != LinkResult.Linked) return result;
        userData.HASLOGIN = true;
        userData.SaveNow();
        return result;
    }

    public void SignOut()
    {
        platform.SignOut();
        userData.HASLOGIN = false;
        userData.SaveNow();
    }

    /// <summary>Fetches the account's backup and changes nothing. Restoring it settles the choice.</summary>
    /// <returns>A <see cref="SaveLoadResultCode"/>: EXCEPTION for one that is of no use.</returns>
    public async Task<(int Result, CloudSave? Save)> LoadBackupData()
    {
        var (result, container) = await slot.Load();
        return Open(result, container, new() { Held = Fingerprint.Of(container), ArrivedAt = Game.Wall.Utc });
    }

    /// <summary>Fetches another player's backup, if the server knows the operator's key. For developers.</summary>
    public async Task<(int Result, CloudSave? Save)> LoadBackupDataByUserId(string userId)
    {
        if (!developerMode.IsOn || OperatorKey is not { Length: > 0 } key) return (SaveLoadResultCode.FAILED, null);
        var (result, container) = await network.DoLoadData(userId, key);
        return Open(result, container, userData.CloudCopy);
    }

    /// <param name="copy">What this account holds once the backup is restored.</param>
    (int, CloudSave?) Open(int result, byte[] container, CloudCopy copy)
    {
        if (result != SaveLoadResultCode.SUCCESS) return (result, null);
        try
        {
            var (backup, summary) = BackupContainer.Unpack(container);
            userData.CheckBackup(backup);
            return (result, new(userData.WithOwnAccount(backup, platform.IsAuthenticated(), copy), summary));
        }
        catch (InvalidDataException problem)
        {
            Game.Log.SayOnce($"The backup on the server cannot be restored: {problem.Message}");
            return (SaveLoadResultCode.EXCEPTION, null);
        }
    }
}
