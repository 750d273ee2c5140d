using Qel.App;
using Qel.Data;
using Qel.Online;
using Qel.Rewards;

namespace Qel.Shop;

/// <summary>Delivers each purchase exactly once: what is paid is noted as pending, and leaves that list in the frame that grants it.</summary>
partial class IAPManager
{
    [Inject] readonly RewardGranter granter = null!;
    [Inject] readonly DataFlow dataFlow = null!;
    [Inject] readonly ITravel travel = null!;
    [Inject] readonly SaveLoadManager backups = null!;
    readonly List<Grant> grants = [];

    /// <summary>
    /// Says what all products grant whose id begins so, until the result is disposed. It may be called on any map and in a later session.
    /// A product that pays nothing by the catalogue stays pending until somebody has registered it.
    /// </summary>
    /// <param name="pay">Gets the id, changes the feature's state, and returns what is to be paid and shown, if anything.</param>
    /// <param name="map">Whose purse gets the goods. For an event's they wait until the player is on its map, and the run is not over.</param>
    public IDisposable Register(string prefix, Func<string, Goods?> pay, MapType map = MapType.Normal)
    {
        var grant = new Grant(prefix, pay, map);
        grants.Add(grant);
        return Disposable.Create(() => grants.Remove(grant));
    }

    /// <summary>Pays and shows what an offer gives without the store. The caller marks it as taken in the same frame.</summary>
    public void Give(Goods goods)
    {
        Pay(goods);
        Publish(new GoodsReceived(goods));
        userData.SaveNow();
    }

    protected override void Update(float seconds)
    {
        if (!dataFlow.IsMapDataReady || !travel.IsLoadingFinished) return;
        var pending = userData.PendingPurchase.Value;
        for (int i = 0; i < pending.Count; i++)
            if (TryDeliver(pending[i])) return;
    }

    bool TryDeliver(string sku)
    {
        if (catalogue.FindPack(sku) is not { } pack) return false;
        var grant = GrantOf(sku);
        if (grant == null && pack is { Gold: 0, Gem: 0, Elixir: 0 }) return false;
        if (grant is { Map: not MapType.Normal and var map })
        {
            bool isThere = map == userData.CurrentMapType;
            if (!isThere && processingProducts.Remove(sku)) OnPurchaseWaitsEvent.OnNext(default);
            if (!isThere || dataFlow.IsEventOverHere()) return false;
        }
        userData.PendingPurchase.Value.Remove(sku);
        userData.PendingPurchase.Save();
        ApplyPurchaseSuccess(pack, grant?.Pay(sku));
        userData.SaveNow();
        backups.TriggerBackupData(LocationSave.IAPPurchase);
        if (processingProducts.Remove(sku, out var caller)) caller.OnComplete?.Invoke();
        OnPurchaseSuccessEvent.OnNext(sku);
        return true;
    }

    Grant? GrantOf(string sku)
    {
        foreach (var grant in grants)
            if (sku.StartsWith(grant.Prefix, StringComparison.Ordinal)) return grant;
        return null;
    }

    void ApplyPurchaseSuccess(IAPConfig.Data pack, Goods? goods)
    {
        if (goods != null) Pay(goods);
        using (dataFlow.ForceRewardsTo(goods?.Map ?? MapType.Normal)) ConsumeIAPPack(pack);
        if (goods != null) Publish(new GoodsReceived(goods with { Rewards = [.. goods.Rewards, .. pack.Content] }));
    }

    /// <summary>Pays what the catalogue says of a product, and notes it as bought.</summary>
    void ConsumeIAPPack(IAPConfig.Data pack)
    {
        foreach (var reward in pack.Content) userData.ChangeResource(reward.Currency!.Value, reward.Amount, $"{pack.PackageType}");
        userData.HasPurchasedIAP = true;
        userData.CanShowInterstitialAds = false;
        userData.DaysWithoutPurchase = 0;
        userData.PurchasedProducts.Value.Add(pack.SKU);
        userData.PurchasedProducts.Save();
    }

    void Pay(Goods goods) => granter.Grant(goods.Rewards, goods.Source with { Map = goods.Map, ShowsChestsLater = true });

    sealed record Grant(string Prefix, Func<string, Goods?> Pay, MapType Map);
}
