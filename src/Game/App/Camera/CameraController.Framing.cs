using Engine.Geometry;
using Engine.World;
using Qel.Data;

namespace Qel.App;

/// <summary>
/// Looks at a thing beside its screen. If the camera need not go too far away for it, those whom the player keeps an eye on stay in
/// sight, too.
/// </summary>
partial class CameraController
{
    const float Height = 1.6f, Speed = 9;
    /// <summary>Room that is kept free at both sides for signs over those who stand there. Signs do not get smaller from afar.</summary>
    static readonly Edges signs = new(50, 0);
    VectorTween? approach;
    NumberTween? zoom;
    Rect? subject;

    /// <summary>The ground where those stand whom the player keeps an eye on. Null while nobody can come.</summary>
    public Func<Rect?> Company { get; set; } = () => null;

    /// <param name="ground">Where the thing stands, as a rectangle of X and Z.</param>
    public void FocusBeside(Rect ground)
    {
        Focus(camera.Target, camera.Size); // where to go is known once the screen has its size
        subject = ground;
    }

    /// <summary>Takes the player to where two places show. In a window that is too small for both it is the first.</summary>
    public void MoveToBoth(Vector3 one, Vector3 other)
    {
        var hud = frame.Layers.Hud;
        var ground = new Rect(one.X, one.Z, 0, 0).Join(new(other.X, other.Z, 0, 0));
        var (place, size) = Frame(ground, hud.Free.Clip(hud.BetweenButtons).Shrink(signs).Size);
        if (size <= Camera.Farthest) MoveToPosition(place, orthoSize: size);
        else MoveToPosition(one, orthoSize: GameDefine.ZOOM_ORTHO_SIZE);
    }

    /// <summary>
    /// Keeps the thing in the free part of the window. Its screen takes its final size only after it has opened, and may change it.
    /// </summary>
    protected override void LateUpdate(float seconds)
    {
        var hud = frame.Layers.Hud;
        if (subject is not { } ground || hud.Covered == default) return;
        var free = hud.Free.Shrink(signs).Size;
        var (place, size) = Company() is { } company && Frame(ground.Join(company), free) is { Size: <= Camera.Farthest } both
            ? both
            : Frame(ground, free);
        size = MathF.Min(size, Camera.Farthest);
        if (IsPlaying)
        {
            approach!.Goal = place;
            zoom!.Goal = size;
            return;
        }
        float passed = Game.InterfaceClock.Passed;
        camera.Show(Vector3.Lerp(place, camera.Target, MathF.Exp(-Speed * passed)));
        camera.Show(Ease.Approach(camera.Size, size, Speed, passed));
    }

    /// <summary>
    /// Where the camera must be, and how far it must see, for a stretch of ground and the signs over it to fill the free part of the window.
    /// </summary>
    (Vector3 Place, float Size) Frame(Rect ground, Vector2 free)
    {
        float height = ground.Height * MathF.Sin(Camera.Pitch) + Height * MathF.Cos(Camera.Pitch);
        float size = MathF.Max(GameDefine.ZOOM_ORTHO_SIZE, camera.SizeAt(MathF.Min(free.X / ground.Width, free.Y / height)));
        return (Middle(ground) - new Vector3(0, 0, Height / 2 / MathF.Tan(Camera.Pitch)), size);
    }

    Vector3 Middle(Rect ground) => new(ground.Center.X, camera.Target.Y, ground.Center.Y);
}
