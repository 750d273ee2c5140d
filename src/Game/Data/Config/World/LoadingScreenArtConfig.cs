using System.Numerics;

namespace Qel.Data;

/// <summary>What is seen while a world is loaded: its picture, and two orcs beside it.</summary>
sealed class LoadingScreenArtConfig
{
    public string Icon { get; init; } = "";
    /// <summary>In units of the screen, from the middle.</summary>
    public Vector3 Worker1LocalPosition { get; init; }
    public Vector3 Worker2LocalPosition { get; init; }
}
