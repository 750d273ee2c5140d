using Art.Mine;
using Engine.Geometry;
using Qel.Workers;

namespace Qel.Miner;

/// <summary>The window over the whole depth of the mine. Signs are pinned to its places, and only those in sight are laid out and moved.</summary>
sealed class ShaftScroll(ShaftPicture picture, WorkerDrag hand) : HandScroll(hand)
{
    const float RoomBelow = 420, TallestSign = 200;

    readonly List<(Element Holder, Func<Vector2> Foot)> pins = [];

    /// <summary>How far right of the window's middle the mine is.</summary>
    public float Aside { get; set; }

    float WindowHeight => Hand.Game.Screen.Size.Y;

    /// <summary>How much can be seen over the meadow. A high window has the card of its quest there.</summary>
    float Sky => ReferenceCanvas.IsWide(Hand.Game.Screen.Size) ? 570 : 810;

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

    /// <summary>The offset at which a height is in the middle, or so far from the top of the window.</summary>
    public float OffsetOf(float y, float? onScreen = null) => Math.Clamp(Sky - y * ShaftPicture.Rise - (onScreen ?? WindowHeight / 2), 0, Limit);

    float Limit => MathF.Max(0, Sky - Shaft.Bottom * ShaftPicture.Rise + RoomBelow - WindowHeight);

    protected override void UpdateSelf(float seconds)
    {
        Glide.Limit = Limit;
        Move(seconds);
        picture.Update(seconds);
        foreach (var (holder, foot) in pins)
            holder.IsVisible = Sees(foot().Y, holder.Children[0].Height ?? TallestSign) || Hand.Held is Element held && held.IsShownIn(holder);
        base.UpdateSelf(seconds);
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
}
