namespace Qel.Data;

/// <summary>Why the player has more or fewer cards of an elder.</summary>
enum TokenChangeSource
{
    Unknown, Gacha, Gem, NoAds, EventBeanstalk, Upgrade,
    CaravanPass, VipCard, EventMiner,
}
