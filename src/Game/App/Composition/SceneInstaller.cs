using Art.Worlds;
using Qel.Progression;

namespace Qel.App;

/// <summary>Binds what one world owns, anew whenever a world is entered. It is filled and wakes in this order.</summary>
static class SceneInstaller
{
    public static void InstallBindings(SceneBuilder world, Landscape landscape)
    {
        WorldFrame.AddTo(world, landscape);
        world.BindLazily<FloatingTextEffectManager>();
        world.Bind(new QuestManager());
    }
}
