/*
 * Turns each configured island into an exhibit that plays its battle without a player. OnStand
 * makes up the army, and its Build has Stage bind the services and add the components of the fight
 * to the stand. Among these is Coxswain, which waits for the battle to be Ready and then deploys
 * the army through the spawner, wave after wave.
 */
using Art.Battle;
using Qel.Data;

namespace Qel.Battle;

/// <summary>The real battle on each island, with a made-up army that lands by itself.</summary>
static class Islands
{
    static readonly WarriorType[] mix =
        [WarriorType.Swordsman, WarriorType.Knight, WarriorType.Swordsman, WarriorType.Archer, WarriorType.Swordsman, WarriorType.Archer];

    static readonly BattleConfig config = new Tables().Read<BattleConfig>();

    public static IEnumerable<Exhibit> Exhibits() => config.Collection.Select(row => OnStand("Battle island", $"{row.Level:00}", row.Level));

    /// <param name="more">Gets the services of the battle.</param>
    public static Exhibit OnStand(string name, string state, int level, Action<Stand, object[]>? more = null)
    {
        var island = config.Islands[level];
        WarriorData[] army = [.. Enumerable.Range(0, island.ArmySize).Select(i => new WarriorData(i, KindOf(i), island.ArmyLevel))];
        return new(name, state, Build, () => Battlefields.Of(level, island.Waves.Length).Land);

        void Build(Stand stand)
        {
            // With no seconds of flight, the opening does not linger on its way to the beach.
            // Every weapon is of level 1.
            object[] services = Stage(stand, new(config.GetBattleConfig(level), island, army, _ => 1) { Flight = 0 });
            more?.Invoke(stand, services);
        }

        // The mix repeats every six warriors, but number 10, which would be a Swordsman (10 % 6 =
        // 4), is the one Catapult. An army of ten or fewer has none.
        static WarriorType KindOf(int number) => number == 10 ? WarriorType.Catapult : mix[number % mix.Length];
    }

    static object[] Stage(Stand stand, Expedition expedition)
    {
        var world = new BattleWorld(Game.Current.Scope.Get<PveStatsConfig>(), expedition.Field.Length);
        var battle = new SceneBuilder();
        PvESceneInstaller.BindFight(battle);
        Component[] parts = [.. battle.Components, new Coxswain()];
        object[] services = [expedition, world, new PveLevelController(world, expedition.Island), stand.Camera, new BattleSelectionManager()];
        // Everything is bound before the first component is added, because the components inject
        // one another as well as the services.
        foreach (object service in services.Concat(parts).Append(new WorldUIManager(stand.Layers.Effects, stand.Camera))) stand.Bind(service);
        foreach (var part in parts) stand.Add(part);
        return [.. services, .. parts];
    }

    /// <summary>Lands everybody, after a look at the defenders.</summary>
    sealed class Coxswain : Component
    {
        static readonly WarriorType[] order = [WarriorType.Swordsman, WarriorType.Knight, WarriorType.Archer, WarriorType.Catapult];
        [Inject] readonly BattleManager battle = null!;
        [Inject] readonly UnitSpawner spawner = null!;

        /// <summary>
        /// Ready comes back with each new wave, so whoever is still in the boat is landed then.
        /// </summary>
        protected override void Start() => battle.Phase.Where(phase => phase == BattlePhase.Ready).Subscribe(_ => Run(Land())).UntilDestroyed(this);

        IEnumerator<Wait> Land()
        {
            yield return Wait.Seconds(1.5f);
            spawner.OnSelectUnit(order[0]);
            yield return Wait.Seconds(1.5f);
            // When the battle stops taking orders, the loops run out for all kinds left, and this
            // landing ends.
            foreach (var kind in order)
                while (battle.TakesOrders && spawner.GetRemainingSpawnableUnit(kind) > 0)
                {
                    // Spreads the landings over x from -5 to 5: 0, 1, 2 and 3 waiting give -5, 0,
                    // 5 and -1. As 5 and 11 share no factor, eleven counts in a row give eleven
                    // different places.
                    spawner.Deploy(kind, battle.LevelController.CurrentDeployZone.Middle + new Vector3(spawner.Waiting * 5 % 11 - 5, 0, 0));
                    yield return Wait.Seconds(UnitSpawner.SpawnInterval);
                }
        }
    }
}
