using Qel.Shop;

namespace Qel.DevTools;

/// <summary>How it gets past ads and the store.</summary>
partial class Hand
{
    public bool HasWatchedAd { get; private set; }

    /// <summary>Presses a button that pays for an ad, and watches the ad if one comes.</summary>
    public void PressForAd(string idOrText, Func<bool> until)
    {
        Press(idOrText, until: () => Front is FakeRewardedAds || until());
        if (Front is FakeRewardedAds ad) SitOut(ad);
        Expect($"The ad for \"{idOrText}\"", until);
    }

    public void SitOut(FakeRewardedAds ad)
    {
        WaitUntil(() => ad.HasClosed || ad.FindShown(PopupView.CloseId) != null, FakeRewardedAds.TotalDuration);
        Close(ad);
        HasWatchedAd = true;
    }

    /// <summary>Presses a price, and says yes to the store.</summary>
    public void Buy(string idOrText, Func<bool> until)
    {
        Open<PretendStoreView>(idOrText);
        Press(PretendStoreView.BuyId, until);
    }
}
