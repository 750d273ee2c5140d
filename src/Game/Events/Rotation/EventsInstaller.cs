using Qel.App;

namespace Qel.Events;

/// <summary>What all timed events share. In a map's list it stands before the events themselves.</summary>
sealed class EventsInstaller : IInstaller
{
    public void InstallProject(SceneBuilder project)
    {
        project.Bind(new EventServerManager());
        project.Bind(new EventLeaderboardManager());
    }

    public void InstallBindings(SceneBuilder world)
    {
        world.Bind(new EventScreens());
        world.Bind(new EventList());
        world.Bind(new EventListButton());
    }
}
