namespace Qel.Analytics;

/// <summary>Why the player has more or fewer fruits of the beanstalk.</summary>
enum BeanstalkChangeSource
{
    Collect, PiggyBank, ExchangeReward,
}
