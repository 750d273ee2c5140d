namespace Qel.Online;

/// <summary>After what a backup is asked for.</summary>
enum LocationSave
{
    IAPPurchase, OpenChest, AdsCompleted, CaravanClaimed, KelvraPassClaimed, BeanStalkClaimed, UpgradeStage,
    NewWorkerLevel, StartSession, OrderCompleted, TutorialCompleted, UnlockStage, LevelUp,
}
