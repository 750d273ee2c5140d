/*
 * Reads the player's data and the event clocks at the moment of each call and hands the numbers to
 * the LogManager, keeping nothing between calls. Callers therefore change the state first and
 * report afterwards, as BeanShop.Buy does with the beans. BeanstalkEventManager and
 * BeanstalkReports inject each other.
 */
using Qel.Analytics;
using Qel.Data;

namespace Qel.Beanstalk;

/// <summary>Fills in what all reports of the beanstalk tell: the minutes of the run, the highest floor and the number of the run.</summary>
sealed class BeanstalkReports : Component
{
    [Inject] readonly UserData userData = null!;
    [Inject] readonly LogManager log = null!;
    [Inject] readonly BeanstalkEventManager events = null!;

    /// <summary>
    /// Fractions are cut off, so 119 seconds give 1. Between two runs the same clock counts the
    /// rest, not the run.
    /// </summary>
    int Minutes => (int)events.ElapsedTime.TotalMinutes;
    /// <summary>
    /// A floor with one branch opened and one cleared does not count, so this can drop back, even
    /// to 0, as work is finished.
    /// </summary>
    int Floor => events.MaxFloorUnlocked;
    int Loop => userData.BeanstalkActivationCount;

    public void Show() => log.LogEventBeanstalkShow(Loop);
    public void Open() => log.LogEventBeanstalkOpen(Loop);
    public void Launch() => log.LogEventBeanstalkLaunch(Minutes, Loop);
    public void Exit(double secondsSpent) => log.LogEventBeanstalkExit(Minutes, (int)secondsSpent, Loop);
    public void LevelStart(Branch branch) => log.LogEventBeanstalkLevelStart(Minutes, branch.Floor, branch.WorkerLevel, branch.BranchIndex, Loop);
    public void LevelComplete(Branch branch) => log.LogEventBeanstalkLevelComplete(Minutes, branch.Floor, branch.WorkerLevel, branch.BranchIndex, Loop);
    public void Merge(int level, MergeType type) => log.LogEventBeanstalkMergeWorker(Minutes, level, Floor, type, Loop);
    public void DoubleSpeed() => log.LogEventBeanstalkDoubleSpeed(Minutes, Floor);
    public void RewardExchange(int itemId) => log.LogEventBeanstalkRewardExchange(Minutes, Floor, itemId, Loop);
    public void PigClaimed(int normal, int polychrome) => log.LogEventBeanstalkPiggyBank_Claim(Minutes, Floor, normal, polychrome, Loop);

    public void PigViewed()
    {
        var pig = userData.BeanstalkMainData.Pig;
        log.LogEventBeanstalkPiggyBank_View(Minutes, Floor, (int)pig.NormalAmount, (int)pig.PolychromeAmount, Loop);
    }

    /// <param name="change">What has just been added; below 0 for what was spent.</param>
    public void FruitChange(BeanstalkFruitType kind, int change, BeanstalkChangeSource source)
    {
        // The balance must already hold the change. With 100 beans and a price of 30, after is 70,
        // change is -30, and the balance before is worked out as 70 + 30 = 100.
        int after = (int)userData.BeansOf(kind);
        var type = change < 0 ? ResourceChangeType.SPEND : ResourceChangeType.EARN;
        log.LogEventBeanstalkFruitChange(Minutes, Floor, kind, after - change, after, Math.Abs(change), type, source, Loop);
    }
}
