using Qel.Account;
using Qel.App;
using Qel.Battle;
using Qel.Beanstalk;
using Qel.Data;
using Qel.Events;
using Qel.Features;
using Qel.Gacha;
using Qel.Miner;
using Qel.Orders;
using Qel.Production;
using Qel.Progression;
using Qel.Shop;
using Qel.Tutorials;
using Qel.Workers;

namespace Qel.Composition;

/// <summary>Which features each kind of map has. They are bound, wake, and hear of messages in the order of their list.</summary>
/// <param name="more">Further ones for every world, as tests and developers bring them.</param>
sealed class Maps(params IInstaller[] more)
{
    static readonly IInstaller[] mainWorld =
    [
        new ProductionInstaller(),
        new HotelInstaller(),
        new OrdersInstaller(),
        new ForgeInstaller(),
        new BarracksInstaller(),
        new WitchInstaller(),
        new WorkersInstaller(),
        new ShopInstaller(),
        new GachaInstaller(),
        new LevelsInstaller(),
        new WelcomeInstaller(),
        new WorldsInstaller(),
        new AwayInstaller(),
        new SeasonInstaller(),
        new QuestsInstaller(),
        new AccountInstaller(),
        new TradingDockInstaller(),
        new EventsInstaller(),
        new MarketFestInstaller(),
        new BeanstalkInstaller(),
        new ThiefInstaller(),
        new BattlesInstaller(),
        new TutorialsInstaller(),
    ];

    static readonly IInstaller[] caravan =
    [
        new ProductionInstaller(),
        new WitchInstaller(),
        new WorkersInstaller(),
        new ShopInstaller(),
        new GachaInstaller(),
        new LevelsInstaller(),
        new WelcomeInstaller(),
        new QuestsInstaller(),
        new AccountInstaller(),
        new EventsInstaller(),
        new CaravanInstaller(),
        new TutorialsInstaller(),
    ];

    static readonly IInstaller[] mine =
    [
        new ProductionInstaller(),
        new WorkersInstaller(hasBar: false),
        new ShopInstaller(),
        new GachaInstaller(),
        new LevelsInstaller(),
        new WelcomeInstaller(),
        new QuestsInstaller(),
        new AccountInstaller(),
        new EventsInstaller(),
        new MinerInstaller(),
        new TutorialsInstaller(),
    ];

    static readonly IInstaller[] battle = [new PvESceneInstaller(), new PveTutorialsInstaller()];

    public IEnumerable<IInstaller> Battle => battle;

    /// <summary>Each feature once.</summary>
    public IEnumerable<IInstaller> All => ((IInstaller[])[.. mainWorld, .. caravan, .. mine, .. battle]).DistinctBy(feature => feature.GetType()).Concat(more);

    public IEnumerable<IInstaller> Of(MapType kind) => (kind switch { MapType.Event => caravan, MapType.Miner => mine, _ => mainWorld }).Concat(more);

    /// <summary>Lays out a world with room for the sites of its features.</summary>
    public WorldLand LandOf(WorldConfigData world, Tables tables)
    {
        var sites = tables.Read<StageSitesConfig>(world.SceneName);
        var scenery = tables.Read<SceneryConfig>(world.SceneName);
        return WorldLand.Of(world.SceneName, sites, scenery, Of(world.MapType).OfType<ISiteKind>());
    }
}
