using Art.Worlds;
using Qel.Production;
using Qel.Progression;
using Qel.Workers;

namespace Qel.App;

/// <summary>Binds what one world owns, anew whenever a world is entered. It is filled and wakes in this order.</summary>
static class SceneInstaller
{
    public static void InstallBindings(SceneBuilder world, Land land)
    {
        WorldFrame.AddTo(world, land);
        world.BindLazily<SpriteUtil>();
        world.Bind(new ResourcesBar());
        world.BindLazily<FloatingTextEffectManager>();
        world.Bind(new QuestManager());
        world.Bind(new WalkGround(WalkMap.Of(land.Island)));
        world.Bind(new SiteBuilder());
        world.Bind(new StageManager());
        world.Bind(new WorkerManager());
        world.Bind(new ResourceAreaManager());
    }
}
