using Art.Building;

namespace Qel.Production;

/// <summary>
/// How machines work that treat a log in several passes. Together these take the workload. A log that is left alone stays as far as it has got.
/// </summary>
/// <param name="pause">Seconds after a pass.</param>
sealed class LogCourse(int passes, float pause) : Course
{
    const float QuarterTurn = -90;
    int step;
    float cut, paused;

    /// <summary>Each pass begins at the same end. The pause is the way back, so none follows the last pass.</summary>
    public bool Returns { get; init; }

    public override bool IsOver => step == passes || Returns && step == passes - 1 && cut >= 1;
    public override float Pauses => pause * (Returns ? passes - 1 : passes);
    public override bool IsFreeTime => cut >= 1 && pause > 0;

    public override Pass? Pass
    {
        get
        {
            float turned = pause > 0 ? paused / pause : 0;
            float along = Returns ? cut - turned : step % 2 == 0 ? cut : 1 - cut;
            return new(step, along, cut, QuarterTurn * (step + turned));
        }
    }

    public override void Begin()
    {
        base.Begin();
        step = 0;
        cut = paused = 0;
    }

    public override void Advance(Machine machine, float seconds)
    {
        if (cut < 1) cut = MathF.Min(1, cut + passes * ShareOf(machine, seconds, machine.Workers.WorkerLoad()));
        else paused += seconds;
        Progress = (step + cut) / passes;
        if (cut < 1 || paused < pause) return;
        step++;
        cut = paused = 0;
    }
}
