using Qel.App;

namespace Qel.Miner;

/// <summary>The mine.</summary>
sealed class MinerInstaller : IInstaller
{
    public void InstallBindings(SceneBuilder world) => world.Bind(new MinerMusic());
}
