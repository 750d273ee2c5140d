using Qel.Data;
using Qel.Shop;

namespace Qel.Beanstalk;

/// <summary>One of the beanstalk's products has been granted.</summary>
/// <param name="Paid">What it has paid at once.</param>
readonly record struct BeanstalkProductGranted(IAPPackageType Product, RewardData[] Paid);

/// <summary>What the store sells for the beanstalk: the pig, the double reward, and double speed for a whole run.</summary>
sealed class BeanstalkProducts : Component
{
    [Inject] readonly IAPManager iap = null!;
    [Inject] readonly IAPConfig catalogue = null!;
    [Inject] readonly BeanHarvest harvest = null!;
    [Inject] readonly BeanstalkEventManager events = null!;
    readonly List<string> skus = [];

    /// <summary>Whether one of the products is being paid for.</summary>
    public bool AreUnderWay => skus.Exists(iap.IsUnderWay);

    protected override void Wake()
    {
        Sell(IAPPackageType.BeanstalkPiggyPack, () => [new(QuestRewardType.BeanstalkNormalFruit, harvest.PurchaseBeanstalkPig())]);
        Sell(IAPPackageType.BeanstalkDoubleReward, harvest.PurchaseBeanstalkDoubleReward);
        Sell(IAPPackageType.BeanstalkDoubleSpeedPack, () =>
        {
            events.PurchaseBeanstalkDoubleSpeed();
            return [];
        });
    }

    void Sell(IAPPackageType product, Func<RewardData[]> grant)
    {
        string sku = catalogue.GetSKU(product)!;
        skus.Add(sku);
        iap.Register(sku, _ =>
        {
            Publish(new BeanstalkProductGranted(product, grant()));
            return null;
        }).UntilDestroyed(this);
    }
}
