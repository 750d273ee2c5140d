/*
 * Builds the behaviour tree that leads a thief from the portal to his escape. He walks to the
 * pile, loads, runs zigzag until he may escape, walks to the exit and vanishes. The tasks hold
 * little state: they call the thief and watch his Phase, position and clock.
 */
namespace Qel.Features;

/// <summary>A thief's plan.</summary>
static class ThiefTasks
{
    /// <summary>
    /// Readiness is checked only between zigzag moves, so he may run on for up to one
    /// ChangeDirectionInterval after he could have left.
    /// </summary>
    public static TreeTask CourseOf(Thief thief) => new Sequence(
        new ThiefMove(thief, thief.SelectTarget),
        new ThiefSteal(thief),
        new Retry(new IsThiefReadyToEscape(thief), between: new ThiefMove(thief, thief.Places.GetZigZagPosition, thief.Heist.ChangeDirectionInterval)),
        new ThiefMove(thief, thief.Places.GetEscapePosition),
        new ThiefEscape(thief));
}

/// <param name="target">Asked when he sets out.</param>
/// <param name="longest">Seconds after which he changes his mind.</param>
sealed class ThiefMove(Thief thief, Func<Vector3> target, float longest = float.PositiveInfinity) : TreeTask
{
    const float Shortest = 0.25f, Near = 0.1f;
    float timer;

    protected override void Start()
    {
        timer = 0;
        thief.Agent.GoTo(target());
    }

    protected override Outcome Update(float seconds)
    {
        timer += seconds;
        // The time limit counts wherever he is, but arrival counts only after 0.25 seconds.
        // Without a limit, only arrival ends the move.
        return timer >= longest || timer >= Shortest && thief.Agent.RemainingDistance <= Near ? Success : Running;
    }

    protected override void End() => thief.Agent.Stop();
}

sealed class ThiefSteal(Thief thief) : TreeTask
{
    protected override void Start() => thief.StartStealing();

    protected override Outcome Update(float seconds)
    {
        thief.Owner.TurnTowards(thief.Places.OfPile - thief.Owner.Position, seconds);
        // The thief's own routine does the loading and sets the phase; this task merely turns him
        // to the pile and waits.
        return thief.Phase == ThiefPhase.AfterSteal ? Success : Running;
    }
}

sealed class IsThiefReadyToEscape(Thief thief) : TreeTask
{
    protected override Outcome Update(float seconds) => thief.IsReadyToEscape ? Success : Failure;
}

sealed class ThiefEscape(Thief thief) : TreeTask
{
    protected override Outcome Update(float seconds)
    {
        thief.Escape();
        return Success;
    }
}
