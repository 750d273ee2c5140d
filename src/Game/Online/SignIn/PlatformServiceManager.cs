using Qel.Data;

namespace Qel.Online;

/// <summary>Owns the sign-in, and repeats it at the start for a player whose game belongs to the account on this machine.</summary>
sealed class PlatformServiceManager(IPlatformServiceManager service) : Component, IPlatformServiceManager
{
    [Inject] readonly UserData userData = null!;
    [Inject] readonly DataFlow dataFlow = null!;
    [Inject] readonly NetworkManager network = null!;
    [Inject] readonly SaveLoadManager backups = null!;

    public string? KnownAccount => service.KnownAccount;
    public string? Secret => service.Secret;

    public void SignIn(Action<bool> callback) => service.SignIn(callback);
    public void SignOut() => service.SignOut();
    public bool IsAuthenticated() => service.IsAuthenticated();
    public string GetUserID() => service.GetUserID();
    public string GetUserName() => service.GetUserName();

    protected override void Start() => Run(SignInAgain());

    IEnumerator<Wait> SignInAgain()
    {
        yield return Wait.Until(() => dataFlow.IsMapDataReady && network.Line != null);
        // With another key or another server, this game would overwrite a backup that the player has not seen.
        if (!userData.HASLOGIN || KnownAccount != userData.UserId || network.Line!.Address != userData.AccountServer) yield break;
        SignIn(_ => backups.TriggerBackupData(LocationSave.StartSession));
    }
}
