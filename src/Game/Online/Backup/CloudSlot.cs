using Engine.Files;
using Protocol;
using Qel.Data;

namespace Qel.Online;

/// <summary>Why nobody can tell whether a game goes on from the backup on the server.</summary>
enum Rift
{
    /// <summary>The game is from a version that did not remember its backup.</summary>
    Update,
    /// <summary>A part of the game was lost here, and the backup may still have it.</summary>
    Damage,
    /// <summary>Another backup lies there than the one this game made.</summary>
    OtherMachine,
}

/// <summary>
/// The room for one backup that an account has on the server. This game replaces only the backup with which it goes on, so two machines with
/// one account cannot wipe out each other. Fingerprints tell backups apart.
/// </summary>
sealed class CloudSlot : Component
{
    const string NoBackup = "none";
    /// <summary>How many of the last uploads may still land. There are seconds between them, so an older one is lost by now.</summary>
    const int MostUnderWay = 20;
    [Inject] readonly UserData userData = null!;
    [Inject] readonly NetworkManager network = null!;
    [Inject] readonly PlatformServiceManager platform = null!;
    /// <summary>The fingerprint of the backup that was last seen on the server.</summary>
    string seen = "";
    /// <summary>The backup with which this game went on, until another was found in its place.</summary>
    string? replaced;
    bool wasRefused;

    /// <summary>Whether another game lies there, and the player has not chosen between the two.</summary>
    public bool IsTaken => replaced != null && replaced == userData.CloudCopy.Held;

    public Rift Rift => userData.CloudCopy.Held switch { "" => Rift.Update, NoBackup => Rift.Damage, _ => Rift.OtherMachine };

    protected override void Wake() => Listen<FileTrouble>(Distrust);

    /// <summary>A game that has lost something goes on with no backup, since the one that is there may still have it.</summary>
    void Distrust(FileTrouble trouble)
    {
        if (trouble.Kind is FileTroubleKind.Damaged or FileTroubleKind.Lost)
            userData.CloudCopy = new() { Held = NoBackup, ArrivedAt = userData.CloudCopy.ArrivedAt };
    }

    /// <returns>A <see cref="SaveLoadResultCode"/>, and with SUCCESS the backup.</returns>
    public async Task<(int Result, byte[] Data)> Load()
    {
        if (platform.Secret is not { } secret) return (SaveLoadResultCode.FAILED, []);
        var answer = await network.DoLoadData(platform.GetUserID(), secret);
        if (answer.Result != SaveLoadResultCode.FAILED) seen = Fingerprint.Of(answer.Data);
        return answer;
    }

    /// <summary>Puts a later state of this game there.</summary>
    public async Task<bool> Update(byte[] backup)
    {
        bool isKnown = userData.CloudCopy is { Held: not "", Sent: "" };
        if (!isKnown && ((await Load()).Result == SaveLoadResultCode.FAILED || !GoesOnFrom(seen))) return false;
        return await Put(backup, userData.CloudCopy.Held);
    }

    /// <summary>Puts this game in the place of what was last seen there, for a player who has chosen so.</summary>
    /// <returns>Linked, MustChoose if something else is there by now, Refused or Unreachable.</returns>
    public async Task<LinkResult> Replace(byte[] backup)
    {
        string rejected = seen;
        if (await Put(backup, rejected)) return LinkResult.Linked;
        return seen != rejected ? LinkResult.MustChoose : wasRefused ? LinkResult.Refused : LinkResult.Unreachable;
    }

    public async Task<bool> Clear() => platform.Secret is { } secret
        && await network.DeleteData(platform.GetUserID(), secret) is SaveLoadResultCode.SUCCESS or SaveLoadResultCode.EMPTY
        && GoesOnFrom(Fingerprint.OfNothing);

    async Task<bool> Put(byte[] backup, string follows)
    {
        string sent = Fingerprint.Of(backup);
        wasRefused = false;
        if (platform.Secret is not { } secret) return false;
        if (sent == follows && sent == userData.CloudCopy.Held) return true;
        userData.CloudCopy = userData.CloudCopy with { Sent = sent, SentLately = [sent, .. userData.CloudCopy.SentLately.Take(MostUnderWay - 1)] };
        await SaveForGood();
        (bool isKept, string held, wasRefused) = await network.DoBackupData(platform.GetUserID(), secret, backup, follows);
        if (held != "") return GoesOnFrom(held) && await Put(backup, held);
        if (isKept) userData.CloudCopy = new() { Held = sent, ArrivedAt = Game.Wall.Utc };
        return isKept;
    }

    /// <summary>Whether this game continues what is there, so that nothing is lost when it takes its place.</summary>
    bool GoesOnFrom(string held)
    {
        seen = held;
        var copy = userData.CloudCopy;
        bool isOwn = held == copy.Held || held == copy.Sent || copy.SentLately.Contains(held) || held == Fingerprint.OfNothing
            || copy.Held == "" && network.Line is { IsBuiltIn: true }; // nobody else gets there
        if (isOwn) userData.CloudCopy = copy with { Held = held, Sent = "" };
        else replaced = copy.Held;
        return isOwn;
    }

    /// <summary>Saves, and returns when all is on the disk: even after a kill, the game must recognise what it has sent.</summary>
    Task SaveForGood()
    {
        Game.Saves.SaveAll();
        return Game.InBackground(() =>
        {
            Game.Files.Finish();
            return true;
        });
    }
}
