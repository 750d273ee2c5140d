using Art.Worlds;
using Qel.Analytics;
using Qel.App;
using Qel.Data;
using Qel.Production;

namespace Qel.Composition;

/// <summary>Binds what one world owns, anew whenever it is entered: its tables, the frame that every world has, and the features of its kind of map.</summary>
static class SceneInstaller
{
    const float FirstZoom = 21;
    /// <summary>How far the camera may look out to sea in the east, where the boats lie.</summary>
    const float Roadstead = 8;

    public static void InstallBindings(SceneBuilder world, WorldConfigData config, WorldLand land)
    {
        var project = Game.Current.Lasting.Scope;
        var tables = project.Get<Tables>();
        WorldConfigInstaller.InstallBindings(world, tables, config.SceneName);
        InstallLand(world, land, tables.Read<StageSitesConfig>(config.SceneName), tables.Read<SceneryConfig>(config.SceneName));
        world.Bind(new StartupPopups());
        world.Bind(new StartGameTimeline());
        world.BindLazily<SpriteUtil>();
        world.Bind(new ResourcesBar(ResourcesBar.UsualPurses));
        world.BindLazily<FloatingTextEffectManager>();
        world.BindLazily<WorldUIManager>();
        world.Bind(new XpManager());
        world.Bind(new LevelPlayingTimeManager());
        foreach (var feature in project.Get<Maps>().Of(config.MapType)) feature.InstallBindings(world);
    }

    static void InstallLand(SceneBuilder world, WorldLand layout, StageSitesConfig sites, SceneryConfig scenery)
    {
        var player = Game.Current.Lasting.Scope.Get<UserData>();
        var land = world.Bind(layout).Land;
        var heart = WorldLand.HeartOf(sites, player.IsUnlocked) with { Y = Island.Meadow };
        WorldFrame.AddTo(world, land, new(heart, land.Bounds.Shrink(new(0, 0, -Roadstead, 0)), FirstZoom));
        world.Bind(new WalkGround(WalkMap.Of(land)));
        var stages = world.Bind(new StageManager());
        var surroundings = new Surroundings(land, sites, scenery, LevelOf);
        world.Add(new("Surroundings") { Components = { surroundings } });
        world.Add(new("Decorations") { Components = { new JuicyManager(land, surroundings) } });
        world.Add(new("Seaside") { Components = { new Seaside() } });

        int LevelOf(StageType stage) =>
            !player.IsUnlocked(stage) || stages.Covered.Contains(stage) ? 0 : player.StagesLevel.GetValueOrDefault(stage, 1);
    }
}
