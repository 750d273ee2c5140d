namespace Qel.Online;

/// <summary>The event that has triggered a backup.</summary>
enum LocationSave
{
    IAPPurchase, OpenChest, AdsCompleted, CaravanClaimed, KelvraPassClaimed, BeanStalkClaimed, UpgradeStage,
    NewWorkerLevel, StartSession, OrderCompleted, TutorialCompleted, UnlockStage, LevelUp,
}
