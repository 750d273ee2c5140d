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

    protected override void Wake()
    {
        visit.OnArrived.Subscribe(_ => Push()).UntilDestroyed(this);
        Listen<BeanstalkProductGranted>(ShowReceipt);
        Listen<BeanstalkLeftovers>(left =>
            views.Enqueue(views.Add(new PopupRewardListView("Beanstalk", "It is gone. This was still on its leaves.")).Tell(left.Rewards)));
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
