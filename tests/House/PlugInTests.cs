using Engine.Injection;
using Engine.Reactive;
using Engine.Scenes;
using Importer.Reading;
using Qel.App;
using Qel.Data;
using Qel.DevTools;
using Qel.Online;
using Qel.Progression;
using Qel.Rewards;
using Qel.Ui;

namespace Tests.House;

/// <summary>A whole feature that the game does not know, with all that is its own. It plugs in through its installer alone.</summary>
public sealed class PlugInTests
{
    sealed class GongInstaller : IInstaller
    {
        public void InstallProject(SceneBuilder project) => project.Bind(new GongPart(project.Bound<UserData>()));

        public void InstallBindings(SceneBuilder world)
        {
            world.Bind(new Gong());
            world.Bind(new GongButton());
            world.Bound<GoalKinds>().Add(GongWords.BeatXTimes, new() { Picture = "bell", Guides = (guide, _) => guide.PointOut(GongButton.Spot) });
        }
    }

    sealed class Gong : Component
    {
        [Inject] readonly StartupPopups startupPopups = null!;
        [Inject] readonly ViewManager views = null!;
        [Inject] readonly RewardGranter granter = null!;
        [Inject] readonly UserData userData = null!;
        [Inject] readonly GongPart kept = null!;

        protected override void Wake()
        {
            startupPopups.AddBehind(StartupPopup.LevelUp, () => views.Enqueue(views.Get<GongPopup>()));
            granter.Plug(GongWords.Tune, (tune, _) => kept.Learn($"Tune {tune.Amount}")).UntilDestroyed(this);
        }

        public void Beat()
        {
            kept.BeatCount++;
            granter.Grant(new RewardData(GongWords.Tune, kept.BeatCount), new("Gong"));
            Publish(new PlayerDid(GongWords.BeatXTimes));
            userData.SaveNow();
        }
    }

    sealed class GongButton() : HudButton(Spot, "bell", "Beat")
    {
        public static readonly HudPlace Spot = HudRank.Orders.Then("Gong");
        [Inject] readonly Gong gong = null!;

        protected override void Open() => gong.Beat();
    }

    sealed class GongPopup() : PopupView("There is a gong now");

    [Fact]
    public void AFeatureBringsItsStateButtonPopupGoalAndReward()
    {
        string folder = TestFolder.Create();
        byte[] backup;
        using (var world = new TestWorld(folder, feature: new GongInstaller(), hasGreetings: true))
        {
            var goal = new Goal(new() { QuestKey = GongWords.BeatXTimes, QuestValue = "2" }, new() { IsNew = true }, world.Get<Clan>());
            world.Game.Broker.Subscribe<PlayerDid>(deed => goal.Hear(deed.Key, deed.Data));
            string[] column = [.. world.Get<HUDView>().LeftButtons.Children.Select(button => button.Name!)];
            Assert.InRange(column.IndexOf("GongButton"), column.IndexOf(HudRank.Orders.Id) + 1, column.IndexOf(HudRank.TradingDock.Id) - 1);

            var hand = new Hand(world.Game);
            hand.Await<GongPopup>();
            hand.CloseAll();
            world.Game.Advance(1);
            world.Game.Tap("Beat");
            Assert.False(goal.IsReached);
            world.Game.Tap("Beat");
            Assert.True(goal.IsReached);
            backup = BackupContainer.Pack(world.UserData.TakeBackup(), new(0, 0, 0, 0, 0, 0));
        }

        using var later = new TestWorld(folder, feature: new GongInstaller());
        var kept = later.Get<GongPart>();
        Assert.Equal((2, "Tune 1, Tune 2"), (kept.BeatCount, kept.Tunes));
        kept.BeatCount = 9;
        kept.Learn("Tune 3");
        later.UserData.Restore(BackupContainer.Unpack(backup).Backup);
        Assert.Equal((2, "Tune 1, Tune 2"), (kept.BeatCount, kept.Tunes));
    }

    [Fact]
    public void SheetsKnowTheWordsOfAFeature() => Assert.Equal(GongWords.BeatXTimes, CellReader.Read(typeof(QuestKey), "BeatXTimes"));

    [Fact]
    public void NoTwoWordsHaveTheSameNumber()
    {
        var words = FeatureWords.All.Select(word => word.Value).ToArray();
        Assert.Distinct(words);
        Assert.DoesNotContain(words, word => Enum.IsDefined(word.GetType(), word));
    }
}

/// <summary>Their numbers are far from those of the game's features, which begin at 1000.</summary>
[Words]
static class GongWords
{
    public const QuestKey BeatXTimes = (QuestKey)9000;
    public const QuestRewardType Tune = (QuestRewardType)9000;
}

/// <summary>What is kept of the gong.</summary>
sealed class GongPart(UserData player) : PlayerPart(player)
{
    readonly PreferenceProperty<List<string>> tunes = player.Values.Json<List<string>>("GONG_TUNES");

    public int BeatCount { get => Player.Values.Get("GONG_BEAT_COUNT", 0); set => Player.Values.Set("GONG_BEAT_COUNT", value); }
    public string Tunes => string.Join(", ", tunes.Value);

    public void Learn(string tune)
    {
        tunes.Value.Add(tune);
        tunes.Save();
    }
}
