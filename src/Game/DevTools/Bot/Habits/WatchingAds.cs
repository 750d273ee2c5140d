using Qel.Shop;

namespace Qel.DevTools;

/// <summary>Sits out every ad that comes.</summary>
sealed class WatchingAds : Habit
{
    public override void Act()
    {
        if (Hand.HasWatchedAd) Bot.Note("first ad"); // also when another habit has asked for it
    }

    public override bool Answer(UIView view)
    {
        if (view is not FakeRewardedAds ad) return false;
        Hand.SitOut(ad);
        Act();
        return true;
    }
}
