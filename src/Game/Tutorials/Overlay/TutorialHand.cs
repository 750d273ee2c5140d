using Engine.Geometry;

namespace Qel.Tutorials;

/// <summary>Taps on a place of the screen, or carries a card from one to another, again and again. It may be told anew in each frame.</summary>
sealed class TutorialHand : Element
{
    const float Size = 170, TapRound = 0.8f, TapTravel = 50, DragRound = 2.4f, RingSize = 190;
    const string Circle = "M50 7 C74 7 93 26 93 50 C93 74 74 93 50 93 C26 93 7 74 7 50 C7 26 26 7 50 7 Z";
    static readonly Picture ring = new("ring", new(100, 100), [new(Circle, default, default, Theme.Bark, 11), new(Circle, default, default, 0xFFFFFF, 6)]);
    static readonly Vector2 fingertip = new(0.1f * Size, 0.42f * Size);
    readonly Picture hand = Icons.Get("hand");
    Picture? carried;
    float time, clearance;

    /// <summary>Where to press. Null while there is no hand.</summary>
    public Vector2? At { get; private set; }
    /// <summary>Where to let go, if it is a drag.</summary>
    public Vector2? DragEnd { get; private set; }

    /// <summary>All of the screen that it moves in.</summary>
    public Rect? Extent
    {
        get
        {
            if (At is not { } at) return null;
            var end = DragEnd ?? at + new Vector2(0, (IsFromAbove ? -1 : 1) * (clearance + Size * 0.7f));
            var size = Vector2.Abs(end - at) + new Vector2(DragEnd == null && clearance > 0 ? RingSize : 2.2f * RingSize);
            return Rect.Around((at + end) / 2, size.X, size.Y);
        }
    }

    /// <summary>Whether the hand points from above, since there is no room for it below its place at the foot of the screen.</summary>
    bool IsFromAbove => At?.Y > Area.Bottom - 2 * Size;

    /// <param name="clearance">How far from the place its fingertip stays, so that a word on a button can be read.</param>
    public void SetHand(Vector2 at, float clearance = 0)
    {
        At = at;
        DragEnd = null;
        this.clearance = clearance;
    }

    public void SetHandDrag(Vector2 start, Vector2 end, Picture? card = null)
    {
        At = start;
        DragEnd = end;
        carried = card;
    }

    public void ResetHand() => At = DragEnd = null;

    protected override void UpdateSelf(float seconds) => time = At == null ? 0 : time + seconds;

    protected override void DrawSelf(ICanvas canvas)
    {
        if (At is not { } at) return;
        DrawRing(canvas, DragEnd ?? at, time % TapRound / TapRound);
        if (DragEnd is not { } end) DrawTap(canvas, at);
        else if (Game.Current.Screen.Pointer.Dragged == null) DrawDrag(canvas, at, end, time % DragRound / DragRound);
    }

    static void DrawRing(ICanvas canvas, Vector2 at, float share)
    {
        canvas.PushPose(new(at) { Scale = new(0.35f + 0.75f * Ease.OutQuad(share)), Opacity = 1 - share * share });
        canvas.Picture(Rect.Around(at, RingSize, RingSize), ring);
        canvas.PopPose();
    }

    void DrawTap(ICanvas canvas, Vector2 at)
    {
        float away = clearance + TapTravel * Ease.OutQuad(1 - MathF.Abs(1 - 2 * (time % TapRound / TapRound)));
        canvas.PushPose(new(at) { Turn = IsFromAbove ? MathF.PI : 0, Opacity = MathF.Min(1, 5 * time) });
        canvas.Picture(Rect.Around(at + fingertip + new Vector2(0, away), Size, Size), hand);
        canvas.PopPose();
    }

    void DrawDrag(ICanvas canvas, Vector2 start, Vector2 end, float share)
    {
        var at = Vector2.Lerp(start, end, Ease.InOutQuad(Math.Clamp((share - 0.17f) / 0.63f, 0, 1)));
        canvas.PushPose(new(at) { Opacity = MathF.Min(1, 8 * MathF.Min(share, 1 - share)) });
        if (carried != null) canvas.Picture(Rect.Around(at, Size, Size), carried);
        canvas.Picture(Rect.Around(at + fingertip, Size, Size), hand);
        canvas.PopPose();
    }
}
