/*
 * Draws the field, the buildings and fighters of all waves, the landed orcs, the shots and the
 * landing zone, anew in each Draw. Poses are not stored: they are worked out from times kept by
 * the entities, such as birth, last hit, attack start and fall, measured against the battle's
 * elapsed time through Since. Draw sends units to DrawFighter, which asks Form for the pose, and
 * everything else to a Brickwork. Models are built when first needed and kept in two dictionaries.
 * Toss and TossSeconds are shared with BattleEffects, which places its puffs by them.
 */
using Art.Battle;
using Art.Looks;
using Engine.World;
using Qel.Data;

namespace Qel.Battle;

/// <summary>Draws all that is on the field, as the entities stand.</summary>
sealed class BattleLook : Look
{
    /// <summary>Seconds from a fall to the puff.</summary>
    public const float TossSeconds = 0.45f;
    const float FigureSize = 0.82f, PopSeconds = 0.25f, Glow = 0.55f, Recoil = 0.25f;
    const int ZoneColor = 0x0C7818;
    static readonly Vector3 foot = new(0, 0, 0.1f);
    [Inject] readonly Expedition expedition = null!;
    [Inject] readonly BattleManager battle = null!;
    [Inject] readonly BattleWorld world = null!;
    [Inject] readonly UnitSpawner spawner = null!;
    readonly Dictionary<BaseAuthoring, Brickwork> buildings = [];
    /// <summary>
    /// Filled at the first drawing and not renewed: an orc keeps the look of the warrior and weapon
    /// levels he had then.
    /// </summary>
    readonly Dictionary<UnitAuthoring, Fighter> fighters = [];
    /// <summary>
    /// Negative infinity stands for no bounce yet: Since then gives infinity, which reads as long
    /// ago.
    /// </summary>
    double bouncedAt = double.NegativeInfinity;

    Battlefield Field => expedition.Field;

    protected override void Wake() => world.Slide.OnBounceEvent += () => bouncedAt = world.ElapsedTime;

    protected override void Draw(View view)
    {
        Field.Draw(view);
        var waves = battle.LevelController.Waves;
        for (int i = 0; i < waves.Count; i++)
        {
            if (waves[i].Trampoline is { } at) Playground.DrawSlide(view, Matrix4x4.CreateTranslation(at) * Field.Place, Since(bouncedAt));
            foreach (var thing in waves[i].Things) Draw(view, thing);
        }
        foreach (var orc in spawner.SpawnedUnits) Draw(view, orc);
        DrawProjectiles(view);
        // The zone is left out when no orders are taken, or when the boat is empty and free spawn
        // is off, as nobody could land.
        if (!battle.TakesOrders || spawner is { Waiting: 0, IsFreeSpawn: false }) return;
        bool isLit = spawner.Selected.Value != WarriorType.None;
        var beach = battle.LevelController.CurrentDeployZone.Middle;
        DropZone.Draw(view, Field.ToWorld(beach), DeployZone.Size, isLit ? ZoneColor : 0xFFFFFF, isLit);
        if (isLit && !battle.IsBattleStarted) ArrowEffectWorld.Draw(view, Matrix4x4.CreateTranslation(beach) * Field.Place, ZoneColor);
    }

    void Draw(View view, BaseAuthoring thing)
    {
        // Things out of view are skipped before any model is built. Walls get the larger radius,
        // 16 against 5, so that they don't vanish while an end is still in sight.
        if (!view.Camera.Sees(Field.ToWorld(thing.Transform.Position), thing is WallAuthoring ? 16 : 5)) return;
        if (thing is UnitAuthoring unit)
        {
            DrawFighter(view, unit);
            return;
        }
        if (!buildings.TryGetValue(thing, out var building)) buildings[thing] = building = Build(thing);
        // A hit rocks the building for 0.3 seconds, ever more weakly: at 0.1 seconds the swing is
        // scaled by 1 - 0.1 / 0.3, about 0.67, and from 0.3 on it is zero.
        float hit = Since(thing.Flash.LastHit), wobble = hit < 0.3f ? 0.05f * MathF.Sin(hit * 40) * (1 - hit / 0.3f) : 0;
        var place = Matrix4x4.CreateRotationX(thing is WallAuthoring ? wobble / 2 : wobble * 2) * PlaceOf(thing.Transform);
        building.Draw(view, place, thing.Life.Share, world.ElapsedTime, thing.GoneAt, thing.Flash.IsLit(world.ElapsedTime) ? Glow / 5 : 0);
    }

    /// <summary>
    /// Units don't come here, as Draw has already handed them on; whatever matches no earlier case
    /// is drawn as a fort.
    /// </summary>
    Brickwork Build(BaseAuthoring thing) => thing switch
    {
        BarrierAuthoring barrier => Forts.Barrier(barrier.Level),
        ResourceTowerAuthoring tower => Forts.Treasury(Field.Material, tower.ResourceType == ResourceTowerType.Gold),
        GateAuthoring => Forts.Gate(Field.Material),
        _ => Forts.Fort(Field.Material),
    };

    void DrawFighter(View view, UnitAuthoring unit)
    {
        if (Form(unit) is not { } form) return;
        if (!fighters.TryGetValue(unit, out var fighter))
            fighters[unit] = fighter = unit.Owner == FactionId.Orc
                ? Fighters.Orc(unit.Kind.Calling, unit.WarriorData.Level, unit.WeaponLevel)
                : Fighters.Islander(unit.Kind.Calling);
        var animator = world.Entities.Animator[unit.Entity];
        // Share of the current blow: at attack speed 2 it reaches 1 after half an AttackCycle.
        // From 1 on, null is passed, which means no blow.
        float attack = Since(animator.AttackStart) * world.Entities.Combat[unit.Entity].AttackSpeed / UnitAnimationSystem.AttackCycle;
        // Orcs cheer while the next wave is being prepared and after a win; the islanders cheer
        // when the player loses or retreats.
        bool hasWon = unit.Owner == FactionId.Orc
            ? battle.Phase.Value == BattlePhase.Preparing || battle.Result == BattleResult.Win
            : battle.Result is BattleResult.Lose or BattleResult.Retreat;
        var transform = unit.Transform;
        if (hasWon && unit.IsActive) transform.Heading = MathF.PI; // to the player
        fighter.Draw(view, form * PlaceOf(transform), new()
        {
            Walked = animator.Walked,
            Pace = MathF.Min(1, animator.MovementSpeed),
            Attack = attack < 1 ? attack : null,
            IsCheering = hasWon || unit.GoneAt != null || world.Entities.Has(unit.Entity, With.MoveAlongSpline),
            Glow = unit.Flash.IsLit(world.ElapsedTime) ? Glow : 0,
            Offset = unit.Entity.Index * 0.37f,
        });
        if (unit is { IsActive: true, IsFortDefender: false })
            view.Draw(new Plate(Field.ToWorld(transform.Position) + foot, unit.WarriorData.Level, unit.Owner == FactionId.Orc ? Plates.Warrior : Plates.Islander)
            {
                Ahead = 2 * unit.Kind.Radius,
            });
    }

    /// <summary>
    /// How a fighter is posed: he drops in, reels under blows, and in the end flies off backwards or shrinks away. Null when he is gone.
    /// </summary>
    Matrix4x4? Form(UnitAuthoring unit)
    {
        if (unit.GoneAt is { } goneAt)
        {
            // Recalled orcs shrink away in 0.25 seconds, the fallen fly for 0.45. At a share of 1
            // the pose is null and DrawFighter draws nothing more.
            float gone = Since(goneAt) / (unit.HasReturned ? PopSeconds : TossSeconds);
            if (gone >= 1) return null;
            if (unit.HasReturned) return Matrix4x4.CreateScale(FigureSize * (1 - Ease.InBack(gone)));
            // Toss is in the fighter's own space, and PlaceOf turns it by his heading later. TopOf
            // in BattleEffects has to make that turn itself to find the same spot.
            return Matrix4x4.CreateScale(FigureSize) * Matrix4x4.CreateRotationX(-gone * 5, new(0, 0.8f, 0)) * Matrix4x4.CreateTranslation(Toss(gone));
        }
        // Only orcs drop in; for others the age is infinite, so they stand at full size on the
        // ground from the start.
        float born = unit.Owner == FactionId.Orc ? Since(unit.BornAt) : float.PositiveInfinity, hit = Since(unit.Flash.LastHit);
        // Both are shares from 0 to 1. At 0.125 seconds grown is 0.5, so the orc has half his size
        // and hangs 2.5 * (1 - 0.25) = 1.875 high; 0.1 seconds after a hit reel is 0.6.
        float grown = MathF.Min(1, born / PopSeconds), reel = MathF.Max(0, 1 - hit / Recoil);
        // The squash runs from the landing or the last hit, whichever is more recent. While the
        // orc is still in the air, 1 stands in for the time since landing.
        var squash = Squash.At(MathF.Min(born < PopSeconds ? 1 : born - PopSeconds, hit + 0.03f));
        return Matrix4x4.CreateScale(FigureSize * grown) * squash * Matrix4x4.CreateRotationX(-0.35f * reel)
            * Matrix4x4.CreateTranslation(0, 2.5f * (1 - grown * grown), -0.2f * reel);
    }

    /// <summary>Where somebody who has fallen is, seen from where he stood.</summary>
    public static Vector3 Toss(float share) => new(0, 2 * Ease.OutQuad(share), -1.3f * share);

    void DrawProjectiles(View view)
    {
        foreach (var entity in world.Entities.All(With.Projectile))
        {
            var shot = world.Entities.Projectile[entity];
            // Read at each drawing, so a shot's path bends to follow a target that moves.
            var goal = world.Entities.Transform[shot.Target].Position;
            bool isLoaf = shot.Shooter == WarriorType.Catapult;
            Shots.Draw(view, Field.ToWorld(shot.StartPos + new Vector3(0, isLoaf ? 2 : 1, 0)), Field.ToWorld(goal + Vector3.UnitY), shot.Progress, isLoaf);
        }
    }

    /// <summary>
    /// Order matters: turn about the own middle, then move on the plan, then lay the plan into the
    /// world.
    /// </summary>
    Matrix4x4 PlaceOf(LocalTransform at) => Matrix4x4.CreateRotationY(at.Heading) * Matrix4x4.CreateTranslation(at.Position) * Field.Place;

    float Since(double time) => (float)(world.ElapsedTime - time);
}
