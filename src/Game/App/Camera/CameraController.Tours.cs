namespace Qel.App;

/// <summary>The camera is back from a tour.</summary>
[Unused]
readonly record struct CinematicFinished;

/// <summary>A tour of stages that can now be built.</summary>
/// <param name="OrthoSize">How much is seen afterwards; null for as much as before.</param>
/// <param name="FocusInterval">Seconds at each of them.</param>
readonly record struct MultiFocusParam(IReadOnlyList<ICameraStop> Targets, float? OrthoSize, float FocusInterval, Action? OnFinishEvent, bool ReturnToStartPos);

/// <summary>Ways on which the player only watches.</summary>
partial class CameraController
{
    const float StartOrthoSize = 28, EndOrthoSize = 21;

    /// <summary>Lets each stage show itself. <see cref="CinematicFinished"/> is published when the camera is back.</summary>
    /// <param name="sequenceAdditional">What is to be seen after the last stage.</param>
    public void PlayCinematic(IReadOnlyList<ICameraStop> stages, bool returnToOriginalPos,
        Action? onStart = null, Action? onFinished = null, Tween? sequenceAdditional = null)
    {
        onStart?.Invoke();
        var rest = sequenceAdditional == null ? null : new TweenSequence().Append(sequenceAdditional).Wait(1);
        Tour(stages.Select(stage => stage.OnCameraZoomIn(camera)).Append(rest), () =>
        {
            onFinished?.Invoke();
            Unfocus(() => Publish(new CinematicFinished()), returnToOriginalPos);
        });
    }

    /// <summary>Shows stages that can now be built, one after the other. During another tour it is left out.</summary>
    [Unused]
    public void PlayUnlockNewStagesSequence(MultiFocusParam param)
    {
        if (IsPlayingCinematic) param.OnFinishEvent?.Invoke();
        else Tour(param.Targets.Select(stage => Visit(stage, param.FocusInterval)),
            () => Unfocus(param.OnFinishEvent, param.ReturnToStartPos, orthoSize: param.OrthoSize));
    }

    /// <summary>Shows what an expansion has changed, and comes back.</summary>
    [Unused]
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

    void Tour(IEnumerable<Tween?> stops, Action onFinished)
    {
        Remember();
        IsFocus = true;
        var tour = new TweenSequence().Append(camera.MoveTo(CloseUpOrthoSize, 0.8f)).Wait(0.3f);
        foreach (var stop in stops)
            if (stop != null) tour.Append(stop);
        frame.Layers.CinematicBar.Show();
        Send(Errand.Tour, tour, () =>
        {
            frame.Layers.CinematicBar.Hide();
            onFinished();
        });
    }

    /// <summary>Shows a world from far away, for the moment before it opens.</summary>
    public void SetupStartSequence() => camera.Show(StartOrthoSize);

    public void PlayStartSequence(Action? onCompleted = null)
    {
        EndErrand();
        SetupStartSequence();
        Send(Errand.Opening, camera.MoveTo(EndOrthoSize, 1), onCompleted);
    }

    /// <summary>Leaves out the rest of the way on which a world opens.</summary>
    [Unused]
    public void CompleteStartSequence()
    {
        if (PlayingStartSequence) way!.FinishSilently();
    }
}
