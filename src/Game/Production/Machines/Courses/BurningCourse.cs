namespace Qel.Production;

/// <summary>How the kiln and the charcoal pit work: orcs light the fire; then it burns on without them, as fast as with one orc of level 1.</summary>
/// <param name="canBeHurried">Whether double speed counts.</param>
sealed class BurningCourse(bool canBeHurried) : Course
{
    public override bool CanGoOn(WorkerList crew) => Progress > 0 || crew.AreReady;

    public override void Advance(Machine machine, float seconds)
    {
        float share = ShareOf(machine, seconds, MathF.Max(1, machine.Workers.WorkerLoad()));
        Progress += canBeHurried ? share : share / machine.Area.DoubleSpeedValue;
    }
}
