using Qel.App;

namespace Qel.Progression;

/// <summary>The celebration of new levels.</summary>
sealed class LevelsInstaller : IInstaller
{
    public void InstallBindings(SceneBuilder world) => world.Bind(new LevelUps());
}
