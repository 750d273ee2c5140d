using Art.Battle;
using Qel.App;
using Qel.Data;

namespace Qel.Battle;

/// <summary>One trip: the island that it goes to, and who is in the boat.</summary>
/// <param name="WeaponLevel">The level of the weapon that a kind of warrior carries.</param>
sealed record Expedition(BattleConfigData Config, BattleIslandData Island, IReadOnlyList<WarriorData> Army, Func<WarriorType, int> WeaponLevel)
{
    public int Level => Config.Level;
    public Battlefield Field { get; } = Battlefields.Of(Config.Level, Island.Waves.Length);
    /// <summary>Seconds of the opening flight from the fort back to the beach.</summary>
    public float Flight { get; init; } = 4;

    public void InstallBindings(SceneBuilder scene)
    {
        scene.Bind(this);
        var world = scene.Bind(new BattleWorld(Game.Current.Lasting.Scope.Get<PveStatsConfig>(), Field.Length));
        scene.Bind(new PveLevelController(world, Island));
        WorldFrame.AddTo(scene, Field.Land);
    }
}
