using Qel.App;

namespace Qel.Features;

/// <summary>Thieves who come for full piles.</summary>
sealed class ThiefInstaller : IInstaller
{
    public IEnumerable<Type> WorldTables => [typeof(ThiefConfig)];

    public void InstallBindings(SceneBuilder world)
    {
        world.Bind(new ThiefManager());
        world.Bind(new HeistRewards());
        world.Bind(new HeistAlarm());
    }
}
