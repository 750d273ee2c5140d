namespace Qel.Battle;

/// <summary>The fight itself: its entities, and the systems in their order. It knows no scene, no player and no chance.</summary>
sealed class BattleWorld
{
    public const float Step = 1 / 60f;
    const int MostSteps = 4;
    readonly CommandBuffer commands;
    readonly UnitBrainSystem brain;
    readonly UpdateProjectileSystem projectiles;
    readonly CrowdSystem crowd;
    float owed;

    /// <param name="length">The length of the lane.</param>
    public BattleWorld(PveStatsConfig stats, float length)
    {
        Stats = stats;
        commands = new(Entities);
        brain = new(Entities, Status, commands, new(stats), length);
        projectiles = new(Entities);
        crowd = new(Entities, length);
        Flash = new(Entities);
        Death = new(Entities);
        Animation = new(Entities);
        Slide = new(Entities);
    }

    public PveStatsConfig Stats { get; }
    public EntityStore Entities { get; } = new();
    public BattleStatus Status { get; } = new();
    public FlashSystem Flash { get; }
    public UnitDeathSystem Death { get; }
    public UnitAnimationSystem Animation { get; }
    public WaterSlideSystem Slide { get; }
    public double ElapsedTime { get; private set; }

    /// <summary>Moves the fight on by one frame. A machine that falls behind plays more slowly.</summary>
    public void Update(float seconds)
    {
        owed = MathF.Min(owed + seconds, MostSteps * Step);
        // To the nearest step, or frames that are about as long as one would get none and two in turn.
        for (; owed > Step / 2; owed -= Step) FixedStep();
    }

    /// <summary>Moves the fight on by one even step. Everything goes by these, so that a fight ends the same at any frame rate.</summary>
    void FixedStep()
    {
        ElapsedTime += Step;
        if (Status.IsEnabled)
        {
            brain.Update(ElapsedTime, Step);
            projectiles.Update(Step);
        }
        Flash.Update(ElapsedTime);
        crowd.Update(Step);
        Death.Update();
        EnableLockedEnemySystem.Update(Entities, commands);
        BattleStatusSystem.Update(Entities, Status);
        Animation.Update(ElapsedTime, Step);
        ProjectileDestroySystem.Update(Entities);
        commands.Playback();
        Slide.Update(Step);
    }

    /// <summary>Stops the fight: who has been struck down falls now, all others stand still, and nothing stays in the air.</summary>
    public void Halt()
    {
        Status.IsEnabled = false;
        commands.Playback();
        while (Entities.Any(With.UnitDead)) Death.Update();
        foreach (var shot in Entities.All(With.Projectile)) Entities.Destroy(shot);
        foreach (var unit in Entities.All(With.Brain))
        {
            Entities.Brain[unit].State = UnitBrainState.Idle;
            Entities.Body[unit].Stop();
        }
    }
}
