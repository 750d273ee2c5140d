using Engine.Geometry;

namespace Qel.Workers;

/// <summary>The orc in the player's hand as a picture, as long as it is held over the interface. An equal one draws it to itself.</summary>
sealed class HeldPicture(WorkerDrag hand) : Element
{
    const float Size = 190, Speed = 30;
    static readonly Vector2 hanging = new(0, 12), foot = new(-44, 76);
    Vector2 at;
    bool isShown;

    protected override void UpdateSelf(float seconds)
    {
        bool wasShown = isShown;
        isShown = hand is { Held: not null, IsOverWorld: false };
        var goal = hand is { MergesOnScreen: true, ScreenTarget: Element equal } ? equal.CenterOnScreen : Game.Current.Screen.Pointer.At + hanging;
        at = wasShown ? Vector2.Lerp(goal, at, MathF.Exp(-Speed * seconds)) : goal;
    }

    protected override void DrawSelf(ICanvas canvas)
    {
        if (!isShown) return;
        int level = hand.LevelShown + (hand.MergesOnScreen ? 1 : 0);
        canvas.Picture(Rect.Around(at, Size, Size), OrcPictures.Of(level));
        canvas.Text(at + foot, $"Lv {level}", Theme.Number);
    }
}
