using Engine.Injection;
using Engine.Reactive;
using Engine.Scenes;
using Importer.Reading;
using Qel.App;
using Qel.Data;
using Qel.Online;
using Qel.Progression;
using Qel.Rewards;
using Qel.Ui;

namespace Tests;

/// <summary>A whole feature that the game does not know, with all that is its own. It plugs in through its installer alone.</summary>
public sealed class PlugInTests
{
    sealed class BellInstaller : IInstaller
    {
        public void InstallProject(SceneBuilder project) => project.Bind(new BellPart(project.Bound<UserData>()));

        public void InstallBindings(SceneBuilder world)
        {
            world.Bind(new Bell());
            world.Bind(new BellButton());
            world.Bound<GoalKinds>().Add(BellWords.RingXTimes, new() { Picture = "bell" });
        }
    }

    sealed class Bell : Component
    {
        [Inject] readonly StartupPopups startupPopups = null!;
        [Inject] readonly ViewManager views = null!;
        [Inject] readonly RewardGranter granter = null!;
        [Inject] readonly UserData userData = null!;
        [Inject] readonly BellPart kept = null!;

        protected override void Wake()
        {
            startupPopups.AddBehind(StartupPopup.LevelUp, () => views.Enqueue(views.Get<BellPopup>()));
            granter.Plug(BellWords.Tune, (tune, _) => kept.Learn($"Tune {tune.Amount}")).UntilDestroyed(this);
        }

        public void Ring()
        {
            kept.RingCount++;
            granter.Grant(new RewardData(BellWords.Tune, kept.RingCount), new("Bell"));
            Publish(new PlayerDid(BellWords.RingXTimes));
            userData.SaveNow();
        }
    }

    sealed class BellButton() : HudButton(HudRank.Orders.Then("Bell"), "bell", "Ring")
    {
        [Inject] readonly Bell bell = null!;

        protected override void Open() => bell.Ring();
    }

    sealed class BellPopup() : PopupView("There is a bell now");

    [Fact]
    public void AFeatureBringsItsStateButtonPopupGoalAndReward()
    {
        string folder = TestFolder.Create();
        byte[] backup;
        using (var world = new TestWorld(folder, feature: new BellInstaller()))
        {
            var goal = new Goal(new() { QuestKey = BellWords.RingXTimes, QuestValue = "2" }, new() { IsNew = true }, world.Get<Clan>());
            world.Game.Broker.Subscribe<PlayerDid>(deed => goal.Hear(deed.Key, deed.Data));
            var views = world.Get<ViewManager>();
            string[] column = [.. world.Get<HUDView>().LeftButtons.Children.Select(button => button.Name!)];
            Assert.InRange(column.IndexOf("BellButton"), column.IndexOf(HudRank.Orders.Id) + 1, column.IndexOf(HudRank.TradingDock.Id) - 1);

            world.Game.Advance(10);
            Assert.True(views.IsOpen<BellPopup>());
            views.HideAllView();
            world.Game.Advance(1);
            world.Game.Tap("Ring");
            Assert.False(goal.IsReached);
            world.Game.Tap("Ring");
            Assert.True(goal.IsReached);
            backup = BackupContainer.Pack(world.UserData.TakeBackup(), new(0, 0, 0, 0, 0, 0));
        }

        using var later = new TestWorld(folder, feature: new BellInstaller());
        var kept = later.Get<BellPart>();
        Assert.Equal((2, "Tune 1, Tune 2"), (kept.RingCount, kept.Tunes));
        kept.RingCount = 9;
        kept.Learn("Tune 3");
        later.UserData.Restore(BackupContainer.Unpack(backup).Backup);
        Assert.Equal((2, "Tune 1, Tune 2"), (kept.RingCount, kept.Tunes));
    }

    [Fact]
    public void SheetsKnowTheWordsOfAFeature() => Assert.Equal(BellWords.RingXTimes, CellReader.Read(typeof(QuestKey), "RingXTimes"));

    [Fact]
    public void NoTwoWordsHaveTheSameNumber()
    {
        var words = FeatureWords.All.Select(word => word.Value).ToArray();
        Assert.Distinct(words);
        Assert.DoesNotContain(words, word => Enum.IsDefined(word.GetType(), word));
    }
}

[Words]
static class BellWords
{
    public const QuestKey RingXTimes = (QuestKey)1000;
    public const QuestRewardType Tune = (QuestRewardType)1000;
}

/// <summary>What is kept of the bell.</summary>
sealed class BellPart(UserData player) : PlayerPart(player)
{
    readonly PreferenceProperty<List<string>> tunes = player.Values.Json<List<string>>("BELL_TUNES");

    public int RingCount { get => Player.Values.Get("BELL_RING_COUNT", 0); set => Player.Values.Set("BELL_RING_COUNT", value); }
    public string Tunes => string.Join(", ", tunes.Value);

    public void Learn(string tune)
    {
        tunes.Value.Add(tune);
        tunes.Save();
    }
}
