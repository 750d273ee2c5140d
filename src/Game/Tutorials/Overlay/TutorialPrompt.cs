using Art.Figures;
using Engine.Geometry;
using Qel.Data;

namespace Qel.Tutorials;

/// <summary>An orc with a speech bubble. It finds its own place: next to what is shown, and never on it.</summary>
sealed class TutorialPrompt : Element
{
    const float BehindHand = 0.5f, LettersASecond = 45, Gap = 30, Rim = 24, GlideSpeed = 10, UnderSkip = HUDView.TopHeight + 90, Narrowest = 520, InBattle = 640;
    static readonly BoxStyle paper = Theme.Bubble with { Radius = 42, BorderWidth = 7, Shadow = 18 };
    readonly Label text;
    readonly Element body, goOn;
    readonly TransitionPlayer movement;
    readonly float usualWidth;
    Vector2? place;
    float spoken, passed;

    public TutorialPrompt(PromptStyle style)
    {
        bool isLarge = style == PromptStyle.Large;
        float figure = isLarge ? 380 : 250;
        usualWidth = isLarge ? 1020 : 850;
        text = Note("").Sized(isLarge ? 48 : 42).CenteredVertically();
        goOn = Buttons.Picture("next", 72, Theme.Green with { Radius = 36 }, CompleteAnim).At(Align.End, Align.End).WithMargin(0, 0, 30, -30);
        goOn.Beat(0.15f);
        var bubble = Overlay(text.WithMargin(figure * 0.5f, 30, 36, 36)).On(paper).WithMargin(figure * 0.36f, 0, 0, 0);
        var speaker = new ModelView(2.75f, DrawSpeaker) { Yaw = 0.45f, Speed = 0 }.Wide(figure).High(figure).At(Align.Start, Align.End);
        var least = new Element { Height = isLarge ? 240 : 160 };
        body = Overlay(least, bubble, speaker.WithMargin(-figure * 0.08f, -figure, 0, -figure * 0.08f), goOn).Wide(usualWidth);
        movement = new(body);
        Children.Add(body);
        IsVisible = false;
    }

    [Unused] public string Text => text.Text;
    public bool IsSpeaking => spoken < text.Text.Length;
    /// <summary>What is pointed at.</summary>
    public Rect? Near { get; set; }
    /// <summary>More that stays free if there is room.</summary>
    public Rect? Beside { get; set; }
    public bool AsksForTap { get; set; }
    /// <summary>Whether it leaves the lane of a battle free: it stands beside that, or in a high window over the fort, where the fight comes last.</summary>
    public bool IsInBattle { get; set; }

    public void SetContent(string content)
    {
        text.Text = content;
        text.Revealed = 0;
        spoken = 0;
        place = null;
        IsVisible = true;
        movement.Enter(Transition.Pop);
    }

    public void Hide() => movement.Leave(Transition.Pop, () => IsVisible = false);

    public void CompleteAnim() => spoken = text.Text.Length;

    /// <summary>Makes the bubble jump, after a press that leads nowhere until its words are followed.</summary>
    public void Insist()
    {
        CompleteAnim();
        body.Bump(0.08f);
    }

    void DrawSpeaker(Engine.World.View view, Matrix4x4 stand) =>
        view.Draw(Orcs.Of(3), stand, IsSpeaking ? OrcMovements.Cheer : OrcMovements.Idle, view.Time / (IsSpeaking ? 1 : 2.4f) % 1);

    protected override void UpdateSelf(float seconds)
    {
        passed = seconds;
        spoken += LettersASecond * seconds;
        text.Revealed = (int)spoken;
        goOn.IsVisible = AsksForTap && !IsSpeaking;
        body.Width = IsInBattle ? InBattle : FindWidth();
        bool isInTheWay = Game.Current.Screen.Pointer.Dragged != null; // it would hide the orc that is carried
        Opacity = Ease.Approach(Opacity, isInTheWay ? BehindHand : 1, 12, seconds);
        base.UpdateSelf(seconds);
    }

    /// <summary>In a small window it gets narrower rather than lie on a card that leaves no room above or below.</summary>
    float FindWidth()
    {
        if (Beside is not { } card || MathF.Max(card.Y, Area.Bottom - card.Bottom) > Rim + body.WantedSize.Y + Gap) return usualWidth;
        float left = card.X - Gap - Rim;
        return left < Narrowest ? usualWidth : MathF.Min(left, usualWidth);
    }

    /// <summary>A tap on it is a tap on what lies behind.</summary>
    protected override Element? FindInside(Vector2 point) => null;

    protected override void ArrangeContent(Rect room)
    {
        var size = body.WantedSize;
        var wanted = Choose(room.Shrink(new(Rim, UnderSkip, Rim, Rim)), size);
        place = place is { } before ? Vector2.Lerp(wanted, before, MathF.Exp(-GlideSpeed * passed)) : wanted;
        body.Arrange(Rect.Around(place.Value, size.X, size.Y));
    }

    /// <summary>Where its middle goes. Without anything to point at, it stands over the tray.</summary>
    Vector2 Choose(Rect room, Vector2 size)
    {
        var middles = room.Shrink(new(size.X / 2, size.Y / 2));
        bool isWide = ReferenceCanvas.IsWide(Area.Size);
        if (IsInBattle) return isWide ? new(middles.X, middles.Bottom - 2 * HUDView.TrayHeight) : new(room.Center.X, middles.Y + Gap);
        if (Near is not { } near) return new(room.Center.X, middles.Bottom - HUDView.TrayHeight - (isWide ? 40 : 190));
        var along = new Vector2(Math.Clamp(near.Center.X, middles.X, middles.Right), Math.Clamp(near.Center.Y, middles.Y, middles.Bottom));
        var reach = size / 2 + new Vector2(Gap);
        if (Beside is { } more)
        {
            if (MathF.Min(more.X, near.X) - reach.X is var left && left >= middles.X) return along with { X = left };
            if (MathF.Max(more.Bottom, near.Bottom) + reach.Y is var below && below <= middles.Bottom) return along with { Y = MathF.Min(below + Gap, middles.Bottom) };
            float highest = isWide ? Rim + size.Y / 2 : middles.Y; // the way out is further left there
            if (MathF.Min(more.Y, near.Y) - size.Y / 2 is var above && above + Gap >= highest) return along with { Y = MathF.Max(above - Gap, highest) };
        }
        if (near.Y - reach.Y >= middles.Y) return along with { Y = near.Y - reach.Y };
        if (near.Bottom + reach.Y + Gap <= middles.Bottom) return along with { Y = near.Bottom + reach.Y + Gap };
        return near.X - reach.X >= middles.X ? along with { X = near.X - reach.X } : along with { Y = middles.Y };
    }
}
