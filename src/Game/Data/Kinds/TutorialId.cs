namespace Qel.Data;

/// <summary>The tutorials. The numbers stand in saved texts.</summary>
enum TutorialId
{
    None, IntroduceGame, IntroduceOrder, UpgradeOrder, OpenChest, IntroduceTradingDock, IntroduceBlacksmithAndGarrison,
    IntroducePvE, UnlockElderForest, NextMap, IntroduceBeanstalk, Pantheon, Miner, EventList,
}
