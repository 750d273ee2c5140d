using Engine.World;

namespace Qel.App;

/// <summary>What the camera can show the player on a tour, as every stage is.</summary>
interface ICameraStop
{
    /// <summary>What is in the middle of the screen when it is shown.</summary>
    Vector3 ZoomPos { get; }
    /// <summary>The sign that offers to build it, if there is one.</summary>
    SceneObject? BuildPrompt { get; }
    /// <summary>Makes its part of a tour, which brings the camera there. Null if it takes no part.</summary>
    Tween? OnCameraZoomIn(Camera camera);
}
