/*
 * Binds the record of unpaid levels to the project, over its UserData, and the celebrating
 * component to the world.
 */
using Qel.App;
using Qel.Data;

namespace Qel.Progression;

/// <summary>The celebration of new levels.</summary>
sealed class LevelsInstaller : IInstaller
{
    public void InstallProject(SceneBuilder project) => project.Bind(new UnclaimedLevels(project.Bound<UserData>()));

    public void InstallBindings(SceneBuilder world) => world.Bind(new LevelUps());
}
