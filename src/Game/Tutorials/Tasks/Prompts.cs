using Engine.Geometry;

namespace Qel.Tutorials;

/// <summary>Says something until the player taps. A tap while it is still being said only shows all of it.</summary>
class Prompt(string? text) : TutorialTask(Manner.Leading)
{
    /// <summary>Seconds after which it goes by itself; never at 0.</summary>
    public float Timeout { get; init; }
    /// <summary>Taps in its first seconds were meant for what came before.</summary>
    public float DelayCompletion { get; init; } = 1;
    public bool UseBlackBackground { get; init; }
    public bool SetAdTicketOnExit { get; init; }

    public override string?[] Texts => [text];
    protected override bool IsDone => Timeout > 0 && Age > Timeout;

    protected override void Start()
    {
        Say(text);
        if (UseBlackBackground) Darken();
        if (SetAdTicketOnExit) Undo(new Actions(Flow).SetDefaultAdTicket);
        Keep(tutorialView.Block.OnTap.Where(_ => tutorialView.WaitsForTap).Subscribe(_ => GoOn()));
    }

    protected override void Update() => tutorialView.WaitsForTap = Age > DelayCompletion;

    void GoOn()
    {
        audio.PlaySFX("Click", 0.5f);
        Complete();
    }
}

/// <summary>A task about an element of the interface, which may take a moment to come, and may be made anew meanwhile.</summary>
abstract class ElementTask(string elementId, string? prompt) : TutorialTask(Manner.Leading)
{
    bool hasSpoken;

    /// <summary>Seconds until it says what to press. Whoever knows that already may press at once.</summary>
    public float PromptDelay { get; init; } = 0.5f;

    public override string?[] Texts => [prompt];
    /// <summary>The element that is lifted above the block layer. Null while it is not there.</summary>
    protected Element? Target { get; private set; }
    protected override string? Obstacle => Target == null ? $"Element with id {elementId} not found" : null;

    protected override void Update()
    {
        var found = Game.Screen.Root.FindShown(Flow.Aliases.GetValueOrDefault(elementId, elementId));
        if (found != Target) Take(found);
        if (Target == null) tutorialView.Hand.ResetHand();
        else if (Age >= PromptDelay) Present(Target);
    }

    void Present(Element target)
    {
        if (!hasSpoken) Say(prompt);
        hasSpoken = true;
        Show(target);
    }

    void Take(Element? found)
    {
        if (Target != null) tutorialView.Block.Return(Target);
        Target = found;
        if (found == null) return;
        tutorialView.Block.MoveUp(found);
        tutorialView.Subject = Around<PageView>(found) != null ? found : Around<UIView>(found)?.Content ?? Around<Callout>(found)?.Children[0];
        Around<ScrollView>(found)?.Reveal(found);
    }

    /// <summary>Called in each frame in which the element is there, once its time has come.</summary>
    protected abstract void Show(Element target);

    protected static T? Around<T>(Element? element) where T : Element => element == null ? null : element as T ?? Around<T>(element.Parent);
}

/// <summary>Frames an element and says something about it, until the player taps anywhere.</summary>
sealed class Highlight(string elementId, string prompt) : ElementTask(elementId, prompt)
{
    const float LeastLook = 1;

    public Edges Padding { get; init; } = new(12);

    protected override void Start()
    {
        var pointer = Game.Screen.Pointer;
        pointer.Clicked += GoOn;
        Keep(Disposable.Create(() => pointer.Clicked -= GoOn));
    }

    /// <summary>A press on the element itself does what it always does, and one that takes a reward leads nowhere.</summary>
    void GoOn(Element clicked) =>
        IsCompleted |= clicked is not Button { Collects: true } && (tutorialView.WaitsForTap || Target != null && clicked.IsShownIn(Target));

    protected override void Show(Element target)
    {
        Darken();
        tutorialView.SetHighlight(target, Padding);
        tutorialView.WaitsForTap = Age > PromptDelay + LeastLook;
    }
}
