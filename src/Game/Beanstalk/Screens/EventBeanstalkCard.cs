using Qel.Data;
using Qel.Events;

namespace Qel.Beanstalk;

/// <summary>The beanstalk in the list of events: while it stands, shortly before it grows again, and before the player may climb it.</summary>
sealed class EventBeanstalkCard : Component, IEventEntry
{
    static readonly EventSkin skin = new(
        "Beanstalk", "beanstalk", "bean", "Earn Beans", "Orcs on leaves. Beans for the shop.", "ribbon_green", Theme.Well);
    [Inject] readonly EventList list = null!;
    [Inject] readonly BeanstalkEventManager events = null!;
    [Inject] readonly BeanstalkTreeConfig config = null!;
    [Inject] readonly BeanstalkTree tree = null!;
    [Inject] readonly ViewManager views = null!;

    public string Name => GameDefine.BEANSTALK_NAME;
    public EventSkin Skin => skin;
    public bool IsLocal => true;
    public bool IsShown => events.IsActivated || (events.IsUnlocked
        ? !events.HasLastChance && events.RemainingTimeUntilActive.TotalMinutes < config.RemainingTimeThreshold
        : events.HasReached(config.FirstShowMap, config.FirstShowLevel));
    public bool IsLaunchable => events.IsActivated;
    public TimeSpan Time => events.IsActivated ? events.RemainingTime : events.IsUnlocked ? events.RemainingTimeUntilActive : TimeSpan.MaxValue;
    public EventErrand? Errand => events.IsActivated ? WorkPreview.Of(tree) : null;
    public string Tag => events switch
    {
        { IsActivated: true } => $"Closed in {IEventEntry.Green(Utility.TimeToString(Time))}",
        { IsUnlocked: true } => $"Opened in {IEventEntry.Green(Utility.TimeToString(Time))}",
        _ => $"Unlocked at {IEventEntry.Green($"{config.UnlockMap}-{config.UnlockLevel}")}",
    };

    protected override void Wake() => list.Add(this);

    public string? Press()
    {
        if (!events.IsActivated) return events.IsUnlocked ? "Event is not started" : "Not enough level";
        views.Get<PopupBeanstalkShopView>().Show();
        return null;
    }
}
