using Qel.App;

namespace Qel.Events;

/// <summary>The caravan event, in both its forms.</summary>
sealed class CaravanInstaller : IInstaller
{
    public void InstallBindings(SceneBuilder world) => world.Bind(new CaravanMusic());
}
