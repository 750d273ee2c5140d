using Art.Village;
using Engine.Geometry;
using Engine.World;

namespace Qel.App;

/// <summary>A wind wheel that whirls when it is tapped, and then calms down.</summary>
sealed class SailSpin(Matrix4x4 place) : Look
{
    /// <summary>What the sheets call it.</summary>
    public const string Name = "Sail";
    public const float DefaultSpeed = 40, MaxSpeed = 900;
    const float AccSpeed = 350;
    float degrees;

    /// <summary>In degrees a second.</summary>
    public float Speed { get; private set; } = DefaultSpeed;
    public Vector3 Foot => place.Translation;

    public bool IsUnder(Ray pointer) =>
        pointer.HitBox(Foot - new Vector3(WindPump.Reach, 0, 1), Foot + new Vector3(WindPump.Reach, WindPump.Height, 1)) != null;

    public void IncreaseSpeed() => Speed = MathF.Min(Speed + AccSpeed, MaxSpeed);

    protected override void Update(float seconds)
    {
        degrees = (degrees + Speed * seconds) % 360;
        Speed = MathF.Max(DefaultSpeed, Speed - seconds * (Speed - DefaultSpeed));
    }

    protected override void Draw(View view) => view.Draw(WindPump.Figure, place, WindPump.Turning, degrees / 360);
}
