namespace Qel.Ui;

/// <summary>Which buttons had their badge up in the world before. It lasts until the game is closed.</summary>
sealed class BadgeMemory
{
    readonly Dictionary<HudPlace, bool> raised = [];

    /// <summary>Null until that badge is first raised or dropped.</summary>
    public bool? Recall(HudPlace button) => raised.TryGetValue(button, out bool isRaised) ? isRaised : null;

    public void Keep(HudPlace button, bool isRaised) => raised[button] = isRaised;
}
