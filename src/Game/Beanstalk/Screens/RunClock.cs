namespace Qel.Beanstalk;

/// <summary>The time that a run has left, on a chip.</summary>
static class RunClock
{
    public static Element Of(BeanstalkEventManager events, string lead = "")
    {
        var text = new ValueLabel(() => events.IsActivated ? events.RemainingTime.TotalSeconds : -1, Write, Theme.Number);
        return Row(9, Icon("clock", 42), text.CenteredVertically()).On(Theme.Chip with { Radius = 24 }, 18, 9).At(Align.Center, Align.Center);

        string Write(double left) => left < 0 ? "Event ended" : lead + Utility.TimeToString(TimeSpan.FromSeconds(left));
    }
}
