namespace Qel.Shop;

/// <summary>The box of supplies as a button, for events that are screens.</summary>
class SupplyBalloon : Button
{
    public const float Size = 190;

    readonly SupplyManager supply;

    public SupplyBalloon(SupplyManager supply)
    {
        this.supply = supply;
        IsVisible = false;
        Clicked = Open;
        var picture = new Image(Icons.Get("supply_balloon"));
        picture.Rock();
        Fill(this, Ornaments.Rays(300), picture, new Badge(() => 1, hasNumber: false).WithMargin(0, 10, 20, 0));
        this.Wide(Size).High(Size).WithId(EmergencySupplyBox.Id);
    }

    /// <summary>Drops in when the offer comes, and goes with it.</summary>
    public void Follow(bool mayShow)
    {
        bool isShown = mayShow && supply.HasTrigger;
        if (isShown && !IsVisible)
        {
            Scale = default;
            Shift = new(0, -400);
            Play(this.ScaleTo(1, 0.4f));
            Play(this.ShiftTo(default, 0.4f, Ease.InQuad));
        }
        IsVisible = isShown;
    }

    void Open()
    {
        var place = CenterOnScreen;
        supply.BoxOnScreen = () => place;
        supply.Open();
    }
}
