namespace Qel.Production;

/// <summary>Lets a look grow out of the ground while its stage is being opened. Otherwise it is simply there.</summary>
/// <param name="delay">Seconds after the stage has begun to open.</param>
sealed class PopUp(Stage stage, float delay) : Component
{
    protected override void Enable()
    {
        if (!stage.IsPlayingUnlockSequence) return;
        Owner.LocalScale = Vector3.Zero;
        var grow = Owner.ScaleTo(Vector3.One, 0.4f, Ease.OutBack);
        grow.Delay = delay;
        Play(grow);
    }
}
