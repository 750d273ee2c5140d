using Qel.Locks;
using Qel.Progression;
using Qel.Shop;

namespace Qel.Beanstalk;

/// <summary>Brings up the beanstalk's offers, each once while the game runs, and shows what was bought or left behind.</summary>
sealed class BeanstalkOffers : Component
{
    [Inject] readonly BeanstalkEventManager events = null!;
    [Inject] readonly BeanHarvest harvest = null!;
    [Inject] readonly BeanstalkVisit visit = null!;
    [Inject] readonly TutorialManager tutorials = null!;
    [Inject] readonly ViewManager views = null!;
    [Inject] readonly StartupPopups startup = null!;
    UIView? farewell;

    protected override void Wake()
    {
        visit.OnArrived.Subscribe(_ => Push()).UntilDestroyed(this);
        Listen<BeanstalkProductGranted>(ShowReceipt);
        Listen<BeanstalkLeftovers>(left => views.Enqueue(LastLeaves.Tell(left.Rewards)));
        startup.AddBehind(StartupPopup.CaravanLeaderboardReward, TakeLeave);
        events.OnEventActivated.Subscribe(_ => MarkStale()).UntilDestroyed(this);
    }

    PopupRewardListView LastLeaves => views.Add(new PopupRewardListView("Beanstalk", "It is gone. This was still on its leaves."));

    protected override void Refresh()
    {
        if (events.IsActivated) CallOffFarewell();
        else if (startup.IsSetupComplete) TakeLeave();
    }

    /// <summary>Shows what is still on the leaves of a beanstalk that is gone, and pays it when the player takes it.</summary>
    void TakeLeave()
    {
        if (farewell != null || events.IsActivated || harvest.Leftovers is not { Length: > 0 } rewards) return;
        views.Enqueue(farewell = LastLeaves.Offer(rewards, () =>
        {
            farewell = null;
            events.TakeLeave();
        }));
    }

    /// <summary>The run goes on, since only a wrong clock had ended it, or the next one has begun.</summary>
    void CallOffFarewell()
    {
        if (farewell == null) return;
        farewell.BlockExit = false;
        farewell.Close();
        views.RemoveFromViewQueue(farewell);
        farewell = null;
    }

    void Push()
    {
        if (tutorials.IsActive) return;
        bool doubles = harvest.CanDoubleReward && events.PushedOffers.Add(IAPPackageType.BeanstalkDoubleReward);
        var pig = harvest.CanBreakPig && events.PushedOffers.Add(IAPPackageType.BeanstalkPiggyPack) ? views.Get<PopupBeanstalkPigView>() : null;
        if (doubles) views.Show(views.Get<PopupBeanstalkDoubleRewardView>()).NextView = pig;
        else pig?.Show();
    }

    void ShowReceipt(BeanstalkProductGranted granted)
    {
        if (granted.Product == IAPPackageType.BeanstalkPiggyPack) views.Show(new PopupBeanstalkPigRewardView(granted.Paid[0].Amount));
        else if (granted.Product == IAPPackageType.BeanstalkDoubleReward) views.Show(new PopupBeanstalkPigRewardReceiveView(granted.Paid));
        else views.PopupConfirmationView.Show("SUCCESS", "Beanstalk Double Speed pack has been activated");
    }
}
