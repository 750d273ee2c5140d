/*
 * Flies a box in and out of the world as HasTrigger of its EmergencySupplyManager turns on and
 * off. Wake builds the hidden box and its sign and tells the manager where the gift flies from.
 * Update then moves way towards 1 or 0 and derives place, size and visibility from it.
 */
using Art.Looks;
using Art.Worlds;
using Engine.World;
using Qel.App;
using Qel.Production;

namespace Qel.Shop;

/// <summary>The box under its balloon. It floats down beside the well while the offer stands, and up and away when that is over.</summary>
sealed class EmergencySupplyBox : Component
{
    public const string Id = "SupplyBox";
    const float Size = 1.5f, FlightSeconds = 1.6f;
    static readonly Vector3 berth = RestingGround.Landing with { Y = Island.Meadow + 0.6f }, sky = new(-9, 14, -4), overBalloon = new(0, 5, 0);
    [Inject] readonly EmergencySupplyManager supply = null!;
    [Inject] readonly SignLayer signs = null!;
    [Inject] readonly Camera camera = null!;
    [Inject] readonly AudioManager audio = null!;
    SceneObject box = null!;
    WorldSign noti = null!;
    /// <summary>How far the box has come, from 0, out of sight, to 1, at its berth.</summary>
    float way;

    protected override void Wake()
    {
        var pickable = new Pickable(new(2.4f, 4.8f, 2)) { Tapped = supply.Open };
        box = new("Supply box") { IsActive = false, Components = { new MovingLook(() => Art.Village.Supplies.Box), pickable } };
        Owner.Children.Add(box);
        var mark = Buttons.Picture("gift", 84, Theme.Gold, supply.Open).WithId(Id);
        mark.Beat();
        noti = Fill(new WorldSign(() => berth + overBalloon) { IsVisible = false, Kind = SignKind.Call }, mark);
        signs.Children.Add(noti);
        supply.BoxOnScreen = () => camera.Project(berth);
    }

    protected override void Update(float seconds)
    {
        if (way == 0 && !supply.HasTrigger) return;
        // A frame of 0 seconds would leave way at 0, and the sound would play again in the next
        // one.
        if (way == 0 && seconds > 0) audio.PlaySFX("RoadDrop", 0.5f);
        way = Math.Clamp(way + (supply.HasTrigger ? seconds : -seconds) / FlightSeconds, 0, 1);
        float near = Ease.OutQuad(way), bob = 0.2f * MathF.Sin((float)(Game.Clock.Now * 2 % Math.Tau));
        box.IsActive = way > 0;
        box.LocalPosition = berth + sky * (1 - near) + new Vector3(0, bob, 0);
        // Full size is reached once near passes 0.33; the 0.01 keeps the scale above zero.
        box.LocalScale = new(Size * MathF.Min(1, 0.01f + 3 * near));
        noti.IsVisible = supply.HasTrigger && way == 1;
    }

    /// <summary>
    /// The sign hangs in the SignLayer, not under Owner, so it is taken out by hand.
    /// </summary>
    protected override void Destroyed() => signs.Children.Remove(noti);
}
