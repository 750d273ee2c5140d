using Art.Figures;
using Qel.Data;
using Qel.Rewards;

namespace Qel.Beanstalk;

/// <summary>Double speed for an ad, and how long it still lasts.</summary>
sealed class PopupBeanstalkDoubleSpeedView() : PopupView("Double speed", "ribbon_blue"), IOfferOfRun
{
    public const string BoostId = "Boost";
    [Inject] readonly UserData userData = null!;
    [Inject] readonly BeanstalkTreeConfig config = null!;
    [Inject] readonly BeanstalkEventManager events = null!;
    [Inject] readonly BeanstalkWorkerManager workers = null!;
    [Inject] readonly IRewardedAds ads = null!;
    readonly Meter timeProgress = new(64, Theme.GoldProgress);
    Button boost = null!;
    int shownSeconds;

    protected override void OnInit()
    {
        var orc = new ModelView(2.75f, (view, place) =>
        {
            view.Draw(Orcs.Of(workers.CurrentSpawnLevel), place, Crafts.Reap.Movement, view.Time * 2 % 1);
            view.Draw(HandTools.Of(HandTool.Sickle, workers.CurrentSpawnLevel), place, Crafts.Reap.Movement, view.Time * 2 % 1);
        })
        { Speed = 0, Yaw = 0.4f };
        var picture = Row(0, Icon("bolt", 150), orc.Wide(340).High(340), Line("x2", Theme.Shout).CenteredVertically()).Centered();
        boost = new AdsButtonComponent(ads, "Boost", OnClick_WatchAds).WithId(BoostId).Wide(420).Centered();
        float minutes = MathF.Round(config.DoubleSpeedDuration / 60);
        Hold(Overlay(Ornaments.Rays(420), picture).On(Theme.Well),
            Note($"Double collecting speed of all workers for <color={GameDefine.TEXT_GREEN}>{minutes} minutes</color>").Middle(), timeProgress, boost);
    }

    public void OnClick_WatchAds() => ads.Watch("X2SpeedBeanstalk", () =>
    {
        events.ActivateBeanstalkDoubleSpeed();
        Close();
    }, isOfUse: () => events.IsActivated);

    protected override void OnRefresh()
    {
        boost.IsVisible = events.CanDoubleSpeed;
        timeProgress.IsVisible = !events.CanDoubleSpeed;
        if (userData.BeanstalkDoubleSpeedData.Purchased) timeProgress.Show(1, 1, "Always");
        else if (events.IsDoubleSpeed) timeProgress.Show(events.DoubleSpeedRemainingTimeAsPercentage, 1, Utility.TimeToString(events.DoubleSpeedRemainingTime));
        else timeProgress.Show(0, 1, $"Again in {Utility.TimeToString(events.DoubleSpeedCooldownRemainingTime)}");
    }

    protected override void UpdateSelf(float seconds)
    {
        int now = (int)events.ElapsedTime.TotalSeconds;
        if (now != shownSeconds) MarkStale();
        shownSeconds = now;
        base.UpdateSelf(seconds);
    }
}
