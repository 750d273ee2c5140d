using Qel.Locks;
using Qel.Progression;
using Qel.Shop;

namespace Qel.Beanstalk;

/// <summary>Brings up the beanstalk's offers, each once while the game runs, and shows what was bought, and what is left behind.</summary>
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
        startup.AddBehind(StartupPopup.CaravanLeaderboardReward, () =>
        {
            OfferLastLeaves();
            if (events is { IsHeldUp: true, IsShopPutOff: false }) views.Enqueue(views.Get<PopupBeanstalkShopView>());
        });
        events.OnEventActivated.Subscribe(_ => MarkStale()).UntilDestroyed(this);
    }

    protected override void Refresh()
    {
        if (events.IsActivated) CallOffFarewell();
        else if (startup.IsSetupComplete) OfferLastLeaves();
    }

    /// <summary>Shows what is still on the leaves of a beanstalk that is gone. The next one waits until the player has taken it.</summary>
    void OfferLastLeaves()
    {
        if (farewell != null || events.IsActivated || harvest.Leftovers is not { Length: > 0 } rewards) return;
        var popup = views.Add(new PopupRewardListView("Beanstalk", "It is gone. This was still on its leaves."));
        views.Enqueue(farewell = popup.Offer(rewards, () =>
        {
            farewell = null;
            events.PickLastLeaves();
        }));
    }

    /// <summary>The run goes on, since only a wrong clock had ended it.</summary>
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
