using Engine.Geometry;
using Engine.Input;

namespace Qel.Locks;

/// <summary>Lies over everything while a tutorial leads. It takes all presses but those on what was lifted above it, and on what is due to the player.</summary>
sealed class BlockLayer : Element
{
    const float Darkest = 0.7f, DimSpeed = 9;
    static readonly Color night = 0x180C20;
    readonly List<Element> lifted = [];
    bool isDark, isLookingBeneath;
    float darkness;

    Element Root
    {
        get
        {
            Element root = this;
            while (root.Parent != null) root = root.Parent;
            return root;
        }
    }

    /// <summary>Told where the layer was tapped.</summary>
    public Subject<Vector2> OnTap { get; } = new();
    public bool IsBlockedUIInteraction { get; private set; }
    public IReadOnlyList<Element> Lifted => lifted;
    /// <summary>Says where the pointer reaches the world all the same.</summary>
    public Predicate<Vector2>? OpensWorldAt { get; set; }

    public void BlockUIInteraction(bool value, bool useBlackBackground = false)
    {
        IsBlockedUIInteraction = value;
        isDark = value && useBlackBackground;
    }

    /// <summary>Keeps an element bright and within reach. It stays where it is in its own screen.</summary>
    public void MoveUp(Element element)
    {
        if (!lifted.Contains(element)) lifted.Add(element);
    }

    public void Return(Element element) => lifted.Remove(element);

    public void ReturnAll()
    {
        lifted.Clear();
        OpensWorldAt = null;
    }

    /// <summary>Whether it keeps the player from an element that he sees. Signs belong to their things in the world, whose locks are elsewhere.</summary>
    public bool Withholds(Element element) => IsBlockedUIInteraction && !IsOnSign(element) && !IsFree(element) && element.LiesBehind(this);

    static bool IsOnSign(Element? element) => element is WorldSign || element != null && IsOnSign(element.Parent);

    bool IsFree(Element element)
    {
        if (element is Button { Collects: true }) return true;
        foreach (var free in lifted)
            if (element.IsShownIn(free)) return true;
        return false;
    }

    /// <summary>What a press would meet without this layer.</summary>
    public Element? FindBeneath(Vector2 point)
    {
        isLookingBeneath = true;
        var found = Root.FindAt(point);
        isLookingBeneath = false;
        return found;
    }

    protected override Element? FindInside(Vector2 point) => !IsBlockedUIInteraction || isLookingBeneath || LetsThrough(point) ? null : this;

    bool LetsThrough(Vector2 point)
    {
        if (FindBeneath(point) is not { } found) return false;
        return IsFree(found) || found is WorldTouch && OpensWorldAt?.Invoke(point) == true;
    }

    protected override void Click(Vector2 at) => OnTap.OnNext(at);

    /// <summary>Takes every key while it blocks, even the back key.</summary>
    public override bool UseKey(KeyPressed key) => IsBlockedUIInteraction;

    protected override void UpdateSelf(float seconds) => darkness = Ease.Approach(darkness, isDark ? Darkest : 0, DimSpeed, seconds);

    protected override void DrawSelf(ICanvas canvas)
    {
        if (darkness < 0.01f) return;
        canvas.PushPose(new(default) { Opacity = darkness });
        canvas.Fill(Area, night);
        canvas.PopPose();
        foreach (var element in lifted)
            if (element.IsShownIn(Root)) element.DrawAgain(canvas);
    }
}
