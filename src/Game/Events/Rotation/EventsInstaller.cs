using Qel.App;
using Qel.Data;

namespace Qel.Events;

/// <summary>What all timed events share. In a map's list it stands before the events themselves.</summary>
sealed class EventsInstaller : IInstaller
{
    public IEnumerable<Type> Tables => [typeof(EventServerConfig)];

    public void InstallProject(SceneBuilder project)
    {
        var player = project.Bound<UserData>();
        project.Bind(new Rivals(player));
        project.Bind(new LastVisit(player));
        project.Bind(new KnownEvents(player));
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
