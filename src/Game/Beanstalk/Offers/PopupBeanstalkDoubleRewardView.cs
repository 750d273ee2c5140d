using Qel.Shop;

namespace Qel.Beanstalk;

/// <summary>Offers to double all rewards of the run, and lists what that would pay at once.</summary>
sealed class PopupBeanstalkDoubleRewardView() : PopupView("Double reward", "ribbon_gold"), IOfferOfRun
{
    [Inject] readonly BeanstalkEventManager events = null!;
    [Inject] readonly BeanHarvest harvest = null!;
    [Inject] readonly IAPManager iap = null!;
    [Inject] readonly IAPConfig catalogue = null!;
    [Inject] readonly SpriteUtil sprites = null!;
    readonly Flow rewards = new() { Gap = 18 };

    protected override void OnInit() => Hold(
        Ornaments.Poster(Row(12, Icon("bean_double", 200), Line("x2", Theme.Shout).CenteredVertically()), rays: 340),
        Note("Every leaf pays twice until the event ends.").Middle(),
        Column(12, Heading("And right now").Middle(), rewards).On(Theme.Inset, 18, 18),
        RunClock.Of(events),
        new IAPPurchaseButton(iap, catalogue.GetSKU(IAPPackageType.BeanstalkDoubleReward)!, Close).Wide(420).Centered());

    protected override void OnRefresh()
    {
        rewards.Children.Clear();
        foreach (var reward in harvest.GetBeanstalk_AllUnclaim_Double_Reward()) rewards.Children.Add(new RewardCell(sprites.GetReward(reward), 140));
    }
}
