using Qel.App;
using Qel.Rewards;

namespace Qel.Shop;

/// <summary>Store and ads. Both outlast the worlds, and both are pretend: real ones would take their place here.</summary>
sealed class ShopInstaller : IInstaller
{
    public void InstallProject(SceneBuilder project)
    {
        project.Bind<IAdNetwork>(project.Bind(new PretendAdNetwork()));
        project.Bind<IRewardedAds>(project.Bind(new AdsManager()));
        project.Bind<IStore>(project.Bind(new PretendStore()));
        project.Bind(new IAPManager());
    }

    public void InstallBindings(SceneBuilder world)
    {
        world.Bind(new IAPEventListener());
    }
}
