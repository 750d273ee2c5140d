using Qel.Analytics;
using Qel.Data;
using Qel.Rewards;

namespace Qel.Beanstalk;

/// <summary>What beans buy: each item once in a run.</summary>
sealed class BeanShop : Component
{
    [Inject] readonly UserData userData = null!;
    [Inject] readonly BeanstalkShopConfig config = null!;
    [Inject] readonly BeanstalkReports reports = null!;
    [Inject] readonly RewardGranter granter = null!;

    public List<BeanstalkShopItemData> Items => userData.BeanstalkShopItemDatas;

    public BeanstalkShopItemConfigData RowOf(BeanstalkShopItemData item) => config.GetConfigData(item.ItemId, userData.BeanstalkCorrelateMapId);
    public bool CanBuy(BeanstalkShopItemData item) => !item.HasPurchase && RowOf(item).Price <= userData.BeansOf(RowOf(item).BeanstalkFruitType);

    /// <summary>Whether the player's beans are worth anything more to him.</summary>
    public bool CanBuyAny
    {
        get
        {
            foreach (var item in Items)
                if (CanBuy(item)) return true;
            return false;
        }
    }

    /// <summary>The player can pay for it, and has never seen it so.</summary>
    public bool HasNoti(BeanstalkShopItemData item) => CanBuy(item) && !$"{userData.BeanstalkSeenItems};".Contains($";{item.ItemId};");

    public void MarkSeen()
    {
        foreach (var item in Items.FindAll(HasNoti)) userData.BeanstalkSeenItems += $";{item.ItemId}";
    }

    /// <summary>False if the beans are gone by now, or the item is of an earlier run.</summary>
    public bool Buy(BeanstalkShopItemData item)
    {
        if (!Items.Contains(item) || !CanBuy(item)) return false;
        var row = RowOf(item);
        item.HasPurchase = true;
        userData.SaveBeanstalkShopData();
        userData.ChangeBeans(row.BeanstalkFruitType, -row.Price);
        granter.Grant(row.Reward, BeanHarvest.Source);
        userData.SaveNow();
        reports.RewardExchange(item.ItemId);
        reports.FruitChange(row.BeanstalkFruitType, -row.Price, BeanstalkChangeSource.ExchangeReward);
        return true;
    }
}
