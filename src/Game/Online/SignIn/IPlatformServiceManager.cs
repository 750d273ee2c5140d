namespace Qel.Online;

/// <summary>A way to prove who the player is.</summary>
interface IPlatformServiceManager
{
    /// <summary>The account that is on this machine, signed in or not; null if there is none.</summary>
    string? KnownAccount { get; }
    /// <summary>What shows the server that a request is the account's own. It must never be logged, shown or backed up.</summary>
    string? Secret { get; }

    /// <param name="callback">Told whether the player is signed in afterwards.</param>
    void SignIn(Action<bool> callback);
    void SignOut();
    bool IsAuthenticated();
    string GetUserID();
    string GetUserName();
}
