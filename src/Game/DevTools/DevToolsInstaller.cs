using Qel.App;

namespace Qel.DevTools;

/// <summary>What only developers get to see.</summary>
sealed class DevToolsInstaller : IInstaller
{
    public void InstallBindings(SceneBuilder world) => world.Bind(new DevKeys());
}
