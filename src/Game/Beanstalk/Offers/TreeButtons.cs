namespace Qel.Beanstalk;

/// <summary>A button that is there only beside the tree.</summary>
abstract class TreeButton(HudRank rank, string icon, string name) : HudButton(rank, icon, name)
{
    [Inject] protected readonly BeanstalkEventManager events = null!;

    protected override HudMode HiddenIn => HudMode.World | HudMode.Mine;
}

/// <summary>The pig, and how full it is. That it can hold no more stays news.</summary>
sealed class BeanstalkPiggyBar() : TreeButton(HudRank.BeanstalkPig, "bean_piggy", "Piggy bank")
{
    [Inject] readonly BeanstalkTreeConfig config = null!;
    [Inject] readonly BeanstalkReports reports = null!;

    protected override bool HasNews => IsFull && !views.Get<PopupBeanstalkPigView>().IsOpen;
    bool IsFull => userData.GetBeanstalkPiggyState() == BeanstalkPiggyState.Max;

    protected override void Begin() => RefreshOn(userData.OnBeanstalkFruitChanged);

    protected override void Dress(FeatureButton button)
    {
        button.ShowProgress(userData.BeanstalkMainData.Pig.Total / config.MaxFruitAmountInPig);
        button.ShowIcon(userData.GetBeanstalkPiggyState() == BeanstalkPiggyState.Unclaimable ? "bean_piggy" : "bean_bright_piggy");
        button.Tally = IsFull ? "Full" : "";
        button.IsGlowing = IsFull;
    }

    protected override void Open()
    {
        views.Get<PopupBeanstalkPigView>().Show();
        reports.PigViewed();
    }
}

sealed class BeanstalkDoubleSpeedButton() : TreeButton(HudRank.BeanstalkDoubleSpeed, "bolt", "Speed x2")
{
    protected override bool HasNews => events.CanDoubleSpeed;
    protected override string Clock => IsBought ? "Always" : base.Clock;
    protected override TimeSpan? TimeLeft =>
        events.IsDoubleSpeed ? events.DoubleSpeedRemainingTime : events.CanDoubleSpeed ? null : events.DoubleSpeedCooldownRemainingTime;

    bool IsBought => userData.BeanstalkDoubleSpeedData.Purchased;

    protected override void Begin()
    {
        RefreshOn(events.OnTransitionDoubleSpeedState);
        Button.OnlyIf(() => !userData.BeanstalkDoubleSpeedData.IsCooldown, "The orcs are catching their breath.");
    }

    protected override void Dress(FeatureButton button)
    {
        button.IsGlowing = events.IsDoubleSpeed;
        button.ShowProgress(IsBought ? 1 : events.IsDoubleSpeed ? events.DoubleSpeedRemainingTimeAsPercentage : null);
    }

    protected override void Open() => views.Get<PopupBeanstalkDoubleSpeedView>().Show();
}

sealed class BeanstalkDoubleRewardButton() : TreeButton(HudRank.BeanstalkDoubleReward, "bean_double", "Reward x2")
{
    protected override bool IsShown => !userData.BeanstalkMainData.PurchasedDoubleReward;
    protected override bool RemembersBadge => true;

    protected override void Begin() => events.OnEventActivated.Subscribe(begins => IsBadgeRaised = begins).UntilDestroyed(this);
    protected override void Open() => views.Get<PopupBeanstalkDoubleRewardView>().Show();
}

sealed class BeanstalkWorkerSupplyButton() : TreeButton(HudRank.BeanstalkSupply, "orc", "Free orc")
{
    protected override bool IsShown => userData.BeanstalkMainData.IsSupplyActive;
    protected override bool RemembersBadge => true;

    protected override void Begin() => events.OnSupplyActiveChanged.Subscribe(isActive => IsBadgeRaised = isActive).UntilDestroyed(this);
    protected override void Open() => views.Get<PopupBeanstalkSupplyView>().Show();
}

sealed class BeanstalkEmergencySupplyButton() : TreeButton(HudRank.BeanstalkBox, "supply_balloon", "Supplies")
{
    [Inject] readonly BeanstalkEmergencySupplyManager supply = null!;

    protected override bool IsShown => supply.HasTrigger;

    protected override void Open()
    {
        var place = Button.CenterOnScreen;
        supply.BoxOnScreen = () => place;
        supply.Open();
    }
}
