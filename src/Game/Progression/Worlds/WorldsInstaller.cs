using Qel.App;

namespace Qel.Progression;

/// <summary>The way from island to island.</summary>
sealed class WorldsInstaller : IInstaller
{
    public void InstallBindings(SceneBuilder world) => world.Bind(new WorldMapUnlock());
}
