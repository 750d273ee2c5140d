/*
 * Runs one thief from his jump out of the portal to his capture or escape. Appear brings him in
 * and only then gives the behaviour tree its plan; the tree calls SelectTarget, StartStealing and
 * Escape at its own pace. Phase, Hp and IsEscaped are the state that the tree, the look and the
 * signs read, and together they decide whether he is still at large. Taps come in through BeHit at
 * any moment and may end in Die, which stops the tree and the stealing. Loot holds what he
 * carries, and both endings must settle it before his object is destroyed.
 */
using Art.Worlds;
using Engine.World;
using Qel.App;
using Qel.Production;

namespace Qel.Features;

enum ThiefPhase { None, BeforeSteal, Stealing, AfterSteal }

/// <summary>Jumps out of a portal, loads a part of a pile on his back, runs about, and escapes unless he is tapped down first.</summary>
sealed class Thief : Component
{
    const float AfterLastProduct = 0.25f, BeforeReturn = 0.8f, AfterReturn = 0.3f;
    static readonly Vector3 size = new(2.4f, 2.8f, 2.4f); // larger than he is, as he does not hold still

    [Inject] readonly ParticleEffectManager effects = null!;
    [Inject] readonly AudioManager audio = null!;
    [Inject] readonly ResourcesBar purses = null!;
    [Inject] readonly FloatingTextEffectManager texts = null!;
    [Inject] readonly Camera camera = null!;
    readonly ThiefManager manager;
    readonly BehaviourTree brain = new();
    readonly ThiefPortal portal = new();
    Routine? stealing;
    /// <summary>
    /// The infinities stand for "not yet". SinceHit begins as plus infinity, so he does not count
    /// as being hit, and IsReadyToEscape stays false until Steal sets loadedAt.
    /// </summary>
    double bornAt, hitAt = double.NegativeInfinity, loadedAt = double.PositiveInfinity;

    public Thief(ResourceArea area, HeistData heist, ThiefTypeData type, ThiefManager manager)
    {
        Area = area;
        Heist = heist;
        Type = type;
        this.manager = manager;
        // When no storage of the area has a product, he goes to the first one, and Steal then
        // finds nothing to take.
        Pile = area.GetStorage()!.GetStorageHasProduct() ?? area.GetStorage()!.Storages[0];
        Loot = new(Pile);
        Places = new(heist, Pile);
        Hp = heist.Hp;
        Scale = heist.MinScale;
        Plan();
    }

    public ResourceArea Area { get; }
    public Storage Pile { get; }
    public HeistData Heist { get; }
    public ThiefTypeData Type { get; }
    public Agent Agent { get; } = new();
    public Loot Loot { get; }
    public ThiefPlaces Places { get; }
    public int Hp { get; private set; }
    public int StolenAmountIntended { get; private set; }
    public ThiefPhase Phase { get; private set; }
    public ThiefPhase FirstHitPhase { get; private set; }
    public bool IsEscaped { get; private set; }

    /// <summary>The thief's size. He grows with his load, and shrinks with each hit.</summary>
    public float Scale { get; private set => field = Math.Clamp(value, Heist.MinScale, Heist.MaxScale); }

    public bool IsDead => Hp == 0;
    /// <summary>
    /// Taps, signs and arrows all hang on this. It is false while he still climbs out of the
    /// portal, as Phase is None until Appear is done.
    /// </summary>
    public bool IsAtLarge => Phase != ThiefPhase.None && !IsDead && !IsEscaped;
    public bool IsReadyToEscape => Game.Clock.Now - loadedAt > Heist.EscapeDuration;
    public float SinceHit => (float)(Game.Clock.Now - hitAt);
    public bool IsBeingHit => SinceHit < Heist.BeHitDuration;
    public float LifeTimer => (float)(Game.InterfaceClock.Now - bornAt);

    public SceneObject Build() => new("Thief")
    {
        Components = { Agent, brain, Places, Loot, this, new ThiefLook(this), new ThiefSigns(this), new Pickable(size) { Tapped = BeHit, Ahead = ThiefLook.Ahead } },
    };

    /// <summary>Makes up his mind how much to take, and says where.</summary>
    public Vector3 SelectTarget()
    {
        Plan();
        return Places.AtPile;
    }

    public void StartStealing() => stealing = Run(Steal());

    public void Escape()
    {
        // Set first, as it ends IsAtLarge: from here on taps no longer hurt him while he jumps
        // into the portal. The manager hears of the escape at once, not when Vanish is over.
        IsEscaped = true;
        StopBehaviour();
        Run(Vanish());
        manager.ThiefGone(this);
    }

    protected override void Start()
    {
        bornAt = Game.InterfaceClock.Now;
        Scene.Objects.Add(portal.Build());
        Run(Appear());
    }

    protected override void Update(float seconds) => Agent.Speed = Heist.Speed * (IsBeingHit ? Heist.BeHitSpeedReduction : 1);

    protected override void Destroyed()
    {
        // Only a thief who has begun to steal has set this flag, so one who is removed earlier
        // leaves it alone.
        if (Phase > ThiefPhase.BeforeSteal) Area.IsBeingStolen = false;
        if (portal.IsRunning) portal.Owner.Destroy();
    }

    /// <summary>
    /// Counts the products of the whole group, not just of his pile: 40 products at 0.3 make 12.
    /// The result is at least 1, even for an empty group.
    /// </summary>
    void Plan() => StolenAmountIntended = Math.Max(1, (int)MathF.Round(Pile.Group.TotalProductCount * Heist.StolenProductPercentage));

    IEnumerator<Wait> Appear()
    {
        yield return Wait.For(portal.PlayIntro(Owner, Places.GetSpawnPosition()));
        Agent.Warp(Owner.Position with { Y = Island.Meadow });
        Phase = ThiefPhase.BeforeSteal;
        // The plan comes last, because its first move needs an agent that already stands on the
        // ground.
        brain.Root = ThiefTasks.CourseOf(this);
    }

    IEnumerator<Wait> Steal()
    {
        // The plan may ask for more than this pile holds. With a count of 0 the loop is skipped,
        // and he goes straight on to AfterSteal with an empty back.
        int count = Math.Min(StolenAmountIntended, Pile.ProductCount);
        Phase = ThiefPhase.Stealing;
        Area.IsBeingStolen = true;
        manager.Reach(ThiefTiming.StealStarted);
        for (int i = 1; i <= count; i++)
        {
            Loot.TakeOne();
            Scale += (Heist.MaxScale - Heist.MinScale) / count;
            // The wait after the last piece is short and fixed. With 4 pieces and a StealDuration
            // of 2 he needs 3 * 0.5 + 0.25 = 1.75 seconds.
            yield return Wait.Seconds(i == count ? AfterLastProduct : Heist.StealDuration / count);
        }
        Phase = ThiefPhase.AfterSteal;
        loadedAt = Game.Clock.Now;
        // Uses the hits he has left now, not those he came with, as he may have been hit while
        // loading. With 4 left and 3 pieces the marks are 0, 2 and 4: the third piece falls at 3
        // left, the second at 1, and the first only when he dies.
        Loot.SetDropMarks(Hp);
        manager.Reach(ThiefTiming.StealFinished);
    }

    void BeHit()
    {
        // Ignores taps once he is dead or gone, so Hp does not sink past 0 and Die does not run
        // twice.
        if (!IsAtLarge) return;
        Hp--;
        hitAt = Game.Clock.Now;
        // Phase None means that no hit has landed yet, so later hits leave the first one's phase
        // as it is.
        if (FirstHitPhase == ThiefPhase.None) FirstHitPhase = Phase;
        if (Phase == ThiefPhase.AfterSteal && Heist.ProductDroppingTiming == ProductDroppingTiming.OnBeHit) Loot.DropProduct(Hp);
        audio.PlaySFX("MeleeCombat", 0.7f);
        if (IsDead) Die();
        else if (Heist.PlayBeHitEffect)
        {
            Scale -= (Heist.MaxScale - Heist.MinScale) / Heist.Hp;
            effects.PlayHitVFX(Owner.Position + new Vector3(0, 1.6f, 0.6f));
        }
    }

    void Die()
    {
        StopBehaviour();
        purses.PlayGainResourceEffect(camera.Project(Owner.Position), Type.RewardAmount, Type.RewardType);
        texts.SpawnRewardTextEffectWorldPos(Owner.Position + Vector3.UnitY * 2.5f, Type.RewardType, Type.RewardAmount);
        manager.CatchThief(this);
        audio.PlaySFX("UnlockStage", 0.7f);
        effects.PlayUnlockSmokePuffFX(Owner.Position, size: 0.6f);
        // Dropping everything first leaves StolenAmount at 0, so Settle reports no loss and
        // returns all of it to the pile. Settle waits 0.8 seconds while the pieces lie about, and
        // the object goes 0.3 seconds after it.
        Loot.DropAll();
        After(BeforeReturn, Loot.Settle);
        After(BeforeReturn + AfterReturn, Owner.Destroy);
    }

    IEnumerator<Wait> Vanish()
    {
        yield return Wait.For(portal.PlayOutro(Owner, Places.OfLastPortal));
        // Settled only after the jump, so the load stays on his back until he is in the hole. What
        // he dropped on the way returns to the pile, and the rest is reported as lost.
        Loot.Settle();
        yield return Wait.For(portal.Shut());
        Owner.Destroy();
    }

    void StopBehaviour()
    {
        stealing?.Stop();
        brain.IsPaused = true;
        Agent.Stop();
    }
}
