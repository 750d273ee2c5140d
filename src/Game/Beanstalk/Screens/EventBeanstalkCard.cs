using Qel.Data;
using Qel.Events;

namespace Qel.Beanstalk;

/// <summary>The beanstalk in the list of events: while it stands, shortly before it grows again, and before the player may climb it.</summary>
sealed class EventBeanstalkCard(BeanstalkEventManager events, BeanstalkTreeConfig config, BeanstalkTree tree, ViewManager views) : EventEntry
{
    static readonly EventSkin skin = new(
        "Beanstalk", "beanstalk", "bean", "Earn Beans", "Somebody dropped a bean. It has not stopped since.", "ribbon_green", Theme.Well);

    public override string Name => GameDefine.BEANSTALK_NAME;
    public override EventSkin Skin => skin;
    public override bool IsLocal => true;
    public override bool IsShown => events.IsActivated || (events.IsUnlocked
        ? events.RemainingTimeUntilActive.TotalMinutes < config.RemainingTimeThreshold
        : events.HasReached(config.FirstShowMap, config.FirstShowLevel));
    public override bool IsLaunchable => events.IsActivated;
    public override TimeSpan Time => events.IsActivated ? events.RemainingTime : events.IsUnlocked ? events.RemainingTimeUntilActive : TimeSpan.MaxValue;
    public override EventErrand? Errand => events.IsActivated ? WorkPreview.Of(tree) : null;
    public override string Tag => events switch
    {
        { IsActivated: true } => $"Closed in {Green(Utility.TimeToString(Time))}",
        { IsUnlocked: true } => $"Opened in {Green(Utility.TimeToString(Time))}",
        _ => $"Unlocked at {Green($"{config.UnlockMap}-{config.UnlockLevel}")}",
    };

    public override string? Press()
    {
        if (!events.IsActivated) return events.IsUnlocked ? "Event is not started" : "Not enough level";
        views.Get<PopupBeanstalkShopView>().Show();
        return null;
    }
}
