using Engine.Injection;
using Engine.Scenes;
using Qel.App;
using Qel.Data;
using Qel.Progression;
using Qel.Rewards;
using Qel.Ui;

namespace Tests;

/// <summary>A whole feature that the game does not know: it plugs in through its installer alone.</summary>
public sealed class PlugInTests
{
    const QuestKey RingXTimes = (QuestKey)100;

    sealed class BellInstaller : IInstaller
    {
        public void InstallBindings(SceneBuilder world)
        {
            world.Bind(new Bell());
            world.Bind(new BellButton());
            world.Bound<GoalKinds>().Add(RingXTimes, new() { Picture = "bell" });
        }
    }

    sealed class Bell : Component
    {
        [Inject] readonly StartupPopups startupPopups = null!;
        [Inject] readonly ViewManager views = null!;
        [Inject] readonly RewardGranter granter = null!;
        [Inject] readonly UserData userData = null!;

        protected override void Wake() => startupPopups.Add(StartupPopup.DailyOffers, () => views.Enqueue(views.Get<BellPopup>()));

        public void Ring()
        {
            granter.Grant(new RewardData(QuestRewardType.Gem, 3), new("Bell"));
            Publish(new PlayerDid(RingXTimes));
            userData.SaveNow();
        }
    }

    sealed class BellButton() : HudButton(HudRank.Booster, "bell", "Ring")
    {
        [Inject] readonly Bell bell = null!;

        protected override void Open() => bell.Ring();
    }

    sealed class BellPopup() : PopupView("There is a bell now");

    [Fact]
    public void AFeatureBringsItsButtonPopupGoalAndReward()
    {
        using var world = new TestWorld(feature: new BellInstaller());
        var goal = new Goal(new() { QuestKey = RingXTimes, QuestValue = "2" }, new() { IsNew = true }, world.Get<Clan>());
        world.Game.Broker.Subscribe<PlayerDid>(deed => goal.Hear(deed.Key, deed.Data));
        var views = world.Get<ViewManager>();

        world.Game.Advance(10);
        Assert.True(views.IsOpen<BellPopup>());
        views.HideAllView();
        world.Game.Advance(1);
        world.Game.Tap("Ring");
        Assert.False(goal.IsReached);
        world.Game.Tap("Ring");

        Assert.True(goal.IsReached);
        Assert.Equal(6, world.UserData.Gem);
    }
}
