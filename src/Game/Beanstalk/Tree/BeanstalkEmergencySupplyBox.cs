using Qel.Shop;

namespace Qel.Beanstalk;

/// <summary>The box of supplies, caught in the stem where the climbing goes on.</summary>
sealed class BeanstalkEmergencySupplyBox : Button
{
    public const float Size = 190;
    readonly SupplyManager supply;

    public BeanstalkEmergencySupplyBox(SupplyManager supply)
    {
        this.supply = supply;
        IsVisible = false;
        Clicked = Open;
        var picture = new Image(Icons.Get("supply_balloon"));
        picture.Rock();
        Fill(this, Ornaments.Rays(300), picture, new Badge(() => 1, hasNumber: false).WithMargin(0, 10, 20, 0));
    }

    public int Floor { get; private set; }

    /// <summary>Comes to the highest free branch that is open, or else cleared, and goes when the offer does.</summary>
    public void Follow(BeanstalkTree tree, bool mayShow)
    {
        bool shows = mayShow && supply.HasTrigger;
        if (shows && !IsVisible) Land(tree.Branches.Where(branch => branch.BranchIndex == 0));
        IsVisible = shows;
    }

    void Land(IEnumerable<Branch> free)
    {
        Floor = free.Where(branch => !branch.IsLocked).MaxBy(branch => (branch.IsOpen, branch.Floor))?.Floor ?? 0;
        Scale = default;
        Shift = new(0, -400);
        Play(this.ScaleTo(1, 0.4f));
        Play(this.ShiftTo(default, 0.4f, Ease.InQuad));
    }

    void Open()
    {
        var place = CenterOnScreen;
        supply.BoxOnScreen = () => place;
        supply.Open();
    }
}
