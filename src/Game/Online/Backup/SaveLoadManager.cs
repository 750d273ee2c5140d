namespace Qel.Online;

/// <summary>Keeps a copy of the player's state on the game's server, for those who have signed in. As long as there is no server, nobody has.</summary>
sealed class SaveLoadManager
{
    public bool IsSignedIn => false;

    /// <summary>Asks for a backup soon. Without an account there is none.</summary>
    public void TriggerBackupData(LocationSave locationSave) { }
}

/// <summary>After what a backup is asked for.</summary>
enum LocationSave
{
    IAPPurchase, OpenChest, AdsCompleted, CaravanClaimed, KelvraPassClaimed, BeanStalkClaimed, UpgradeStage,
    NewWorkerLevel, StartSession, OrderCompleted, TutorialCompleted, UnlockStage, LevelUp,
}
