using Art.Figures;
using Art.Looks;
using Engine.World;
using Qel.App;

namespace Qel.Workers;

/// <summary>
/// Shows an orc as its level dresses it, posed by its clips, and with its tool at work. Only orcs in sight are posed. It jumps for an equal one in
/// the player's hand, and for joy when others nearby have become one.
/// </summary>
sealed class WorkerCustomization(Worker worker) : Look
{
    const float Size = 2, BlendTime = 0.2f, FirstSnore = 1, DuckTime = 0.2f, Pride = 0.5f, JumpTime = 0.6f, BeforeLoad = 1.65f;
    static readonly Vector3 head = new(0, 1.2f, 0), foot = new(0, 0.3f, 0);
    [Inject] readonly WorkerDrag hand = null!;
    [Inject] readonly MergeShow merge = null!;
    [Inject] readonly ParticleEffectManager effects = null!;
    [Inject] readonly AudioManager audio = null!;
    double landed = double.NegativeInfinity;

    /// <summary>The level as which it ducks before it rises to its present one.</summary>
    public int LevelBefore { get; set; }

    /// <summary>Falls to the ground, which gives way a little.</summary>
    public void Land()
    {
        landed = Game.InterfaceClock.Now;
        audio.PlaySFX("DropOrc", 0.7f);
        effects.PlayDustVFX(Owner.Position);
    }

    protected override void Draw(View view)
    {
        if (hand.Held == worker || !view.Camera.Sees(Owner.Position, Size)) return;
        var rise = worker.Animation.Animator.Layers[1];
        bool rises = rise.State == WorkerClips.LevelUp;
        int level = rises && rise.Time < DuckTime ? LevelBefore : worker.Level;
        float swelling = Pride * MathF.Sin(MathF.PI * Math.Clamp(rise.Time / DuckTime - 1, 0, 3) / 3);
        var place = (rises ? Matrix4x4.CreateScale(1 + swelling) : Squash.At((float)(Game.InterfaceClock.Now - landed))) * Owner.Place;
        bool isAttracted = hand.Attracts(worker);
        var plate = worker.IsTemporary ? new(Owner.Position + foot, level, Plates.Porter) : Plates.OfLevel(Owner.Position + foot, level, rises: isAttracted);
        view.Draw(plate with { Ahead = BeforeLoad });
        if (isAttracted || !rises && merge.IsCheeredBy(worker))
        {
            view.Draw(Orcs.Of(level), place, OrcMovements.Cheer, (view.Time / JumpTime + MathF.Abs(Owner.Position.X)) % 1);
            return;
        }
        Draw(view, Orcs.Of(level), place);
        if (worker.DoubleSpeedValue > 1) Spells.Haste.Draw(view, Owner.Position);
        if (worker.IsAtWork && worker.Craft.Tool is { } tool) Draw(view, HandTools.Of(tool, level), place);
        if (worker.Animation.Animator.Layers[0] is { Time: > FirstSnore } now && now.State == WorkerClips.Sleep) Snoring.Draw(view, Owner.Position + head);
    }

    void Draw(View view, Model model, in Matrix4x4 place)
    {
        var figures = view.Scenery.Of(model);
        figures.Straighten();
        foreach (var layer in worker.Animation.Animator.Layers)
        {
            float share = layer.HasLooped ? 1 : MathF.Min(1, layer.Time / BlendTime);
            if (share < 1) Pose(figures.Pose, layer.Left.State, layer.Left.Time, 1 - share);
            Pose(figures.Pose, layer.State, layer.Time, share);
        }
        figures.Add(place);
    }

    void Pose(PartPose[] pose, Clip clip, float time, float weight)
    {
        bool isReady = clip == WorkerClips.Stand && worker.IsAtWork; // for the next hit
        bool works = isReady || clip == WorkerClips.Hit || clip == WorkerClips.LastHit || clip == WorkerClips.Work;
        var movement = works ? worker.Craft.Movement : MovementOf(clip, worker.IsLoaded);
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
