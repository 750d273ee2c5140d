/*
 * Registers the config tables of this feature and binds its objects in two groups: those that hold
 * the player's state go to the project, those that act in a world go to the world. UserData must
 * be bound before InstallProject runs, because the player's parts take it in their constructors.
 */
using Qel.App;
using Qel.Data;

namespace Qel.Gacha;

/// <summary>Chests, elders and gods.</summary>
sealed class GachaInstaller : IInstaller
{
    public IEnumerable<Type> Tables =>
    [
        typeof(ChestConfig), typeof(GachaConfig), typeof(GachaLevelConfig), typeof(GachaFTUEConfig),
        typeof(ElderRarityConfig), typeof(ElderRaritySpriteConfig), typeof(PantheonConfig), typeof(InventoryItemConfig), typeof(GodConfig),
    ];

    public void InstallProject(SceneBuilder project)
    {
        var player = project.Bound<UserData>();
        // Its constructor also registers it with the player as the source of boons, so creating it
        // has an effect beyond the binding.
        project.Bind(new KnownGods(player));
        project.Bind(new GodCards(player));
        project.Bind(new CardPrices(player)); // before the pools, which count the cards that he has
        project.Bind(new CardPools(player)); // before the chests, whose level once came from here
        project.Bind(new Chests(player));
        project.Bind(new FreeChests(player));
        project.Bind(new WayToElders(player));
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
        world.Bind(new Temple());
    }
}
