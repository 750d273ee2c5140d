/*
 * Turns events of the battle into particles, sounds, camera shakes and floating texts. Wake ties a
 * handler to each event of the world, the battle and the spawner; the handlers only show things
 * and change no state of the fight. Positions arrive on the plan of the field, and Spawn and Float
 * turn them into world positions, so handlers must pass plan positions. Frequent sounds go through
 * BattleSFXController, which drops those that come too soon, while the rest go straight to
 * AudioManager.
 */
using Art.Battle;
using Engine.World;
using Qel.App;

namespace Qel.Battle;

/// <summary>Lets blows, falls and landings be seen and heard.</summary>
sealed class BattleEffects : Component
{
    /// <summary>
    /// 0.45 - 0.05 = 0.4 seconds: the puff starts just before BattleLook stops drawing the thrown
    /// fighter, so no gap shows between the two.
    /// </summary>
    const float VanishSeconds = BattleLook.TossSeconds - 0.05f;
    [Inject] readonly Expedition expedition = null!;
    [Inject] readonly BattleWorld world = null!;
    [Inject] readonly BattleManager battle = null!;
    [Inject] readonly UnitSpawner spawner = null!;
    [Inject] readonly PveCameraManager shots = null!;
    [Inject] readonly BattleSFXController din = null!;
    [Inject] readonly AudioManager audio = null!;
    [Inject] readonly ParticleInstanceManager particles = null!;
    [Inject] readonly Layers layers = null!;
    [Inject] readonly Camera camera = null!;

    /// <summary>For developers: every hit shows its number.</summary>
    public bool ShowDamage { get; set; }

    protected override void Wake()
    {
        world.Flash.OnHit += Hit;
        world.Death.OnDead += Fall;
        battle.OnLoot += ShowLoot;
        world.Animation.OnRelease += unit =>
            din.PlaySFX(world.Entities.Combat[unit].AttackType == AttackType.Range ? "RangeCombat" : "MeleeCombat", 0.35f);
        world.Slide.OnBounceEvent += () => audio.PlaySFX("Bounce", 0.6f);
        spawner.OnSpawned += Land;
        Listen<MsgWaveEnded>(_ => audio.PlaySFX("CompleteQuest"));
        battle.Phase.Where(phase => phase == BattlePhase.Ready).Subscribe(_ => audio.PlaySFX("BattleCry", 0.7f)).UntilDestroyed(this);
    }

    void Land(UnitAuthoring unit)
    {
        audio.PlaySFX("Spawn Unit", 0.7f);
        Spawn("Dust", unit.Transform.Position);
    }

    void Hit(BaseAuthoring victim, Vector3 at, float damage)
    {
        Spawn("Hit", at + new Vector3(0, 1.1f, -0.6f), 1.3f);
        if (victim is not UnitAuthoring) Spawn("Dust", at + new Vector3(0, 0.4f, -0.6f), 0.8f);
        if (ShowDamage) Float($"{damage:0.#}", at + Game.LooksRandom.Number(-1, 1) * Vector3.UnitX, null);
    }

    void Fall(BaseAuthoring fallen)
    {
        var at = fallen.Transform.Position;
        switch (fallen)
        {
            case UnitAuthoring unit:
                // Taken at the fall, not when the delay is over, so the puff keeps to the place
                // where this toss ends.
                var top = TopOf(unit);
                After(VanishSeconds, () => Vanish(top));
                break;
            case ResourceTowerAuthoring:
                Spawn("SmokePuff", at + Vector3.UnitY, 1.2f);
                audio.PlaySFX("ClaimOrder", 0.7f);
                break;
            case BarrierAuthoring:
                Spawn("Dust", at, 1.8f);
                audio.PlaySFX("Tumble", 0.5f);
                shots.Shake(0.15f);
                break;
            default:
                Run(Collapse(at, fallen is FortAuthoring));
                break;
        }
    }

    void Vanish(Vector3 at)
    {
        Spawn("SmokePuff", at + new Vector3(0, 0.6f, 0), 0.7f);
        din.PlaySFX("Disappear", 0.7f);
    }

    /// <summary>Where somebody vanishes who has been thrown into the air.</summary>
    static Vector3 TopOf(UnitAuthoring unit) =>
        unit.Transform.Position + Vector3.Transform(BattleLook.Toss(1), Matrix4x4.CreateRotationY(unit.Transform.Heading));

    /// <summary>
    /// Runs over several frames. A fort tumbles three times, 0.45 seconds apart, so its upgrade
    /// effect and rain come after 1.35 seconds; anything else squeaks, tumbles once and stops.
    /// </summary>
    IEnumerator<Wait> Collapse(Vector3 at, bool isFort)
    {
        if (!isFort) audio.PlaySFX("Squeak", 0.7f);
        for (int round = 0; round < (isFort ? 3 : 1); round++)
        {
            audio.PlaySFX("Tumble");
            shots.Shake(isFort ? 0.4f : 0.3f);
            // Puffs stand 3 apart across the lane. Each round starts 1 further right and 1 further
            // along z (-2, -1, 0), so the rows don't cover each other.
            for (float x = 1 + round - Lane.Width / 2; x < Lane.Width / 2; x += 3) Spawn("Dust", at + new Vector3(x, 0.3f, round - 2), 2.4f);
            yield return Wait.Seconds(0.45f);
        }
        if (!isFort) yield break;
        Spawn("Upgrade", at, 3);
        layers.Effects.Rain();
    }

    void ShowLoot(BaseAuthoring fallen, Loot loot)
    {
        // One currency is shown per fall: with gold above zero, elixir in the same loot gets no
        // text.
        var (icon, amount) = loot.Gold > 0 ? ("coin", loot.Gold) : ("elixir", loot.Elixir);
        // A unit's loot waits for the puff and rises where it vanished; a building's appears at
        // once where it stood.
        var (at, delay) = fallen is UnitAuthoring unit ? (TopOf(unit), VanishSeconds) : (fallen.Transform.Position, 0);
        After(delay, () => Float($"+{Utility.MoneyToString(amount)}", at, Icons.Get(icon)));
    }

    void Float(string text, Vector3 at, Picture? icon)
    {
        // The place is fixed here, but the lambda projects it anew at each call, so the text can
        // keep to its spot while the camera moves.
        var place = expedition.Field.ToWorld(at + Vector3.UnitY);
        layers.OverWorld.Float(text, Theme.Number, () => camera.Project(place), icon);
    }

    void Spawn(string effect, Vector3 at, float size = 1) => particles.Spawn(effect, expedition.Field.ToWorld(at), size);
}

/// <summary>Lets one sound of the fight through at a time, or fifty spears would be one noise.</summary>
sealed class BattleSFXController : Component
{
    const float Interval = 0.07f;
    [Inject] readonly AudioManager audio = null!;
    double next;

    /// <summary>
    /// All names share one gap: after a sound at 1.00, any other before 1.07 is dropped, not
    /// queued, whatever its name or volume.
    /// </summary>
    public void PlaySFX(string name, float volume)
    {
        if (Game.Clock.Now < next) return;
        next = Game.Clock.Now + Interval;
        audio.PlaySFX(name, volume);
    }
}
