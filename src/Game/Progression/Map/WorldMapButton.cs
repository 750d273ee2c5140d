/*
 * Opens the world map from the HUD once the player has unlocked it. Two user data events refresh
 * it, and Dress then raises or drops the tutorial hand by a flag that Open clears.
 */
namespace Qel.Progression;

sealed class WorldMapButton() : HudButton(HudRank.WorldMap, "map", "Map")
{
    [Inject] readonly WorldDesk desk = null!;

    protected override bool IsShown => userData.HasUnlockedWorldMap;
    /// <summary>
    /// The complement names all modes but World, so the button hides everywhere else.
    /// </summary>
    protected override HudMode HiddenIn => ~HudMode.World;
    protected override float RevealSeconds => 0.4f;
    protected override bool HasNews => desk.HasWorldPinNoti;

    protected override void Begin()
    {
        RefreshOn(userData.OnUnlockedMapView);
        RefreshOn(userData.OnHasHandTutorialMapView);
    }

    protected override void Dress(FeatureButton button)
    {
        if (userData.HasTutorialHandWorldMap) RaiseHand(dims: false);
        else DropHand();
    }

    protected override void Open()
    {
        userData.HasTutorialHandWorldMap = false;
        views.Get<WorldView>().Show();
    }
}
