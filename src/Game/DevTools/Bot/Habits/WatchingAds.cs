using Qel.Shop;

namespace Qel.DevTools;

/// <summary>Sits out every ad that comes.</summary>
sealed class WatchingAds : Habit
{
    public override void Act() { }

    public override bool Answer(UIView view)
    {
        if (view is not FakeRewardedAds ad) return false;
        Hand.SitOut(ad);
        Bot.Note("first ad");
        return true;
    }
}
