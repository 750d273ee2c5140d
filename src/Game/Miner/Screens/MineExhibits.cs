/*
 * Builds the gallery's exhibits of the mine: the shaft in several states, its stations, its popups
 * and its offers. Most go through Mine, which sets the player's level, binds one set of parts to
 * the stand, adds those that are components, and a moment later runs the scene's own action on the
 * desk. Digger is one of those components and fills the mine as it wakes, so the action finds
 * areas, orcs and ore in place. The offers and the event launch set up their stand without the
 * shaft.
 */
using Qel.Data;
using Qel.Events;
using Qel.Shop;
using Qel.Workers;

namespace Qel.Miner;

/// <summary>The mine in the gallery, with its real rules and a made-up player.</summary>
static class MineExhibits
{
    public static IEnumerable<Exhibit> Exhibits()
    {
        yield return Mine("Mine", "at first", areas: 0, _ => { });
        yield return Mine("Mine", "at work", areas: 2, _ => { });
        // Digger has already counted one piece as delivered, so the amount passed here is the
        // whole need and not the remainder.
        yield return Mine("Mine", "order ready", areas: 2, desk => desk.Mine.Order.DeliveryOrder(desk.Mine.Order.CurOrder.QuantityNeed));
        // The first product is skipped. The number of a product serves as the index of its stage,
        // and one more than that is opened, so product 2 opens three areas and looks at Stages[2],
        // the lowest open one.
        foreach (var ore in Enum.GetValues<MinerProduct>()[1..])
            yield return Mine("Mine", $"{ore}".ToLowerInvariant(), areas: (int)ore + 1, desk => LookAt(desk, desk.Mine.Stages[(int)ore]));
        yield return new("Event launch", "Miner", stand => stand.Layers.Views.Show(new PopupEventRewardView(Running(stand), () => { }, () => { })));
        yield return Station("gallery", StageType.EventMinerAmber);
        yield return Station("top level", StageType.EventMinerGold);
        yield return Station("still to be dug", StageType.EventMinerDiamond);
        yield return Station("lift", StageType.EventMinerElevator);
        yield return Station("warehouse", StageType.EventMinerWarehouse);
        yield return Mine("Mine offers", "double speed", areas: 3, desk => desk.Layers.Views.Show(new PopupMinerDoubleSpeedView()));
        yield return Offer<MinerDailyOffersManager, PopupMinerDailyOffersView>("daily offers", _ => { });
        yield return Offer<MinerStarterPackManager, PopupMinerStarterPackView>("starter pack", _ => { });
        yield return Offer<MinerStarterPackManager, PopupMinerStarterPackView>("last chance", mine => mine.StarterPackData.ExpiryTime = 0);
    }

    static MinerEvent Running(Stand stand)
    {
        var kind = new MinerEvent(stand.Player, Game.Current.Lasting.Scope);
        stand.Player.CurrentEventServerName = kind.Name;
        stand.Player.EventEndDate = Game.Current.Wall.Local.AddHours(30);
        stand.Player.MinerPoint = 140;
        return kind;
    }

    static Exhibit Station(string state, StageType type) =>
        Mine("Mine station", state, areas: 2, desk => desk.Tap(desk.Mine.StageOf(type)));

    /// <summary>
    /// The change comes between two ticks: the offer first runs at the raised level with its data
    /// as it stands, then again with the changed data. For "last chance" that is an expiry of 0,
    /// which lies before any present time.
    /// </summary>
    static Exhibit Offer<TOffer, TPopup>(string state, Action<MinerData> change) where TOffer : Offer, new() where TPopup : UIView, new() =>
        new("Mine offers", state, stand =>
        {
            OfferExhibits.Furnish(stand);
            var offer = OfferExhibits.Put<TOffer>(stand);
            OfferExhibits.Later(stand, () =>
            {
                stand.Player.MapData.Level = 6;
                offer.Tick();
                change(stand.Player.MinerData);
                offer.Tick();
                stand.Layers.Views.Get<TPopup>().Show();
            });
        });

    /// <summary>
    /// The limit is lifted before the jump, so that the offset of a deep area is not held back by
    /// it.
    /// </summary>
    static void LookAt(MineDesk desk, MinerStage area)
    {
        desk.View.Station.Show(area);
        desk.View.Scroll.Glide.Limit = float.MaxValue;
        desk.View.Scroll.Glide.GoTo(desk.View.OffsetOf(area), atOnce: true);
    }

    static Exhibit Mine(string name, string state, int areas, Action<MineDesk> show) => new(name, state, stand =>
    {
        var levels = new Tables().Read<UserLevelConfig>(GameDefine.MAP_MINER);
        var texts = new FloatingTextEffectManager(stand.Layers, stand.Camera, stand.Sprites);
        var desk = new MineDesk();
        stand.ShowPurses(levels);
        // No areas give level 1, two give level 7 and five give level 16. The experience is read
        // from the range of the same level, so that the two agree.
        stand.Player.MapData.Level = 1 + 3 * areas;
        stand.Player.MapData.Xp = levels.GetXpRange(1 + 3 * areas).X;
        stand.Player.IsUnlockedElder = true;
        SampleBar.AddTo(stand, elixir: 0, 0, 0, 0, 0, 0, 0);
        // All parts are bound before the first component is added, so an injected field can name a
        // part that stands later in the list. Digger comes after EventMinerManager, whose stages
        // and data it uses on waking.
        object[] parts =
        [
            texts, new CardDealer(stand.Player, texts), new MinerDoubleSpeed(), new EventMinerManager(), new MinerEmergencySupplyManager(),
            new EventMinerActionBar(), new EventMinerManagerMainView(), new Digger(areas), desk, new MinerDoubleSpeedButton(),
        ];
        foreach (object part in parts) stand.Bind(part);
        foreach (var component in parts.OfType<Component>()) stand.Add(component);
        OfferExhibits.Later(stand, () => show(desk), seconds: 0.1f);
    });

    /// <summary>Opens and staffs some areas: the last one in part.</summary>
    sealed class Digger(int areas) : Component
    {
        [Inject] readonly EventMinerManager mine = null!;
        [Inject] readonly UserData player = null!;

        protected override void Wake()
        {
            // Gives 10 for an untouched mine, 170 for two areas and 1010 for five.
            player.MinerCurrency = 10 + 40 * areas * areas;
            foreach (var area in mine.Stages[..areas])
            {
                area.Open();
                // Areas 1 and 3 get level 2 and the others level 3. This has to come before the
                // loop over the stopes, which takes only open ones.
                mine.Data.AreaDatas[area.Index].Level = area.Index is 1 or 3 ? 2 : 3;
            }
            // Stope 7 is passed over and so gets no orc even when open. The others vary by number:
            // stope 4 gets an orc of level 5, 1 piece of ore and a block at 0.4 of its time. Ore
            // stays within 0 to 4, and the block's time at 0, 0.4 or 0.8 of its maximum.
            foreach (var (number, stope) in mine.Stopes.Index().Where(entry => entry.Item.IsOpen && entry.Index != 7))
            {
                stope.AttachWorker(1 + number);
                stope.Storage.OreQuantity = (number + 2) % 5;
                stope.Block.TimeProcess = stope.Block.TimeProcessMax * (number % 3) * 0.4f;
            }
            if (areas == 0) return;
            mine.Data.WorkerItems[0] = areas;
            mine.Warehouse.BeginStorage.OreQuantity = 2;
            mine.Order.CurOrder.CurOrderDelivered = 1;
        }
    }
}
