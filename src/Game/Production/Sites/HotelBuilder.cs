/*
 * Reads the hotel's place from the tables, closes the ground under the house to walkers, and adds
 * the hotel with its yard to the scene. From then on it answers OrcVillageRequested by moving the
 * camera to that yard. On a map without such a place, Wake ends first and nothing listens here.
 */
using Art.Looks;
using Art.Village;
using Art.Worlds;
using Engine.World;
using Qel.App;
using Qel.Data;
using Qel.Locks;

namespace Qel.Production;

/// <summary>The player has asked to be taken to the Orc Village.</summary>
readonly record struct OrcVillageRequested;

/// <summary>Puts the hotel where the tables want it, and shows the way there.</summary>
sealed class HotelBuilder : Component
{
    /// <summary>Where its guests sleep.</summary>
    public static readonly Vector3 Beds = new(0, 0, 4);
    static readonly Vector3 size = new(4, 0, 4.4f), corner = new(-2.5f, 0, -1.5f), otherCorner = new(2.5f, 0, 5.5f);
    static readonly Vector3 head = new(0, 0, -1.75f), headSize = new(3.4f, 3.4f, 0.4f);
    [Inject] readonly StageSitesConfig sites = null!;
    [Inject] readonly WalkGround ground = null!;
    [Inject] readonly NotificationPopup notification = null!;
    [Inject] readonly CameraController camera = null!;
    [Inject] readonly TutorialManager tutorials = null!;

    protected override void Wake()
    {
        if (!sites.Landmarks.TryGetValue(Landmark.Hotel, out var place)) return;
        // The grid's Y is the world's Z. This closes 2 to each side and 2.2 to front and back, so
        // Beds, 4 in front, stays open.
        ground.Grid.Close(at => MathF.Abs(at.X - place.X) < size.X / 2 && MathF.Abs(at.Y - place.Z) < size.Z / 2);
        var area = new HotelArea { RestPlace = Beds };
        void Explain() => notification.ShowNotification(area.IsUnlocked
            ? "This is the Orc Village. Orcs sleep here until they are needed. Drag one in."
            : "The Orc Village opens with the first customers.");
        var yard = SiteBuilder.BuildYard(area, Explain, place, place + corner, place + otherCorner);
        // The yard's middle is 2 in front of the hotel, so its offset is taken off: -1.75 becomes
        // -3.75 within the yard.
        yard.Children.Add(new("Bed head") { LocalPosition = head - yard.LocalPosition, Components = { new Pickable(headSize) { Tapped = Explain } } });
        Scene.Objects.Add(new("Hotel")
        {
            LocalPosition = place with { Y = Island.Meadow },
            Components = { area, new StillLook(() => Homes.Hotel) },
            Children = { yard },
        });
        Listen<OrcVillageRequested>(_ =>
        {
            // A request during a cinematic or a tutorial is dropped, not kept for later.
            if (!camera.IsPlayingCinematic && !tutorials.IsActive) camera.MoveToPosition(yard.Position, orthoSize: GameDefine.ZOOM_ORTHO_SIZE);
        });
    }
}
