using Qel.Shop;

namespace Qel.Beanstalk;

/// <summary>The box of supplies, caught in the stem where the climbing goes on.</summary>
sealed class BeanstalkEmergencySupplyBox(SupplyManager supply) : SupplyBalloon(supply)
{
    public int Floor { get; private set; }

    /// <summary>Comes to the highest free branch that is open, or else cleared, and goes when the offer does.</summary>
    public void Follow(BeanstalkTree tree, bool mayShow)
    {
        bool wasShown = IsVisible;
        Follow(mayShow);
        if (!IsVisible || wasShown) return;
        Floor = tree.Branches.Where(branch => branch is { BranchIndex: 0, IsLocked: false }).MaxBy(branch => (branch.IsOpen, branch.Floor))?.Floor ?? 0;
    }
}
