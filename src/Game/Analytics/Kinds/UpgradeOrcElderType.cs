namespace Qel.Analytics;

/// <summary>Where the player was when an elder was upgraded.</summary>
enum UpgradeOrcElderType
{
    UpgradeByUI, UpgradeByWorld,
}
