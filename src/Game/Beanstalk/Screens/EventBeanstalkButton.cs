namespace Qel.Beanstalk;

/// <summary>Leads to the bean shop, and from there to the tree. Grey while the beanstalk is still to come.</summary>
sealed class EventBeanstalkButton() : HudButton(HudRank.EventBeanstalk, "beanstalk", "Beanstalk")
{
    [Inject] readonly BeanstalkEventManager events = null!;
    [Inject] readonly BeanstalkTreeConfig config = null!;
    [Inject] readonly BeanstalkTree tree = null!;
    [Inject] readonly BeanShop shop = null!;
    [Inject] readonly BeanstalkReports reports = null!;
    [Inject] readonly BeanstalkVisit visit = null!;
    [Inject] readonly Layers layers = null!;
    readonly Image gotNewFruitNoti = Icon("bean", 54).At(Align.Start, Align.Start).WithMargin(-14, -16, 0, 0);
    readonly Image iconClock = Icon("clock", 48).At(Align.Start, Align.Start).WithMargin(-14, -16, 0, 0);

    public override bool IsUnlocked { get => userData.BeanstalkScheduleData.IsShown; protected set => userData.SetShownBeanstalk(); }
    protected override bool MeetsUnlockCondition => events.HasReached(config.FirstShowMap, config.FirstShowLevel);
    protected override HudMode HiddenIn => HudMode.None;
    protected override bool HandCanBeDismissed => true;
    protected override bool HasNews => events.IsUnlocked && !IsComingSoon && (!userData.BeanstalkMainData.IsClicked || ShowNoti() && !HasNewFruit);

    bool IsComingSoon => !events.IsActivated && !events.HasLastChance;
    bool HasNewFruit => events.IsActivated && userData.HasBeanstalkUnclaimReward();
    bool IsInUnlockWorld => userData.CurrentWorld + 1 == config.UnlockMap;

    protected override string Clock =>
        !events.IsUnlocked ? IsInUnlockWorld ? $"Unlock at level {config.UnlockLevel}" : $"Reach {config.UnlockMap}-{config.UnlockLevel} to unlock"
        : IsComingSoon ? Utility.TimeToString(events.RemainingTimeUntilActive)
        : events.IsActivated ? Utility.TimeToString(events.RemainingTime) : "Ended";

    public bool ShowNoti() => events.HasLastChance || events.IsActivated && shop.Items.Exists(shop.HasNoti);

    protected override void Begin()
    {
        Fill(Button.Face, gotNewFruitNoti, iconClock);
        gotNewFruitNoti.Beat();
        RefreshOn(events.OnEventActivated);
        RefreshOn(userData.OnBeanstalkFruitChanged);
    }

    protected override void Dress(FeatureButton button)
    {
        button.Face.Grey = IsComingSoon ? 1 : 0;
        gotNewFruitNoti.IsVisible = HasNewFruit;
        iconClock.IsVisible = IsComingSoon;
        var work = HasNewFruit || visit.InEventBeanstalkView.Value ? null : WorkPreview.Of(tree);
        button.ShowProgress(work?.Progress);
        button.Tally = work?.Text ?? "";
        ReportFirstSight();
    }

    void ReportFirstSight()
    {
        if (!events.IsActivated && !userData.HasReportedBeanstalkShow)
        {
            userData.HasReportedBeanstalkShow = true;
            reports.Show();
        }
        if (!events.IsActivated || userData.HasReportedBeanstalkOpen) return;
        userData.HasReportedBeanstalkOpen = true;
        reports.Open();
        RaiseHand(dims: IsInUnlockWorld); // who has come further knows his way about
    }

    protected override void Open()
    {
        if (IsComingSoon) layers.Effects.Float("Event is coming soon", Theme.Gain, Game.Screen.Size / 2);
        else views.Get<PopupBeanstalkShopView>().Show();
        userData.SetClickBeanstalk();
    }
}
