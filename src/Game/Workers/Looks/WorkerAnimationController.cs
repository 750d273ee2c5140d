using Art.Figures;
using Qel.App;

namespace Qel.Workers;

/// <summary>Lets an orc move as it works, and tells it when its hits land. It does so whether or not anybody looks.</summary>
sealed class WorkerAnimationController(Worker worker) : Component
{
    const float UsualSpeed = 3;
    [Inject] readonly AudioManager audio = null!;

    public Animator Animator { get; } = new(WorkerClips.Body, WorkerClips.Flourish);

    /// <summary>Gets up if need be. False while it is at something that has to end first.</summary>
    public bool IsFreeToWalk()
    {
        WorkerSleep(false);
        return !WorkerClips.HoldsStill(Animator.Layers[0].State) && !WorkerClips.HoldsStill(Animator.Layers[1].State);
    }

    /// <param name="speed">0 stands still.</param>
    public void WorkerMoving(float speed)
    {
        Animator.Set(WorkerClips.Speed, speed > 0);
        Animator.Set(WorkerClips.Stride, worker.Agent.Speed / UsualSpeed);
    }

    public void StopMoving() => Animator.Set(WorkerClips.Speed, 0);

    /// <summary>Whether it goes through a craft again and again.</summary>
    public bool IsWorking => Animator.Get(WorkerClips.Working) > 0;

    /// <summary>Goes through a craft until it is told another one, or none.</summary>
    public void PlayAnimWithState(Craft? craft)
    {
        if (IsWorking && ReferenceEquals(craft, worker.Craft)) return;
        Animator.Set(WorkerClips.Working, craft != null);
        if (craft == null) return;
        worker.Craft = craft;
        Animator.Set(WorkerClips.Tempo, worker.DoubleSpeedValue / craft.Seconds);
        Animator.Reset(WorkerClips.Give);
        Animator.Pull(WorkerClips.BeginWork);
    }

    public void WorkerAttack() => Do(WorkerClips.Attack);
    public void WorkerAttackLastHit() => Do(WorkerClips.AttackHead);
    public void WorkerPickApple() => Do(WorkerClips.Pick);
    public void HandOver() => Do(WorkerClips.Give);
    public void WorkerSleep(bool isAsleep) => Animator.Set(WorkerClips.Asleep, isAsleep);
    public void LevelUpAnimation() => Animator.Pull(WorkerClips.Rise);

    void Do(string trigger)
    {
        Animator.Set(WorkerClips.Haste, worker.Haste);
        Animator.Pull(trigger);
    }

    protected override void Wake()
    {
        Animator.On(WorkerClips.HitLands, worker.HitTarget);
        Animator.On(WorkerClips.LastHitLands, worker.HitTargetForTheLastTime);
        Animator.On(WorkerClips.WorkSounds, PlaySFX);
    }

    void PlaySFX()
    {
        if (worker.Craft.Sound is { } sound) audio.PlaySFX(sound, 0.3f, Owner.Position);
    }
}
