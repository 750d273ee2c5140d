using Art.Figures;
using Engine.World;

namespace Qel.Workers;

/// <summary>Shows an orc as its level dresses it, posed by its clips, and with its tool at work. Only orcs in sight are posed.</summary>
sealed class WorkerCustomization(Worker worker) : Look
{
    const float Size = 2, BlendTime = 0.2f, FirstSnore = 1;
    static readonly Vector3 head = new(0, 1.2f, 0);

    protected override void Draw(View view)
    {
        if (!view.Camera.Sees(Owner.Position, Size)) return;
        Draw(view, Orcs.Of(worker.Level));
        if (worker.IsAtWork && worker.Craft.Tool is { } tool) Draw(view, HandTools.Of(tool, worker.Level));
        if (worker.Animation.Animator.Layers[0] is { Time: > FirstSnore } now && now.State == WorkerClips.Sleep) Snoring.Draw(view, Owner.Position + head);
    }

    void Draw(View view, Model model)
    {
        var figures = view.Scenery.Of(model);
        figures.Straighten();
        foreach (var layer in worker.Animation.Animator.Layers)
        {
            float share = MathF.Min(1, layer.Time / BlendTime);
            if (share < 1) Pose(figures.Pose, layer.Left.State, layer.Left.Time, 1 - share);
            Pose(figures.Pose, layer.State, layer.Time, share);
        }
        figures.Add(Owner.Place);
    }

    void Pose(PartPose[] pose, Clip clip, float time, float weight)
    {
        bool isReady = clip == WorkerClips.Stand && worker.IsAtWork; // for the next hit
        var movement = isReady || clip == WorkerClips.Hit || clip == WorkerClips.LastHit ? worker.Craft.Movement : MovementOf(clip, worker.Hands.Count > 0);
        movement?.Apply(pose, isReady ? 0 : time / clip.Seconds, weight);
    }

    static Movement? MovementOf(Clip clip, bool isLoaded) => clip switch
    {
        _ when clip == WorkerClips.Still => null,
        _ when clip == WorkerClips.LevelUp => OrcMovements.LevelUp,
        _ when clip == WorkerClips.Walk => isLoaded ? OrcMovements.Carry : OrcMovements.Walk,
        _ when clip == WorkerClips.Stoop => OrcMovements.Stoop,
        _ when clip == WorkerClips.HandOver => OrcMovements.HandOver,
        _ when clip == WorkerClips.Sleep => OrcMovements.Doze,
        _ => isLoaded ? OrcMovements.Hold : OrcMovements.Idle,
    };
}
