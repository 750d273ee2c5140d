/*
 * Draws the thief each frame from his current state and keeps none of its own. The state picks a
 * movement and the seconds that one round of it takes, the reward type picks the figure, and a hit
 * adds a red flash and a squash. Running also raises dust.
 */
using Art.Figures;
using Art.Looks;
using Engine.World;

namespace Qel.Features;

/// <summary>Shows a thief at what he is doing, red in the face when he is hit.</summary>
sealed class ThiefLook(Thief thief) : Look
{
    const float FlashTime = 0.25f;
    /// <summary>How far in front of him things may stand without hiding him.</summary>
    public const float Ahead = 14;
    static readonly Plume dust = Aura.Powder(0xF3DDAE) with { Way = new(0, 0.4f, 0), Seconds = 0.5f, Count = 5 };

    [Inject] readonly ThiefConfig config = null!;

    protected override void Draw(View view)
    {
        if (thief.IsDead) return;
        // The first match wins, so a hit shows over stealing, and a thief who is not at large
        // looks happy even if he was just hit.
        var (movement, seconds) = thief switch
        {
            { IsAtLarge: false } => (GuestMovements.Happy, 1),
            { IsBeingHit: true } => (Burglars.Flinch, 0.25f),
            { Phase: ThiefPhase.Stealing } => (Burglars.Loot, 0.45f),
            _ => (Burglars.Run, 0.4f),
        };
        var figures = view.Scenery.Of(Burglars.Of(config.SkinMapping[thief.Type.RewardType]));
        figures.Straighten();
        movement.Apply(figures.Pose, view.Time / seconds % 1);
        if (thief is { IsBeingHit: true, Heist.PlayBeHitEffect: true })
        {
            // Starts at 0.35, deep red, reaches 1, no tint at all, after 0.25 seconds, and is red
            // again at 0.5.
            float pale = 0.35f + 0.65f * MathF.Abs(MathF.Sin(thief.SinceHit / FlashTime * MathF.PI / 2));
            foreach (ref var part in figures.Pose.AsSpan()) part.Tint = new(1, pale, pale, 0.3f * (1 - pale));
        }
        figures.Add(Matrix4x4.CreateScale(thief.Scale) * Squash.At(thief.SinceHit) * Owner.Place, -view.Camera.Direction * Ahead);
        if (movement == Burglars.Run) dust.Draw(view, Owner.Position);
    }
}
