namespace Qel.Ui;

/// <summary>How a button asks for attention: with a badge, or with a hand.</summary>
partial class HudButton
{
    [Inject] readonly BadgeMemory memory = null!;
    bool isBadgeRaised, handDims;

    /// <summary>A dot that follows from the state of things, such as a reward that can be claimed.</summary>
    protected virtual bool HasNews => false;
    /// <summary>A number in place of the dot.</summary>
    protected virtual int BadgeCount => 0;

    /// <summary>A dot that the feature raises on an occasion, and a press drops.</summary>
    public bool IsBadgeRaised
    {
        get => isBadgeRaised;
        set
        {
            isBadgeRaised = value;
            if (RemembersBadge) memory.Keep(place, value);
            MarkStale();
        }
    }

    protected virtual bool StartsWithBadge => false;
    /// <summary>Whether the badge is raised each time the feature comes while the world is played, be it new or back.</summary>
    protected virtual bool ComesWithBadge => false;
    /// <summary>Whether the raised badge is in the next world as it was left in this one.</summary>
    protected virtual bool RemembersBadge => false;

    public bool IsHandRaised => Button.IsPointedAt;

    /// <summary>A hand points at the button until it is pressed.</summary>
    /// <param name="dims">The world is dimmed and cannot be touched meanwhile.</param>
    public void RaiseHand(bool dims = true)
    {
        Button.IsPointedAt = true;
        handDims = dims;
    }

    public void DropHand()
    {
        Button.IsPointedAt = false;
        ReleaseSpotlight();
    }

    /// <summary>A press anywhere in the dark drops the hand, too. Else it is told what comes first.</summary>
    protected virtual bool HandCanBeDismissed => false;

    void RecallBadge() => isBadgeRaised = (RemembersBadge ? memory.Recall(place) : null) ?? (isBadgeRaised || StartsWithBadge);

    /// <summary>
    /// Darkens the world, but only while the button can be pressed: otherwise the dark would lock the player out of a popup or a cutscene. While he
    /// carries something, he sees where to.
    /// </summary>
    void HoldSpotlight()
    {
        bool canBePressed = Button.IsShownIn(layers) && layers.Hud.IsShowing && views.Children.Count == 0 && Game.Screen.Pointer.Dragged == null;
        if (!handDims || !canBePressed) ReleaseSpotlight();
        else if (layers.Spotlight.Target == null && tutorials.MayTakeHand)
        {
            layers.Spotlight.Target = Button;
            layers.Spotlight.Missed = HandCanBeDismissed ? Dismiss : Insist;
        }
    }

    void ReleaseSpotlight()
    {
        if (layers.Spotlight.Target != Button) return;
        layers.Spotlight.Target = null;
        layers.Spotlight.Missed = null;
    }

    void Dismiss()
    {
        DropHand();
        IsBadgeRaised = false;
    }

    /// <summary>Answers a press on what must wait.</summary>
    void Insist()
    {
        Button.Bump(0.08f);
        Button.Explain(Button, "This comes first.");
    }
}
