/*
 * Sets up the waves of an island and opens them in order. The controller builds every WaveData at
 * once, each a Stride further up the lane, and all their things stay disabled until ActivateWave
 * reaches them. Opening a wave also passes its trampoline and its figures on to the world.
 * ResurrectEnemies puts the things of the current wave back without moving on.
 */
using Art.Battle;

namespace Qel.Battle;

/// <summary>All that stands on an island, wave by wave. It opens one after the other.</summary>
sealed class PveLevelController(BattleWorld world, BattleIslandData island)
{
    public IReadOnlyList<WaveData> Waves { get; } = [.. island.Waves.Select((wave, number) => new WaveData(world, wave, number * Lane.Stride))];
    public int TotalWaves => Waves.Count;
    /// <summary>-1 until the first one is opened.</summary>
    public int CurrentWave { get; private set; } = -1;
    /// <summary>
    /// With three waves this holds from index 2 on. An island without waves has it from the start,
    /// as -1 &gt;= -1.
    /// </summary>
    public bool IsAllWavesSpawned => CurrentWave >= TotalWaves - 1;
    /// <summary>
    /// Before the first opening this is already wave 0, so its deploy zone can be asked for. It
    /// needs at least one wave.
    /// </summary>
    public WaveData CurrentWaveData => Waves[Math.Max(0, CurrentWave)];
    public DeployZone CurrentDeployZone => CurrentWaveData.DeployZone;

    public void ActivateWave()
    {
        if (IsAllWavesSpawned) return;
        // The index moves first, because all that follows reads CurrentWaveData.
        CurrentWave++;
        foreach (var thing in CurrentWaveData.Things) thing.Activate();
        world.Slide.Trampoline = CurrentWaveData.Trampoline;
        world.Status.WaveIndex = CurrentWave;
        // Gates and barriers count here as well as fighters. If there is nobody to count, the
        // value is float.MinValue.
        world.Status.FarthestEnemyZPosition = FindFarthestEnemyInCurrentWave();
        world.Status.IsWaveCleared = false;
    }

    /// <summary>How far up the lane the last enemy stands who must fall, not counting the fort.</summary>
    public float FindFarthestEnemyInCurrentWave() => CurrentWaveData.Things
        .Where(thing => thing is { IsRequired: true } and not FortAuthoring)
        .Select(thing => thing.Transform.Position.Z).DefaultIfEmpty(float.MinValue).Max();

    public void ResurrectEnemies()
    {
        foreach (var thing in CurrentWaveData.Things) thing.Resurrect();
    }
}

/// <summary>Where the orcs of a wave may land.</summary>
readonly record struct DeployZone(float Start)
{
    public static readonly Vector2 Size = new(Lane.Width, Lane.Landing);

    public Vector3 Middle => new(0, 0, Start + Lane.Landing / 2);

    /// <summary>
    /// The height is ignored and the edges belong to the zone, which runs from Start to Start +
    /// Lane.Landing.
    /// </summary>
    public bool Contains(Vector3 at) => MathF.Abs(at.X) <= Size.X / 2 && MathF.Abs(at.Z - Middle.Z) <= Size.Y / 2;
}

/// <summary>One stretch of the lane, set up as its line of the sheet says.</summary>
sealed class WaveData
{
    const float TowerShare = 0.25f;

    /// <summary>
    /// A zero in the plan leaves out the barriers, gate or fort. For barriers the number is a
    /// level, for gate and fort it is the life.
    /// </summary>
    public WaveData(BattleWorld world, BattleWave plan, float start)
    {
        Start = start;
        if (plan.Slide) Trampoline = new(0, 0, start + Lane.Trampoline);
        if (plan.Barriers > 0) Things.AddRange(BarrierAuthoring.Group(world, start + Lane.Barriers, plan.Barriers));
        if (plan.Gate > 0) Add(new GateAuthoring(world, start + Lane.Gate, plan.Gate, plan.GateGuards));
        // Centres each row on the lane: three fighters 2 apart stand at -2, 0 and 2, four at -3,
        // -1, 1 and 3.
        foreach (var troop in plan.Troops)
            for (int i = 0; i < troop.Count; i++)
                Things.Add(UnitAuthoring.Defender(world, troop.Kind, troop.Level, new((i - (troop.Count - 1) / 2f) * troop.Apart, 0, start + troop.Z)));
        // The towers come only with a fort, and each has a quarter of its life.
        if (plan.Fort == 0) return;
        Add(Fort = new(world, start + Lane.Fort, plan.Fort, plan.FortGuards));
        Things.Add(new ResourceTowerAuthoring(world, ResourceTowerType.Gold, new(-Lane.TowerSide, 0, start + Lane.Towers), plan.Fort * TowerShare));
        Things.Add(new ResourceTowerAuthoring(world, ResourceTowerType.Elixir, new(Lane.TowerSide, 0, start + Lane.Towers), plan.Fort * TowerShare));
    }

    public float Start { get; }
    public List<BaseAuthoring> Things { get; } = [];
    [Unused] public FortAuthoring? Fort { get; }
    public Vector3? Trampoline { get; }
    public DeployZone DeployZone => new(Start);

    /// <summary>
    /// Guards must be in Things themselves, since a wall activates its attack points but not its
    /// guards.
    /// </summary>
    void Add(WallAuthoring wall) => Things.AddRange([wall, .. wall.Defenders]);
}
