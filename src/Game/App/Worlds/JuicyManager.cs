using Art.Worlds;
using Engine.Geometry;

namespace Qel.App;

/// <summary>Lets trees drop some leaves on whoever taps them, and sails whirl.</summary>
sealed class JuicyManager(Land land, Surroundings surroundings) : Component
{
    const float Crown = 1.9f;
    [Inject] readonly WorldFrame frame = null!;
    [Inject] readonly ParticleInstanceManager effects = null!;
    [Inject] readonly AudioManager audio = null!;

    protected override void Start() => frame.World.TappedElsewhere = Touch;

    void Touch(Ray pointer)
    {
        if (surroundings.Sails.FirstOrDefault(sail => sail.IsUnder(pointer)) is { } sail) Whirl(sail);
        else Shake(pointer);
    }

    void Whirl(SailSpin sail)
    {
        sail.IncreaseSpeed();
        audio.PlaySFX("Squeak", 0.5f);
    }

    void Shake(Ray pointer)
    {
        if (land.TreeUnder(pointer) is not { } tree) return;
        effects.Spawn("FallingLeaves", tree + new Vector3(0, Crown, 0));
        audio.PlaySFX("HitTree", 0.5f);
    }
}
