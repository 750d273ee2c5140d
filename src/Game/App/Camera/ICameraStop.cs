using Engine.World;

namespace Qel.App;

/// <summary>What the camera can show the player on a tour, as every stage is.</summary>
interface ICameraStop
{
    /// <summary>What is in the middle of the screen when it is shown.</summary>
    Vector3 ZoomPos { get; }
    /// <summary>The sign that offers to build it, if there is one.</summary>
    SceneObject? BuildPrompt { get; }
    /// <summary>Its part of a tour, with the camera on its way there, or null if it takes none.</summary>
    Tween? OnCameraZoomIn(Camera camera);
}
