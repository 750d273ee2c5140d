namespace Qel.App;

/// <summary>The camera is back from a tour.</summary>
readonly record struct CinematicFinished;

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
}
