using Qel.App;
using Qel.Data;

namespace Qel.Progression;

/// <summary>The way from island to island, and what they pay.</summary>
sealed class WorldsInstaller : IInstaller
{
    public void InstallProject(SceneBuilder project)
    {
        project.Bind(new WorldMapPart(project.Bound<UserData>()));
        project.Bind(new OldPromises(project.Bound<UserData>()));
        project.Bind(new WorldNews());
    }

    public void InstallBindings(SceneBuilder world)
    {
        world.Bind(new WorldMapUnlock());
        world.Bind(new WorldProgressManager());
        world.Bind(new Archipelago());
        world.Bind(new Rent());
        world.Bind(new WorldDesk());
        world.Bind(new WorldGreetings());
        world.Bind(new PromiseKeeper());
        world.Bind(new RebuildingHint());
        world.Bind(new WorldMapButton());
    }
}
