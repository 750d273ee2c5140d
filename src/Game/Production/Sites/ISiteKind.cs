using Qel.Data;

namespace Qel.Production;

/// <summary>
/// Builds a stage that is neither field nor workshop, such as the well. A feature's installer that is also of this kind is asked wherever a
/// map of its list has a site for the stage.
/// </summary>
interface ISiteKind
{
    StageType StageType { get; }

    /// <summary>Where visitors stand, seen from the site's pile. Nothing grows there, and no orc rests there.</summary>
    IEnumerable<Vector3> VisitorPlaces => [];

    /// <summary>Where its orcs rest, seen from the pile. Without one, the nearest free ground is found for them.</summary>
    Vector3? RestPlace => null;

    /// <summary>The place of each of them, seen from the pile, if they do not lie in lines as elsewhere.</summary>
    IEnumerable<Vector3> Beds => [];

    /// <summary>The stage with all that belongs to it. What is in the way of walkers is closed on <paramref name="ground"/>.</summary>
    SceneObject Build(StageSite site, Vector3 restPlace, WalkGround ground);
}
