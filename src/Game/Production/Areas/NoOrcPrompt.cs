using Engine.World;
using Qel.App;
using Qel.Locks;
using Qel.Workers;

namespace Qel.Production;

/// <summary>
/// Asks the player for orcs where there is room for more, once that has been so for a moment. Whoever is dropped on the question goes to work there,
/// and a press on it opens the place.
/// </summary>
/// <param name="at">Where it hangs, seen from its object.</param>
sealed class NoOrcPrompt(Func<bool> hasRoom, Vector3 at) : Component
{
    const float Delay = 2;
    /// <summary>How high it stands over its place, as a share of what the camera sees: signs keep their size when the world grows small.</summary>
    const float Height = 0.2f;
    static readonly Vector3 reach = new(2.2f, 0, 1);
    [Inject] readonly WorldFrame frame = null!;
    [Inject] readonly SignLayer signs = null!;
    [Inject] readonly StageManager stages = null!;
    [Inject] readonly TutorialManager tutorials = null!;
    [Inject] readonly WorkerDrag hand = null!;
    WantSign? sign;
    SceneObject? target;
    double since;

    /// <summary>Where an orc is asked for at the moment.</summary>
    [Unused] public Vector3? Place => sign?.Place();

    protected override void Enable() => since = Game.InterfaceClock.Now;

    protected override void Update(float seconds)
    {
        if (stages.IsUnlocking || tutorials.IsNoOrcPromptDisabled || !hasRoom()) Hide();
        else if (sign == null && Game.InterfaceClock.Now - since > Delay) Ask();
        if (sign != null) sign.Farthest = hand.IsOverWorld ? 0 : float.PositiveInfinity; // it would hide the orc in the hand
    }

    void Ask()
    {
        signs.Children.Add(sign = new("orc", () => Owner.Position + at, () => Owner.FindAbove<Stage>()?.Tap()));
        Owner.Children.Add(target = new("Question") { LocalPosition = at, Components = { new Pickable(reach) { Height = () => Height * frame.Camera.Size } } });
    }

    void Hide()
    {
        since = Game.InterfaceClock.Now;
        if (sign != null) signs.Children.Remove(sign);
        target?.Destroy();
        sign = null;
        target = null;
    }

    protected override void Disable() => Hide();
}
