using Qel.App;

namespace Qel.Production;

/// <summary>Fields and workshops, and the parts of the map that lie under clouds.</summary>
sealed class ProductionInstaller : IInstaller
{
    public void InstallBindings(SceneBuilder world)
    {
        world.Bind(new ExpansionBuilder());
        world.Bind(new GoodsUnderWay());
        world.Bind(new StageDistances());
        world.Bind(new SiteBuilder(world.Bound<WorldLand>()));
        world.BindLazily<ProductionChain>();
        world.Bind(new ProductionChainButton());
        world.Bind(new QuickInfos());
    }
}

/// <summary>Beds for orcs that nobody needs now.</summary>
sealed class HotelInstaller : IInstaller
{
    public void InstallBindings(SceneBuilder world) => world.Bind(new HotelBuilder());
}
