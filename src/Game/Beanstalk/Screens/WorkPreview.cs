using Qel.Events;

namespace Qel.Beanstalk;

/// <summary>What the beanstalk's button and card tell of the branch that will be done first: its time and that it is worked on, in turn.</summary>
static class WorkPreview
{
    const int SwitchInterval = 5;

    public static EventErrand? Of(BeanstalkTree tree)
    {
        if (tree.NextToFinish is not { } next) return null;
        bool showsTime = Game.Current.InterfaceClock.Now % (2 * SwitchInterval) < SwitchInterval;
        return showsTime ? new("", next.WorkPercentage, TimeSpan.FromSeconds(tree.RemainingTime(next))) : new("Working", next.WorkPercentage);
    }
}
