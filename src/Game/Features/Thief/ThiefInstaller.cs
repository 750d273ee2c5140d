using Qel.App;
using Qel.Data;

namespace Qel.Features;

/// <summary>Thieves who come for full piles.</summary>
sealed class ThiefInstaller : IInstaller
{
    public IEnumerable<Type> WorldTables => [typeof(ThiefConfig)];

    public void InstallProject(SceneBuilder project) => project.Bind(new LeftChests(project.Bound<UserData>()));

    public void InstallBindings(SceneBuilder world)
    {
        world.Bind(new ThiefManager());
        world.Bind(new HeistRewards());
        world.Bind(new HeistAlarm());
    }
}
