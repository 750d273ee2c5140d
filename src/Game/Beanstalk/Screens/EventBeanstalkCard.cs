using Qel.Data;
using Qel.Events;

namespace Qel.Beanstalk;

/// <summary>The beanstalk in the list of events: while it stands, shortly before it grows again, and before the player may climb it.</summary>
sealed class EventBeanstalkCard : Component
{
    static readonly EventSkin skin = new(
        "Beanstalk", "beanstalk", "bean", "Earn Beans", "Somebody dropped a bean. It has not stopped since.", "ribbon_green", Theme.Well);
    [Inject] readonly EventList list = null!;
    [Inject] readonly BeanstalkEventManager events = null!;
    [Inject] readonly BeanstalkTreeConfig config = null!;
    [Inject] readonly BeanstalkTree tree = null!;
    [Inject] readonly ViewManager views = null!;

    protected override void Wake() => list.Add(Facts);

    EventCardFacts? Facts()
    {
        if (events.IsActivated)
            return Card("Closed in", Utility.TimeToString(events.RemainingTime), events.RemainingTime, OpenShop) with { Errand = WorkPreview.Of(tree) };
        if (!events.IsUnlocked)
        {
            if (!events.HasReached(config.FirstShowMap, config.FirstShowLevel)) return null;
            return Card("Unlocked at", $"{config.UnlockMap}-{config.UnlockLevel}", TimeSpan.MaxValue, () => "Not enough level");
        }
        var wait = events.RemainingTimeUntilActive;
        return wait.TotalMinutes < config.RemainingTimeThreshold ? Card("Opened in", Utility.TimeToString(wait), wait, () => "Event is not started") : null;
    }

    EventCardFacts Card(string lead, string value, TimeSpan time, Func<string?> pressed) =>
        new(GameDefine.BEANSTALK_NAME, skin, $"{lead} {EventCardFacts.Green(value)}", events.IsActivated, time, pressed) { IsLocal = true };

    string? OpenShop()
    {
        views.Get<PopupBeanstalkShopView>().Show();
        return null;
    }
}
