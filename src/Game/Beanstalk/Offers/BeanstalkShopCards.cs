using Qel.Data;
using Qel.Shop;

namespace Qel.Beanstalk;

/// <summary>The pig and the double reward in the game's shop, while the player is on the tree. Double speed has no card: it is not on sale.</summary>
sealed class BeanstalkShopCards : Component
{
    const int MostCells = 4;
    [Inject] readonly UserData userData = null!;
    [Inject] readonly SpecialOffers offers = null!;
    [Inject] readonly Showcase showcase = null!;
    [Inject] readonly IAPConfig catalogue = null!;
    [Inject] readonly BeanstalkEventManager events = null!;
    [Inject] readonly BeanHarvest harvest = null!;
    [Inject] readonly BeanstalkVisit visit = null!;
    [Inject] readonly ViewManager views = null!;

    protected override void Wake()
    {
        offers.Add(() => visit.InEventBeanstalkView.Value && harvest.CanBreakPig, PiggyCard);
        offers.Add(() => visit.InEventBeanstalkView.Value && harvest.CanDoubleReward, DoubleRewardCard);
    }

    OfferCard PiggyCard() => Card<PopupBeanstalkPigView>(IAPPackageType.BeanstalkPiggyPack, "Piggy bank", "bean_piggy",
        "It found a bean for each one you picked.", [new(QuestRewardType.BeanstalkNormalFruit, (int)userData.BeanstalkMainData.Pig.Total)]);

    OfferCard DoubleRewardCard() => Card<PopupBeanstalkDoubleRewardView>(IAPPackageType.BeanstalkDoubleReward, "Double reward", "bean_double",
        "Every leaf pays twice, the picked ones too.", [.. harvest.GetBeanstalk_AllUnclaim_Double_Reward().Take(MostCells)]);

    OfferCard Card<TPopup>(IAPPackageType product, string title, string icon, string blurb, RewardData[] content) where TPopup : UIView, new()
    {
        var goods = Column(12, showcase.Cells(new(BeanHarvest.Source, content), OfferCard.CellSize), RunClock.Of(events));
        var price = showcase.PriceLeadingTo(catalogue.GetSKU(product)!, () => views.Get<TPopup>().Show());
        return new(title, icon, blurb, goods, price.WithId($"{product}"), box: Theme.Rare);
    }
}
