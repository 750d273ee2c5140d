/*
 * Puts a box that can be tapped where the world's sites mark a temple; a tap opens the gods' tab,
 * or names the level they need while they are not active.
 */
using Art.Worlds;
using Engine.World;
using Qel.Data;
using Qel.Locks;

namespace Qel.Gacha;

/// <summary>The small temple on the island. It leads to the gods, as its button does.</summary>
sealed class Temple : Component
{
    static readonly Vector3 size = new(3.2f, 3, 2.4f);
    [Inject] readonly StageSitesConfig sites = null!;
    [Inject] readonly PantheonManager pantheon = null!;
    [Inject] readonly ViewManager views = null!;
    [Inject] readonly NotificationPopup notification = null!;
    [Inject] readonly TutorialManager tutorials = null!;

    protected override void Wake()
    {
        if (!sites.Landmarks.TryGetValue(Landmark.Temple, out var place)) return;
        Scene.Objects.Add(new(nameof(Temple)) { LocalPosition = place with { Y = Island.Meadow }, Components = { new Pickable(size) { Tapped = Enter } } });
    }

    void Enter()
    {
        // A lesson that allows one stage only, say Wheat, refuses None, so the temple stays shut
        // then, as it does while stage taps are blocked.
        if (!tutorials.CanClickStage(StageType.None)) return;
        if (pantheon.Activated) views.Get<PopupPantheonTabView>().Show();
        else notification.ShowNotification($"Small gods move in at level {PantheonManager.FEATURE_ACTIVE_LEVEL}.");
    }
}
