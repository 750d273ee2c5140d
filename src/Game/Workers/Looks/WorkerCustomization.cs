using Art.Figures;
using Engine.World;

namespace Qel.Workers;

/// <summary>Shows an orc as its level dresses it, posed by its clips, and with a tool while it works. Only orcs in sight are posed.</summary>
sealed class WorkerCustomization(Worker worker) : Look
{
    const float Size = 2, BlendTime = 0.2f;

    protected override void Draw(View view)
    {
        if (!view.Camera.Sees(Owner.Position, Size)) return;
        Draw(view, Orcs.Of(worker.Level));
        if (worker.Craft.Tool is { } tool && WorkerClips.IsWork(worker.Animation.Animator.Layers[0].State)) Draw(view, HandTools.Of(tool, worker.Level));
    }

    void Draw(View view, Model model)
    {
        var figures = view.Scenery.Of(model);
        figures.Straighten();
        foreach (var layer in worker.Animation.Animator.Layers)
        {
            float share = MathF.Min(1, layer.Time / BlendTime);
            if (share < 1) Pose(figures, layer.Left.State, layer.Left.Time, 1 - share);
            Pose(figures, layer.State, layer.Time, share);
        }
        figures.Add(Owner.Place);
    }

    void Pose(Figures figures, Clip clip, float time, float weight) =>
        WorkerClips.LookOf(clip, worker.Craft, isLoaded: worker.Hands.Count > 0)?.Apply(figures.Pose, time / clip.Seconds, weight);
}
