namespace Qel.App;

/// <summary>A tour of stages that can now be built.</summary>
/// <param name="OrthoSize">How much is seen afterwards; null for as much as before.</param>
/// <param name="FocusInterval">Seconds at each of them.</param>
readonly record struct MultiFocusParam(IReadOnlyList<ICameraStop> Targets, float? OrthoSize, float FocusInterval, Action? OnFinishEvent, bool ReturnToStartPos);

/// <summary>Orders that the camera knows, but that nothing in the game gives it at present.</summary>
partial class CameraController
{
    /// <summary>Shows stages that can now be built, one after the other. During another tour it is left out.</summary>
    public void PlayUnlockNewStagesSequence(MultiFocusParam param)
    {
        if (IsPlayingCinematic) param.OnFinishEvent?.Invoke();
        else Tour(param.Targets.Select(stage => Visit(stage, param.FocusInterval)),
            () => Unfocus(param.OnFinishEvent, param.ReturnToStartPos, orthoSize: param.OrthoSize));
    }

    /// <summary>Shows what an expansion has changed, and comes back.</summary>
    public void PlayUnlockExpansionStageSequence(ICameraStop targetStage, Action? onFinishSequenceEvent = null) =>
        PlayCinematic([targetStage], returnToOriginalPos: true, onFinished: onFinishSequenceEvent);

    /// <summary>The sign of a stage pops up when the camera is there.</summary>
    TweenSequence Visit(ICameraStop stage, float seconds)
    {
        var visit = new TweenSequence().Append(camera.MoveTo(stage.BuildPrompt?.Position ?? stage.ZoomPos, 1, Ease.OutCubic));
        if (stage.BuildPrompt is { } prompt)
        {
            visit.Append(prompt.ScaleTo(prompt.LocalScale, 0.3f, Ease.OutBack));
            prompt.LocalScale = default;
        }
        return visit.Wait(seconds);
    }

    /// <summary>Says what <see cref="Unfocus"/> comes back to.</summary>
    public void SetLastCameraValue(Vector3 position, float orthoSize) => last = (position, orthoSize);

    public void MoveCameraToLastPosition()
    {
        isFree = false;
        camera.Show(last.Place);
    }

    /// <summary>Leaves out the rest of the way on which a world opens.</summary>
    public void CompleteStartSequence()
    {
        if (PlayingStartSequence) way!.FinishSilently();
    }
}
