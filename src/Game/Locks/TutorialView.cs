using Engine.Input;

namespace Qel.Locks;

/// <summary>Lies over everything while a tutorial speaks. So far it only keeps the player from touching what lies below.</summary>
sealed class TutorialView : Element
{
    static readonly BoxStyle night = new(0, new(0, 0, 0, 0xCC), new(0, 0, 0, 0xCC));

    public TutorialView()
    {
        IsSolid = true;
        IsVisible = false;
    }

    public Subject<Unit> OnTap { get; } = new();
    public bool IsBlockedUIInteraction => IsVisible;

    public void BlockUIInteraction(bool value, bool useBlackBackground = false)
    {
        IsVisible = value;
        Background = useBlackBackground ? night : null;
    }

    protected override void Click(Vector2 at) => OnTap.OnNext(default);

    /// <summary>Not even the back key gets past it.</summary>
    public override bool UseKey(KeyPressed key) => true;
}
