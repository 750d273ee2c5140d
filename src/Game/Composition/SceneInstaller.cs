using Art.Worlds;
using Qel.Analytics;
using Qel.App;
using Qel.Data;
using Qel.DevTools;
using Qel.Orders;
using Qel.Production;
using Qel.Progression;
using Qel.Workers;

namespace Qel.Composition;

/// <summary>Binds what one world owns, anew whenever a world is entered. It is filled and wakes in this order.</summary>
static class SceneInstaller
{
    /// <param name="scene">The world's scene, as <see cref="WorldConfig"/> calls it.</param>
    /// <param name="prepared">Where it lies, if somebody has worked that out already.</param>
    public static void InstallBindings(SceneBuilder world, Tables tables, string scene, WorldLand? prepared = null)
    {
        Func<StageType, bool> isOpen = Game.Current.Scope.Get<UserData>().IsUnlocked;
        var scenery = tables.Read<SceneryConfig>(scene);
        var sites = tables.Read<StageSitesConfig>(scene);
        var (land, restPlaces) = prepared ?? WorldLand.Of(scene, sites, scenery);
        WorldFrame.AddTo(world, land, new(WorldLand.HeartOf(sites, isOpen) with { Y = Island.Meadow }, land.Bounds, size: 21));
        var stages = new StageManager();
        world.Add(new("Surroundings") { Components = { new Surroundings(land, sites, scenery, stage => isOpen(stage) && !stages.Covered.Contains(stage)) } });
        world.Add(new("Trees") { Components = { new JuicyManager(land) } });
        world.Add(new("Seaside") { Components = { new Seaside() } });
        world.Bind(new StartupPopups());
        world.Bind(new StartGameTimeline());
        world.BindLazily<SpriteUtil>();
        world.Bind(new ResourcesBar(ResourcesBar.UsualPurses));
        world.BindLazily<FloatingTextEffectManager>();
        world.BindLazily<WorldUIManager>();
        world.Bind(new QuestManager());
        world.Bind(new XpManager());
        world.Bind(new LevelPlayingTimeManager());
        world.Bind(new WalkGround(WalkMap.Of(land)));
        world.Bind(new ExpansionBuilder());
        world.Bind(new SiteBuilder(restPlaces));
        world.Bind(new WellBuilder());
        world.Bind(new HotelBuilder());
        world.Bind(new OrderManager());
        world.Bind(stages);
        world.Bind(new LevelUps());
        world.Bind(new WorkerManager());
        world.Bind(new ResourceAreaManager());
        world.Bind(new MergeShow());
        world.Bind(new Merging());
        world.Bind(new WorkerDrag());
        world.Bind(new HeldLook());
        world.Bind(new ActionBar());
        world.Bind(new FirstSteps());
        world.BindLazily<ProductionChain>();
        world.Bind(new ProductionChainButton());
        world.Bind(new QuickInfos());
        world.Bind(new QuestGuide());
        world.Bind(new QuestPanel());
        world.Bind(new DevKeys());
    }
}
