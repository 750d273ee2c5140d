namespace Qel.Ui;

/// <summary>
/// The buttons of the HUD, in the order in which they stand: first those of the left side, then those of the right.
/// A new feature adds none, but stands behind one of them: <c>HudRank.Booster.Then("Bell")</c>.
/// </summary>
enum HudRank
{
    // Left: the ways back, what there is to do, and events.
    ExitEvent, ExitMap, BackToMainGame,
    Orders, TradingDock, KelvraPass, DailyTask,
    CaravanEvent, EventMiner, MinerEvent, LeaderBoard, EventList, EventBeanstalk, BeanstalkSupply, BeanstalkBox,
    MarketFest, Booster, MinerDoubleSpeed,

    // Right: what stays comes before the offers, so that it keeps its place when they come and go.
    Shop, Elder, Pantheon, ProductionChain, WorldMap, PvE, Profile, Settings,
    StarterPack, CaravanStarterPack, MinerStarterPack, DailyOffers, MinerDailyOffers,
    GoldVault, FiestaVault, TreasureTrail, VipCard, NoAds,
    BeanstalkPig, BeanstalkDoubleSpeed, BeanstalkDoubleReward,
}

/// <summary>Where a button stands.</summary>
/// <param name="Rank">Its own, or that of the button behind which it stands.</param>
readonly record struct HudPlace(HudRank Rank, string Name, bool IsBehind)
{
    public static implicit operator HudPlace(HudRank rank) => new(rank, $"{rank}", IsBehind: false);

    /// <summary>The id by which tutorials and the bot find the button, such as "ShopButton".</summary>
    public string Id => $"{Name}Button";
    public bool IsBefore(HudPlace other) => (Rank, IsBehind).CompareTo((other.Rank, other.IsBehind)) <= 0;
}

static class HudRanks
{
    extension(HudRank rank)
    {
        public bool IsLeft => rank < HudRank.Shop;

        /// <inheritdoc cref="HudPlace.Id"/>
        public string Id => ((HudPlace)rank).Id;

        /// <summary>The place behind this button, for a button that has no rank.</summary>
        public HudPlace Then(string name) => new(rank, name, IsBehind: true);
    }

    /// <summary>Puts a button in its place, whichever others are there already.</summary>
    public static void Add(this HUDView hud, HudPlace place, FeatureButton button)
    {
        var column = place.Rank.IsLeft ? hud.LeftButtons : hud.Right;
        button.Place = place;
        int before = column.Children.Count(other => other is FeatureButton known && known.Place.IsBefore(place));
        column.Children.Insert(before, button.WithId(place.Id));
    }
}
