/*
 * Changes the player's fruit, piggy, purchase and time on the beanstalk by command. Some commands
 * call the player's or the event's own methods; those that write straight into the main data go
 * through Change, which saves it afterwards. SkipFloor instead pushes the work on the branches of
 * one floor forward.
 */
using Qel.Beanstalk;
using Qel.Data;

namespace Qel.DevTools;

static class BeanstalkCommands
{
    public static readonly Command[] All =
    [
        new("normalfruit", "Add Normal Fruit", (UserData player, float amount) => player.ChangeBeans(BeanstalkFruitType.Normal, amount)),
        new("polychromefruit", "Add Polychrome Fruit", (UserData player, float amount) => player.ChangeBeans(BeanstalkFruitType.Polychrome, amount)),
        new("piggynormalfruit", "Add Piggy Normal Fruit", (UserData player, float amount) => Change(player, data => data.Pig.NormalAmount += amount)),
        new("piggypolychromefruit", "Add Piggy Polychrome Fruit", (UserData player, float amount) =>
            Change(player, data => data.Pig.PolychromeAmount += amount)),
        new("beanstalkunbuy", "Unbuy beanstalk double reward", (UserData player) => Change(player, data => data.PurchasedDoubleReward = false)),
        new("resetBeanstalkBoost", "Reset beanstalk boost", (BeanstalkEventManager events) => events.CheatResetDoubleSpeed()),
        new("skipBeanstalk", "Skip Beanstalk Event Time", (UserData player, TimeSpan duration) => player.SkipBeanstalkEventTime(duration)),
        new("skipTreeFloor", "Skip tree floor time", SkipFloor),
    ];

    /// <summary>
    /// Edits made directly to the data must come through here, or nothing in these commands would
    /// save them.
    /// </summary>
    static void Change(UserData player, Action<BeanstalkMainData> change)
    {
        change(player.BeanstalkMainData);
        player.SaveBeanstalkMainData();
    }

    /// <param name="floor">Counted from 1.</param>
    static void SkipFloor(BeanstalkTree tree, int floor, int seconds)
    {
        // Floors count from 0 in the tree, so floor 1 finds branches with Floor 0. The list is
        // fixed before any progress changes.
        var working = tree.Branches.Where(branch => branch.Floor == floor - 1 && branch.IsWorking).ToList();
        if (working.Count == 0) throw new CommandException($"Nobody works on floor {floor}.");
        // Progress stops at the workload: 90 of 100, at speed 2 for 10 seconds, would be 110 and
        // becomes 100.
        foreach (var branch in working) branch.WorkProgress = Math.Clamp(branch.WorkProgress + tree.SpeedOn(branch) * seconds, 0, branch.Workload);
    }
}
