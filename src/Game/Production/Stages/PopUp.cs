namespace Qel.Production;

/// <summary>Lets a look grow out of the ground while its stage is being opened. Otherwise it is simply there.</summary>
/// <param name="delay">Seconds after the stage has begun to open.</param>
sealed class PopUp(Stage stage, float delay) : Component
{
    protected override void Enable()
    {
        if (!stage.IsPlayingUnlockSequence) return;
        Owner.LocalScale = Vector3.Zero;
        Play(new VectorTween(() => Owner.LocalScale, scale => Owner.LocalScale = scale, Vector3.One, seconds: 0.4f) { Shape = Ease.OutBack, Delay = delay });
    }
}
