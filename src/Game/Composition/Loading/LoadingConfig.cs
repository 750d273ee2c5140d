namespace Qel.Composition;

/// <summary>How long the loading screen takes at least.</summary>
sealed class LoadingConfig
{
    /// <summary>Seconds for the whole bar when a player comes for the first time, who may want to look at it. Later it is as fast as the loading.</summary>
    public float FirstStart { get; init; } = 6;
}
