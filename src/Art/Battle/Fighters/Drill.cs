/*
 * Holds the tables of keys by which Fighter.Draw poses a figure, with times from 0 to 1.
 * Fighters.Arm gives each calling one movement for holding its weapon, which runs by the stride,
 * and one for its attack, which runs by the progress of the blow. A movement names only the bones
 * that it turns, and is applied after idling and walking. The shared keys stand above the
 * movements that use them, as static fields are set in the order of the text.
 */
using static Art.Building.Turns;
using static Art.Figures.OrcBones;

namespace Art.Battle;

/// <summary>How weapons are held, and how they are used. Every blow falls at 0.4.</summary>
static class Drill
{
    /// <summary>
    /// Leans back until 0.3, then covers the 0.85 from -0.25 to 0.6 in a tenth of the time, so that
    /// the blow looks sudden.
    /// </summary>
    static readonly PoseKey[] lunge =
        [new(0, default), new(0.3f, Pitch(-0.2f), Ahead(-0.25f)), new(0.4f, Pitch(0.28f), new(0, 0.12f, 0.6f)), new(1, default)];

    /// <summary>How a weapon is shouldered: upright and to the side, or the player would look at its point.</summary>
    static readonly PoseKey arm = Held(Pitch(-0.15f) + Roll(0.7f)), upright = Held(Pitch(-0.65f) + Yaw(1.45f));

    /// <summary>
    /// The left arm and the legs are not named, so they go on swinging with the walk.
    /// </summary>
    public static readonly Movement Shoulder = new() { { RightArm, arm }, { Tool, upright } };

    /// <summary>
    /// The legs are held apart around the mount, which also keeps the walk from swinging them.
    /// </summary>
    public static readonly Movement Ride = new()
    {
        { RightArm, arm }, { Tool, upright }, { LeftLeg, Held(Pitch(-0.6f) + Roll(-0.9f)) }, { RightLeg, Held(Pitch(-0.6f) + Roll(0.9f)) },
    };

    /// <summary>
    /// For a knight without a vehicle: he hops himself, highest at half a stride, and the first and
    /// last keys agree so that strides join without a jerk.
    /// </summary>
    public static readonly Movement HobbyHorse = new()
    {
        { RightArm, arm }, { Tool, upright }, { LeftArm, Held(Pitch(-1.1f)) },
        { Whole, new(0, default), new(0.5f, Pitch(-0.15f), Up(0.2f)), new(1, default) },
    };

    /// <summary>Holds the weapon in a raised hand.</summary>
    public static readonly Movement Brandish = new() { { Tool, Held(Pitch(1.45f)) } };

    /// <summary>
    /// Fire begins and ends with the arms at this same -1.3, so a shot leaves the handle and
    /// returns to it.
    /// </summary>
    public static readonly Movement Push = new() { { LeftArm, Held(Pitch(-1.3f)) }, { RightArm, Held(Pitch(-1.3f)) } };

    /// <summary>
    /// The tool turns against the arm: their pitches add up to -0.3, 0 and -0.3 at 0, 0.3 and 0.4.
    /// Change the two together.
    /// </summary>
    public static readonly Movement Thrust = new()
    {
        { Whole, lunge },
        { Body, new(0, default), new(0.3f, Yaw(0.55f)), new(0.4f, Yaw(-0.35f)), new(1, default) },
        { RightArm, new(0, Pitch(-0.5f)), new(0.3f, Pitch(0.5f)), new(0.4f, Pitch(-1.4f)), new(1, Pitch(-0.7f)) },
        { Tool, new(0, Pitch(0.2f)), new(0.3f, Pitch(-0.5f)), new(0.4f, Pitch(1.1f)), new(1, default) },
        { LeftLeg, new(0, default), new(0.3f, default), new(0.4f, Pitch(-0.7f)), new(1, default) },
    };

    /// <summary>
    /// The arm goes up to -2.9, nearly overhead, comes down to -0.9 at the blow and stays there
    /// while the body straightens.
    /// </summary>
    public static readonly Movement Slash = new()
    {
        { Body, new(0, default), new(0.3f, Pitch(-0.3f) + Yaw(0.4f)), new(0.4f, Pitch(0.45f) + Yaw(-0.4f), Ahead(0.2f)), new(1, default) },
        { RightArm, new(0, Pitch(-1.5f)), new(0.3f, Pitch(-2.9f) + Roll(0.3f)), new(0.4f, Pitch(-0.9f)), new(1, Pitch(-0.9f)) },
        { Tool, new(0, default), new(0.3f, Pitch(0.4f)), new(0.4f, Pitch(0.9f)), new(1, default) },
    };

    /// <summary>
    /// The left hand draws back until 0.38 and has let go by 0.45, so the shot at 0.4 falls
    /// between; the recoil peaks at 0.44.
    /// </summary>
    public static readonly Movement Shoot = new()
    {
        { Whole, new(0, default), new(0.36f, Pitch(-0.22f)), new(0.44f, Pitch(0.08f), new(0, 0.12f, -0.2f)), new(0.7f, default), new(1, default) },
        { RightArm, Held(Pitch(-1.65f)) }, { Tool, Held(Yaw(0.6f)) },
        { LeftArm, new(0, Pitch(-1.5f) + Yaw(0.7f)), new(0.38f, Pitch(-1.3f) + Yaw(0.2f), Ahead(-0.25f)), new(0.45f, Roll(-1.5f)), new(1, default) },
    };

    /// <summary>How the crew of a machine moves at a shot: it ducks, and then is glad that it went forwards.</summary>
    public static readonly Movement Fire = new()
    {
        { Whole, new(0, default), new(0.35f, default, Up(-0.15f)), new(0.48f, default, Up(0.4f)), new(0.6f, default), new(1, default) },
        { LeftArm, new(0, Pitch(-1.3f)), new(0.35f, Pitch(-0.6f)), new(0.48f, Pitch(-2.9f)), new(1, Pitch(-1.3f)) },
        { RightArm, new(0, Pitch(-1.3f)), new(0.35f, Pitch(-0.6f)), new(0.48f, Pitch(-2.9f)), new(1, Pitch(-1.3f)) },
    };

    /// <summary>
    /// With a single key the pose is the same at whatever time the movement is applied.
    /// </summary>
    static PoseKey Held(Vector3 turn) => new(0, turn);
}
