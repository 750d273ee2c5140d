namespace Qel.Data;

/// <summary>What is seen while a world is loaded: a piece of it.</summary>
sealed class LoadingScreenArtConfig
{
    /// <summary>What stands in the middle of it: a thing of the scenery, or the building of a stage. Without one it is the world's landmark.</summary>
    public string Icon { get; init; } = "";
}
