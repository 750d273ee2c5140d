/*
 * Registers the shop's config tables and creates its parts in two scopes. InstallProject fills the
 * project's scope with purchases, ads, store and offer managers, which outlive a single world;
 * InstallBindings adds what shows them in one world. The project must come first, because
 * InstallBindings reads UserData from that scope and Stalls fetches the offer managers there by
 * type.
 */
using Qel.App;
using Qel.Data;
using Qel.Rewards;

namespace Qel.Shop;

/// <summary>Store, ads and offers. Store and ad network are pretend: real ones would take their place here.</summary>
sealed class ShopInstaller : IInstaller
{
    public IEnumerable<Type> Tables =>
    [
        typeof(IAPConfig),
        typeof(ShopConfig),
        typeof(ElixirPackConfig),
        typeof(EmergencySupplyConfig),
        typeof(InterstitialAdsConfig),
        typeof(DailyOffersConfig),
        typeof(GoldVaultConfig),
        typeof(FiestaVaultConfig),
        typeof(TreasureTrailConfig),
        typeof(MonkChestOfferConfig),
        typeof(VipCardConfig),
    ];

    public void InstallProject(SceneBuilder project)
    {
        var player = project.Bound<UserData>();
        project.Bind(new Purchases(player));
        project.Bind(new PocketMoney(player));
        project.Bind(new AdPart(player));
        project.Bind(new SupplyPart(player));
        // The inner Bind hands back its object, so one instance answers both to its own type and
        // to the interface. Two objects would each keep a state of their own.
        project.Bind<IAdNetwork>(project.Bind(new PretendAdNetwork()));
        var ads = project.Bind(new AdsManager());
        project.Bind<IRewardedAds>(ads);
        project.Bind<IAdConsent>(ads);
        project.Bind(new InterstitialAdsManager());
        project.Bind<IStore>(project.Bind(new PretendStore()));
        project.Bind(new IAPManager());
        project.Bind(new StarterPackManager());
        project.Bind(new CaravanStarterPackManager());
        project.Bind(new NoAdsOffer());
        project.Bind(new DrawnPacks(player));
        project.Bind(new DailyOffersManager());
        project.Bind(new GoldVaultManager());
        project.Bind(new FiestaVaultManager());
        project.Bind(new TreasureTrailManager());
        project.Bind(new CaravanTrailManager());
        project.Bind(new VipCardManager());
        project.Bind(new MonkChestOffer());
    }

    public void InstallBindings(SceneBuilder world)
    {
        var project = Game.Current.Lasting.Scope;
        world.Bind(new IAPEventListener());
        world.Bind(new AdBreaks());
        world.Bind(new Showcase());
        world.Bind(new SpecialOffers());
        world.Bind(new CurrencyPacks());
        world.Bind(new ShopButton());
        // Each manager that SetUp asks for must be bound in InstallProject, so a new offer has to
        // be entered in both places.
        new Stalls(world, project).SetUp();
        // Leaves the method, so a binding that the miner event needs too must stand above this
        // line.
        if (project.Get<UserData>().IsInMinerEvent) return; // the mine has supplies of its own
        world.Bind(new EmergencySupplyManager());
        world.Bind(new EmergencySupplyBox());
    }
}
