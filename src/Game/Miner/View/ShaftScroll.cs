using Art.Mine;
using Engine.Geometry;
using Qel.Workers;

namespace Qel.Miner;

/// <summary>The window over the whole depth of the mine. Signs are pinned to its places, and only those in sight are laid out and moved.</summary>
sealed class ShaftScroll(ShaftPicture picture, WorkerDrag hand) : Element
{
    const float RoomBelow = 420, TallestSign = 200, EdgeHeight = 330, EdgeSpeed = 1100, EdgeDelay = 0.3f;

    readonly List<(Element Holder, Func<Vector2> Foot)> pins = [];
    float atEdge;

    public Glide Glide { get; } = new();

    /// <summary>Whether an orc that is held near the upper or lower edge moves the mine.</summary>
    public bool FollowsHand { get; set; }

    /// <summary>How far right of the window's middle the mine is.</summary>
    public float Aside { get; set; }

    float WindowHeight => hand.Game.Screen.Size.Y;

    /// <summary>Over the meadow. A high window has the card of its quest there.</summary>
    float Sky => ReferenceCanvas.IsWide(hand.Game.Screen.Size) ? 640 : 900;

    /// <summary>Shows an element with the middle of its lower edge at a place of the mine.</summary>
    public T Pin<T>(T element, Func<Vector2> foot) where T : Element
    {
        var holder = Overlay(element);
        pins.Add((holder, foot));
        Children.Add(holder);
        return element;
    }

    public T Pin<T>(T element, float x, float y) where T : Element => Pin(element, () => new(x, y));

    public Vector2 ToScreenPlace(Vector2 place) =>
        new(Area.Center.X + Aside + place.X * ShaftPicture.Unit, Sky - Glide.Offset - place.Y * ShaftPicture.Rise);

    public bool Sees(float y, float margin = 0) => MathF.Abs(ToScreenPlace(new(0, y)).Y - WindowHeight / 2) < WindowHeight / 2 + margin;

    /// <summary>The offset at which a height is in the middle.</summary>
    public float OffsetOf(float y) => Math.Clamp(Sky - y * ShaftPicture.Rise - WindowHeight / 2, 0, Limit);

    float Limit => MathF.Max(0, Sky - Shaft.Bottom * ShaftPicture.Rise + RoomBelow - WindowHeight);

    protected override void UpdateSelf(float seconds)
    {
        Glide.Limit = Limit;
        Glide.Update(seconds);
        FollowHand(seconds);
        picture.Update(seconds);
        foreach (var (holder, foot) in pins)
            holder.IsVisible = Sees(foot().Y, holder.Children[0].Height ?? TallestSign) || hand.Held is Element held && held.IsShownIn(holder);
        base.UpdateSelf(seconds);
    }

    void FollowHand(float seconds)
    {
        var screen = hand.Game.Screen;
        var at = screen.Pointer.At;
        int way = hand.Held == null || !FollowsHand || Glide.IsLocked ? 0 : at.Y < EdgeHeight ? -1 : at.Y > Area.Bottom - EdgeHeight ? 1 : 0;
        atEdge = way != 0 && screen.Root.FindAt(at)?.IsShownIn(this) == true ? atEdge + seconds : 0;
        if (atEdge < EdgeDelay) return; // cards pass the lower edge on their way from the bar
        Glide.GoTo(Glide.Offset + way * EdgeSpeed * seconds, atOnce: true);
        hand.CarryCard(at);
    }

    protected override void ArrangeContent(Rect room)
    {
        foreach (var (holder, foot) in pins)
        {
            if (!holder.IsVisible) continue;
            var at = ToScreenPlace(foot());
            var size = holder.WantedSize;
            holder.Arrange(new(at.X - size.X / 2, at.Y - size.Y, size.X, size.Y));
        }
    }

    protected override void DrawSelf(ICanvas canvas)
    {
        picture.Draw(canvas, Area, origin: ToScreenPlace(default));
        base.DrawSelf(canvas);
    }

    protected override bool TakesDrag(Vector2 travel) => Glide.Take();
    protected override void Drag(Vector2 from, Vector2 to) => Glide.Drag(to.Y - from.Y);
    protected override void Drop(Vector2? at) => Glide.LetGo();
    protected override bool TurnWheel(Vector2 at, float notches) => Glide.Wheel(notches);
}
