using Qel.Locks;
using Qel.Workers;

namespace Qel.Production;

/// <summary>Asks the player for orcs where there is room for more, once that has been so for a moment.</summary>
/// <param name="at">Where it hangs, seen from its object.</param>
sealed class NoOrcPrompt(Func<bool> hasRoom, Vector3 at) : Component
{
    const float Delay = 2;
    [Inject] readonly SignLayer signs = null!;
    [Inject] readonly StageManager stages = null!;
    [Inject] readonly TutorialManager tutorials = null!;
    [Inject] readonly WorkerDrag hand = null!;
    WantSign? sign;
    double since;

    /// <summary>Where an orc is asked for at the moment.</summary>
    public Vector3? Place => sign?.Place();

    protected override void Enable() => since = Game.InterfaceClock.Now;

    protected override void Update(float seconds)
    {
        if (stages.IsUnlocking || tutorials.IsNoOrcPromptDisabled || !hasRoom()) Hide();
        else if (sign == null && Game.InterfaceClock.Now - since > Delay) signs.Children.Add(sign = new("orc", () => Owner.Position + at));
        if (sign != null) sign.Farthest = hand.IsOverWorld ? 0 : float.PositiveInfinity; // it would hide the orc in the hand
    }

    void Hide()
    {
        since = Game.InterfaceClock.Now;
        if (sign != null) signs.Children.Remove(sign);
        sign = null;
    }

    protected override void Disable() => Hide();
}
