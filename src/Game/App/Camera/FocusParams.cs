namespace Qel.App;

/// <summary>A stage to go to.</summary>
readonly record struct SingleFocusParam(ICameraStop Target, float OrthoSize);

/// <summary>A tour of stages that can now be built.</summary>
/// <param name="OrthoSize">How much is seen afterwards; null for as much as before.</param>
/// <param name="FocusInterval">Seconds at each of them.</param>
readonly record struct MultiFocusParam(IReadOnlyList<ICameraStop> Targets, float? OrthoSize, float FocusInterval, Action? OnFinishEvent, bool ReturnToStartPos);
