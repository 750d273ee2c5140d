using Qel.App;

namespace Qel.Features;

/// <summary>The witch and her camp, on maps that have the landmark BoosterCamp.</summary>
sealed class WitchInstaller : IInstaller
{
    public IEnumerable<Type> Tables => [typeof(BoostDataConfig)];

    public void InstallBindings(SceneBuilder world)
    {
        world.Bind(new BoosterArea());
        world.Bind(new BoosterCamp());
        world.Bind(new BoosterButton());
    }
}
