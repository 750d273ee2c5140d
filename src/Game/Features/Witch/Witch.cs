using Art.Figures;
using Art.Looks;
using Art.Village;
using Engine.World;
using Qel.App;

namespace Qel.Features;

/// <summary>Rides her broom to wherever the booster's state wants her, and there waits, conjures or sleeps.</summary>
sealed class Witch(BoosterArea booster, Vector3 camp) : Look
{
    const float Speed = 9, Size = 1.1f, Altitude = 1.3f, Climb = 3, BetweenSpells = 4, Round = 13, Practice = 8, Dance = 2;
    static readonly Vector3 head = new(0, 1.4f, 0), besidePile = new(2.2f, 0, 1.6f);
    [Inject] readonly AudioManager audio = null!;
    [Inject] readonly ParticleEffectManager effects = null!;
    float height, stood, untilSpell;

    public Agent Agent { get; } = new() { Speed = Speed };
    /// <summary>Where she sleeps, by the fire.</summary>
    public Vector3 StartPoint => camp + new Vector3(-1.8f, 0, 1.9f);
    /// <summary>Where she waits to be asked.</summary>
    Vector3 EndPoint => camp + new Vector3(1, 0, 2.2f);
    public bool IsMoving { get; private set; }

    protected override void Start() => booster.Status.Subscribe(WitchMoving).UntilDestroyed(this);

    void WitchMoving(WitchStatus status)
    {
        Agent.GoTo(status == WitchStatus.Sleep ? StartPoint : booster.CurrentAreaHasBuff?.Owner.Position + besidePile ?? EndPoint);
        IsMoving = true;
    }

    protected override void Update(float seconds)
    {
        height = Math.Clamp(height + (IsMoving ? Climb : -2 * Climb) * seconds, 0, Altitude);
        if (IsMoving && Agent.HasArrived) Land();
        if (IsMoving) return;
        stood += seconds;
        Owner.TurnTowards(Vector3.UnitZ, seconds);
        if (!booster.IsActiveBooster || (untilSpell -= seconds) > 0) return;
        untilSpell = BetweenSpells;
        audio.PlaySFX("Spell", 0.5f, Owner.Position);
    }

    void Land()
    {
        IsMoving = false;
        stood = untilSpell = 0;
        if (booster.IsActiveBooster) effects.PlayUpgradeVFX(Owner);
    }

    protected override void Draw(View view)
    {
        if (!view.Camera.Sees(Owner.Position, 5)) return;
        var lift = height * (1 + 0.1f * MathF.Sin(view.Time * 6)) * Vector3.UnitY;
        var place = Matrix4x4.CreateScale(Size) * Owner.Place * Matrix4x4.CreateTranslation(lift);
        if (height > 0)
        {
            view.Draw(Witches.Figure, place, Witches.Ride, view.Time * 3 % 1);
            view.Draw(Witches.Broom, place);
            Spells.Trail.Draw(view, Vector3.Transform(new(0, 0.2f, -1.5f), place));
        }
        else if (booster.IsCooldownTime)
        {
            view.Draw(Witches.Figure, place, OrcMovements.Doze, view.Time / 3 % 1);
            Snoring.Draw(view, Owner.Position + head);
        }
        else if (booster.IsActiveBooster || stood % Round > Practice)
        {
            view.Draw(Witches.Figure, place, Witches.Conjure, stood / Dance % 1);
            if (booster.IsActiveBooster) Spells.DrawCasting(view, Owner.Position);
        }
        else view.Draw(Witches.Figure, place, Elders.Idle, view.Time / 4 % 1);
    }
}
