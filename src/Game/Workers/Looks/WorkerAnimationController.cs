using Qel.Data;

namespace Qel.Workers;

/// <summary>The last hit of an orc has landed. Whatever it worked on gives its products now.</summary>
readonly record struct MsgOnWorkerAttackHead(int WorkerId);

/// <summary>Lets an orc move by what it does, and tells it when its hits land.</summary>
sealed class WorkerAnimationController(Worker worker) : Component
{
    const float UsualSpeed = 3, Flourish = 1;
    double restsAt;

    public Animator Animator { get; } = new(WorkerClips.Body, WorkerClips.Flourish);
    /// <summary>Stands, and its last step is over.</summary>
    public bool IsResting => Game.Clock.Now >= restsAt;
    /// <summary>Is showing everybody how strong it has become. It does not walk meanwhile.</summary>
    public bool IsLevelUp => Animator.Layers[1].State.Name == WorkerClips.LevelUp;

    /// <param name="speed">0 stands still.</param>
    public void WorkerMoving(float speed)
    {
        Animator.Set(WorkerClips.Speed, speed);
        Animator.Set(WorkerClips.Stride, worker.Agent.Speed / UsualSpeed);
        restsAt = double.PositiveInfinity;
    }

    /// <param name="seconds">Until it has come to rest.</param>
    public void StopMoving(float seconds)
    {
        Animator.Set(WorkerClips.Speed, 0);
        restsAt = Game.Clock.Now + seconds;
    }

    public void WorkerAttack() => Animator.Pull(Blow.Hit);
    public void WorkerAttackLastHit() => Animator.Pull(Blow.LastHit);
    public void WorkerPickApple() => Animator.Pull(WorkerClips.PickApple);
    public void WorkerSleep(bool sleeps) => Animator.Set(WorkerClips.Sleep, sleeps);
    public void LevelUpAnimation() => Animator.Pull(WorkerClips.LevelUp);
    public void InterruptAnim() => Animator.Pull(WorkerClips.Interrupt);
}
