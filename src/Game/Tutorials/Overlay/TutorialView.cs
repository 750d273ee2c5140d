using Engine.Geometry;
using Qel.Data;
using Qel.Locks;

namespace Qel.Tutorials;

/// <summary>All that a tutorial lays over the game: the block layer, what is said, the hand, and the way out.</summary>
sealed partial class TutorialView : Element
{
    public const string SkipId = "SkipTutorial";
    const float SkipDelay = 0.5f, InBar = 60;
    static readonly BoxStyle shade = new(0, new(0x18, 0x0C, 0x20, 0x30), new(0x18, 0x0C, 0x20, 0xA0));
    readonly TutorialPrompt largePrompt = new(PromptStyle.Large), smallPrompt = new(PromptStyle.Small);
    readonly HighlightBox highlightBox = new();
    readonly AdTicketEffect adTicketEffect = new();
    readonly Element mask = new() { Background = shade, Opacity = 0 };
    float blockedFor;

    public TutorialView(BlockLayer block, Action skipped)
    {
        Block = block;
        WayOut = Buttons.Blue("Skip tutorial", skipped).WithId(SkipId).High(78).If(false);
        block.OnTap.Subscribe(Hear);
        Fill(this, mask, block, highlightBox, adTicketEffect, Story, TradingDockGuide, largePrompt, smallPrompt, Hand, WayOut);
    }

    public BlockLayer Block { get; }
    public Button WayOut { get; }
    public TutorialHand Hand { get; } = new();
    public PveStory Story { get; } = new();
    public DockGuidePanel TradingDockGuide { get; } = new();
    /// <summary>Null while nothing is said.</summary>
    public TutorialPrompt? ActivePrompt { get; private set; }
    /// <summary>What the words had better not cover, such as the card on which the hand points at a button.</summary>
    public Element? Subject { get; set; }
    /// <summary>There are black bars above and below, and the HUD is away.</summary>
    public bool IsInFilm { get; set; }
    /// <summary>Whether this is a battle. It has its name, or the loot in a high window, where the way out is otherwise.</summary>
    public bool IsInBattle { get => smallPrompt.IsInBattle; set => smallPrompt.IsInBattle = value; }
    /// <summary>A tap anywhere leads on.</summary>
    public bool WaitsForTap { get; set; }

    public void ShowPrompt(TutorialText prompt)
    {
        var next = prompt.Style == PromptStyle.Large ? largePrompt : smallPrompt;
        if (next != ActivePrompt) ResetPrompt();
        ActivePrompt = next;
        next.SetContent(prompt.Text);
    }

    public void ResetPrompt()
    {
        ActivePrompt?.Hide();
        ActivePrompt = null;
    }

    void Hear(Vector2 at)
    {
        if (WaitsForTap) ActivePrompt?.CompleteAnim();
        else Refuse(at);
    }

    /// <summary>Answers a press on what must wait. One on a sign may be just what the hand asks for.</summary>
    void Refuse(Vector2 at)
    {
        ActivePrompt?.Insist();
        var pressed = Block.FindBeneath(at);
        while (pressed is not (null or Button)) pressed = pressed.Parent;
        if (pressed == null && ActivePrompt == null && Block.Lifted is [var wanted, ..]) wanted.Explain(wanted, "This comes first.");
        if (pressed is not Button button || Hand.At != null && button.IsEnabled && !Block.Withholds(button)) return;
        button.Refuse();
        button.Explain(button, "In a moment. This comes first.");
    }

    /// <param name="padding">Room between the element and its frame.</param>
    public void SetHighlight(Element target, Edges padding) => highlightBox.Frame(target, padding);

    public void ShowAdTicketEffect(bool value) => adTicketEffect.Show(value);

    /// <summary>Dims the game without taking presses.</summary>
    public void ShowTutorialMask(bool value) => mask.Play(mask.FadeTo(value ? 1 : 0, 0.3f));

    /// <summary>Takes away all that one task may have shown.</summary>
    public void ResetAll()
    {
        ResetPrompt();
        Hand.ResetHand();
        Block.BlockUIInteraction(false);
        Block.ReturnAll();
        highlightBox.IsVisible = Story.IsVisible = TradingDockGuide.IsVisible = WaitsForTap = false;
        Subject = null;
    }

    protected override void UpdateSelf(float seconds)
    {
        var focus = Hand.Extent ?? highlightBox.Extent;
        if (ActivePrompt is { } prompt)
        {
            prompt.Near = focus;
            prompt.Beside = Subject == null ? null : WithOrnaments(Subject);
            prompt.AsksForTap = WaitsForTap;
        }
        PlaceSkip(seconds);
        base.UpdateSelf(seconds);
    }

    /// <summary>A card's ribbon stands out over its frame.</summary>
    static Rect WithOrnaments(Element card)
    {
        var extent = HighlightBox.OnScreen(card);
        foreach (var part in card.Children)
            if (part.IsVisible) extent = extent.Join(HighlightBox.OnScreen(part));
        return extent;
    }

    /// <summary>
    /// Puts the way out where no slip of the hand meets it, and so not where the story before it has its "Next". It comes a little late, or blocks of
    /// a moment would make it flicker.
    /// </summary>
    void PlaceSkip(float seconds)
    {
        blockedFor = Block.IsBlockedUIInteraction ? blockedFor + seconds : 0;
        WayOut.IsVisible = blockedFor > SkipDelay && Opacity > 0;
        WayOut.Opacity = Math.Clamp(4 * (blockedFor - SkipDelay), 0, 1);
        if (!ReferenceCanvas.IsWide(Area.Size)) WayOut.At(Align.Center, Align.Start).WithMargin(0, IsInFilm ? InBar : HUDView.TopHeight + (IsInBattle ? 30 : 0));
        else if (IsInBattle) WayOut.At(Align.End, Align.End).WithMargin(24, 30);
        else WayOut.At(Align.Start, Align.Start).WithMargin(ResourcesBar.BesideLevel, 14);
    }
}
