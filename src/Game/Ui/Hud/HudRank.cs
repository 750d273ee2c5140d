namespace Qel.Ui;

/// <summary>Every button of the HUD, in the order in which they stand: first those of the left side, then those of the right.</summary>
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

static class HudRanks
{
    extension(HudRank rank)
    {
        public bool IsLeft => rank < HudRank.Shop;

        /// <summary>Up there the world's features are out of reach.</summary>
        public bool ShowsOnBeanstalk => rank is HudRank.ExitEvent or HudRank.Shop
            or HudRank.EventBeanstalk or HudRank.BeanstalkSupply or HudRank.BeanstalkBox or >= HudRank.BeanstalkPig and <= HudRank.BeanstalkDoubleReward;

        /// <summary>The id by which tutorials and the bot find the button, such as "ShopButton".</summary>
        public string Id => $"{rank}Button";
    }

    /// <summary>Puts a button in its place, whichever others are there already.</summary>
    public static void Add(this HUDView hud, HudRank rank, FeatureButton button)
    {
        var column = rank.IsLeft ? hud.LeftButtons : hud.Right;
        button.Rank = rank;
        int place = column.Children.Count(other => other is FeatureButton before && before.Rank <= rank);
        column.Children.Insert(place, button.WithId(rank.Id));
    }
}
