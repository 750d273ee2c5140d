/*
 * Wires up the mine in two stages. InstallProject binds what outlives the map: the mine's part of
 * the user data, the event host and the two offer managers. InstallBindings fetches those from the
 * lasting scope and adds the mine at work, its views, buttons, goals and offer stalls. So the
 * event host must have woken before the map is built, or the event handed to the buttons would be
 * null.
 */
using Qel.App;
using Qel.Data;
using Qel.Events;
using Qel.Progression;
using Qel.Shop;

namespace Qel.Miner;

/// <summary>The mine. Its place in the rotation and its offers last as long as the game; all else is only there on its map.</summary>
sealed class MinerInstaller : IInstaller
{
    public IEnumerable<Type> Tables => [typeof(MinerConfig)];

    public void InstallProject(SceneBuilder project)
    {
        project.Bind(new MinerPart(project.Bound<UserData>()));
        project.Bind(new MinerEventHost());
        project.Bind(new MinerStarterPackManager());
        project.Bind(new MinerDailyOffersManager());
    }

    public void InstallBindings(SceneBuilder world)
    {
        var project = Game.Current.Lasting.Scope;
        var kind = project.Get<MinerEventHost>().Event;
        var mine = world.Bind(new EventMinerManager());
        var absence = world.Bind(new MinerOffline());
        world.Bind(new MinerDoubleSpeed());
        world.Bind(new MinerEmergencySupplyManager());
        world.Bind(new EventMinerActionBar());
        world.Bind(new EventMinerManagerMainView());
        world.Bind(new MineDesk());
        world.Bind(new MinerMusic());
        // Takes its handler from the absence bound above and the mine's Save as Stamped, so both
        // must be bound by then.
        world.Bind(new EventAbsence(absence.HandleOfflineReward, placement: null) { Source = "MinerOfflineReward", Stamped = mine.Save });
        world.Bind(new EventButton(HudRank.EventMiner, kind));
        world.Bind(new LeaderBoardButton(kind));
        world.Bind(new ExitMapButton(kind));
        world.Bind(new MinerDoubleSpeedButton());
        MinerGoals.AddTo(world.Bound<GoalKinds>(), mine);
        world.Bound<Welcome>().Gifts = [(CurrencyType.MinerCurrency, project.Get<MinerConfig>().CashInit)];

        var pack = project.Get<MinerStarterPackManager>();
        var starter = new OfferStall<PopupMinerStarterPackView>(pack, StartupPopup.MinerStarterPack)
        {
            Card = stall => PopupMinerStarterPackView.ShopCard(pack, stall),
        };
        var daily = new OfferStall<PopupMinerDailyOffersView>(project.Get<MinerDailyOffersManager>(), StartupPopup.DailyOffers);
        SetUp(starter, new(starter, HudRank.MinerStarterPack, MinerStarterPackManager.Icon, "Starter"));
        SetUp(daily, new(daily, HudRank.MinerDailyOffers, "daily_offers", "Offers"));

        // Puts a stall and its button on one new object, named after the type of the offer, such
        // as MinerDailyOffersManager.
        void SetUp(OfferStall stall, OfferButton button) => world.Add(new(stall.Offer.GetType().Name) { Components = { stall, button } });
    }
}
