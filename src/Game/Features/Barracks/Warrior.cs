using Art.Battle;
using Art.Looks;
using Engine.World;
using Qel.App;
using Qel.Data;

namespace Qel.Features;

/// <summary>
/// A warrior at home. A new one shows his weapon round, marches to his place and is cheered there; after that he drills with the others.
/// The army is what the save says, so all this is only for show.
/// </summary>
sealed class Warrior(WarriorData data, ResourceType weapon, Vector3 place, bool isNew) : Look
{
    const float Size = 2.5f, Speed = 3.2f, CheerTime = 1.8f, BetweenDrills = 7, DrillTime = 0.9f;
    const float InRanks = 0.85f;
    static readonly Vector3 hat = new(0, 2.3f, 0);
    [Inject] readonly WeaponCodex codex = null!;
    [Inject] readonly ParticleEffectManager effects = null!;
    [Inject] readonly AudioManager audio = null!;
    readonly Calling calling = data.WarriorType.Calling;
    double armedAt = double.NegativeInfinity, cheersUntil;
    float walked;
    bool isMarching;

    /// <summary>A new warrior has reached his place.</summary>
    readonly record struct Arrived;

    public Agent Agent { get; } = new() { Speed = Speed };
    public WarriorType WarriorType => data.WarriorType;
    public int Level => data.Level;
    public bool IsInIdleState { get; private set; } = !isNew;

    protected override void Start()
    {
        Owner.LocalScale = new(InRanks);
        Listen<Arrived>(_ => cheersUntil = Game.Clock.Now + CheerTime);
        if (isNew) Run(ReportForDuty());
    }

    IEnumerator<Wait> ReportForDuty()
    {
        armedAt = Game.Clock.Now;
        cheersUntil = armedAt + CheerTime;
        effects.PlayDustVFX(Owner.Position);
        effects.PlayUpgradeVFX(Owner);
        audio.PlaySFX("TrainUnit", 0.7f, Owner.Position);
        yield return Wait.Seconds(CheerTime);
        isMarching = true;
        Agent.GoTo(place);
        yield return Wait.Until(() => Agent.HasArrived);
        isMarching = false;
        IsInIdleState = true;
        audio.PlaySFX("BattleCry", 0.5f, place);
        Publish(new Arrived());
    }

    protected override void Update(float seconds)
    {
        if (isMarching) walked += Speed * seconds;
        else Owner.TurnTowards(Vector3.UnitZ, seconds);
    }

    protected override void Draw(View view)
    {
        if (!view.Camera.Sees(Owner.Position, Size)) return;
        // The drill runs through the ranks like a wave, since each waits to see what his neighbour does.
        float drill = (view.Time + place.X * 0.12f + BetweenDrills) % BetweenDrills / DrillTime;
        var stance = new Stance
        {
            Walked = walked,
            Pace = isMarching ? 1 : 0,
            IsCheering = !isMarching && Game.Clock.Now < cheersUntil,
            Attack = IsInIdleState && drill is >= 0 and < 1 ? drill : null,
            Offset = MathF.Abs(place.X),
        };
        var fighter = Fighters.Orc(calling, Level, codex.GetCurrentUpgradeLevel(weapon));
        fighter.Draw(view, Squash.At((float)(Game.Clock.Now - armedAt)) * Owner.Place, stance);
        view.Draw(new Plate(Owner.Position + hat + InRanks * (fighter.Vehicle?.Seat ?? default), Level, Plates.Warrior));
    }
}
