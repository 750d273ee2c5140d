using Art.Village;
using Qel.Data;
using Qel.Locks;
using Qel.Production;

namespace Qel.Features;

/// <summary>Hangs a mark over a boat for which the player can do something, and a clock over its berth while it is away.</summary>
sealed class BoatSigns(Boat boat, TradingDockManager dock) : Component
{
    [Inject] readonly SignLayer signs = null!;
    [Inject] readonly TutorialManager tutorials = null!;
    WantSign mark = null!;
    TradingReturnTimePopup clock = null!;
    bool isCalling;

    protected override void Wake()
    {
        var overBow = new Vector3(0.2f - Barges.LengthOf(boat.Cabins.Length) / 2, 0.7f, 0);
        signs.Children.Add(mark = new("crate", () => Owner.Position + overBow, boat.OnBoatClicked) { IsVisible = false });
        signs.Children.Add(clock = new(() => boat.Helm.Mooring, () => boat.SecondsLeft, boat.OnBoatClicked) { IsVisible = false });
        Listen<BoatChanged>(_ => MarkStale());
        Listen<ProductCountChanged>(message => Notice(message.Storage.ProductType));
        MarkStale();
    }

    protected override void Update(float seconds)
    {
        clock.IsVisible = boat.Data.TradingBoatStatus == TradingBoatStatus.Pending;
        bool isShown = isCalling && !tutorials.IsNotificationDisabled && !dock.Stage.IsShowingUI;
        if (isShown && !mark.IsVisible) mark.PlayAppearSequence(boat.Data.IsLoading ? "crate" : "gift");
        mark.IsVisible = isShown;
    }

    protected override void Refresh()
    {
        var data = boat.Data;
        isCalling = data is { IsMoored: true, IsClicked: false };
        foreach (var cabin in data.Cabins)
        {
            var wanted = cabin.Wanted;
            isCalling |= data.IsUnloading && !wanted.IsClaimed;
            isCalling |= data.IsLoading && !wanted.IsLoaded && dock.Available(wanted.ResourceType) >= wanted.Count;
        }
    }

    protected override void Destroyed()
    {
        signs.Children.Remove(mark);
        signs.Children.Remove(clock);
    }

    void Notice(ResourceType product)
    {
        if (!boat.Data.IsLoading) return;
        foreach (var cabin in boat.Data.Cabins)
            if (!cabin.Wanted.IsLoaded && cabin.Wanted.ResourceType == product) MarkStale();
    }
}
