using Qel.App;
using Qel.Data;

namespace Qel.Gacha;

/// <summary>Chests, elders and gods.</summary>
sealed class GachaInstaller : IInstaller
{
    public IEnumerable<Type> Tables => [typeof(PantheonConfig), typeof(InventoryItemConfig), typeof(GodConfig)];

    public void InstallProject(SceneBuilder project)
    {
        project.Bind(new KnownGods(project.Bound<UserData>()));
        project.Bind(new GodCards(project.Bound<UserData>()));
        project.Bind(new GachaUtilities(Game.Current));
        project.Bind(new ChestRewards());
    }

    public void InstallBindings(SceneBuilder world)
    {
        world.Bind(new ChestCounter());
        world.Bind(new ChestPresenter());
        world.Bind(new ElderCouncil());
        world.Bind(new ElderAvatars());
        world.Bind(new ElderButton());
        world.Bind(new PantheonManager());
        world.Bind(new OrderBlessings());
        world.Bind(new GodInMap());
        world.Bind(new TempleButton());
    }
}
