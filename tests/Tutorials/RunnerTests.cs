using System.Text.RegularExpressions;
using Qel.Data;
using Qel.Tutorials;
using Qel.Ui;
using Tests.Analytics;
using Wait = Qel.Tutorials.Wait;

namespace Tests.Tutorials;

public sealed class RunnerTests : IDisposable
{
    static readonly TutorialConditional never = !new TutorialConditional(_ => true);
    readonly Pupil pupil = Pupil.AtWell();
    readonly List<string> log = [];
    string played = "";

    public RunnerTests() => pupil.Game.Log.Write = log.Add;

    public void Dispose() => pupil.Dispose();

    RunAction Mark(string letter) => new(_ => played += letter);

    [Theory]
    [InlineData(null, "abd")]
    [InlineData("A", "abd")]
    [InlineData("B", "cd")] // the step after one that counts as done is not asked for its condition
    [InlineData("D", "")]
    [InlineData("renamed since", "abd")]
    public void AFlowResumesWhereItWasLeft(string? saved, string expected)
    {
        pupil.PlaySteps(
        [
            new("A", [Mark("a")]),
            new("B", [Mark("b")]) { RequireAllTasksDone = false },
            new("C", [Mark("c")]) { StartCondition = never },
            new("D", [new Branch(never, [Mark("x")], [Mark("d")])]) { RequireAllTasksDone = false },
        ], saved);
        pupil.Follow();
        Assert.Equal((expected, ""), (played, pupil.Player.TutorialData.CurrentStepId));
    }

    [Fact]
    public void AStepWhoseTargetIsMissingIsPlayedAnewOnceThePlayerIsFreeAndLeftInTheEnd()
    {
        pupil.PlaySteps(() => [new("A", [Mark("a"), new ClickButton("Nowhere"), Mark("x")]), new("B", [Mark("b")])]);
        pupil.Hand.Wait(2.8f);
        Assert.True(pupil.IsBlocked);
        var popup = pupil.Get<ViewManager>().Show(new PopupView("News"));
        pupil.Hand.Wait(5);
        Assert.Equal(("a", false), (played, pupil.IsBlocked));
        popup.Close();
        pupil.Hand.Wait(1);
        Assert.Equal(("aa", true), (played, pupil.IsBlocked));
        pupil.Hand.Wait(17);
        Assert.Equal(("aaaaaab", false), (played, pupil.IsBlocked));
        Assert.Contains("Element with id Nowhere not found", Assert.Single(log));
    }

    [Fact]
    public void AStepIsReportedAsCompleteWhenAllOfItIsDone()
    {
        pupil.Player.AgreeToPolicy();
        pupil.Hand.Wait(1);
        pupil.Player.TutorialData.CompletedFlows.Remove(TutorialId.UpgradeOrder);
        pupil.PlaySteps(() => [new("A", [Mark("a"), new Wait(1)]), new("B", [new StartTutorialWithID(TutorialId.UpgradeOrder)]), new("C", [new RestUntil(never)])]);
        pupil.Hand.Wait(20);
        pupil.Game.Files.Finish();
        var reports = ReportingGame.Read(pupil.World.Folder, "appsflyer").Split('\n').Where(line => line.Contains("zur_tutorial"));
        Assert.Equal(
            [
                "start Pantheon 1101", "complete Pantheon 1101", "start Pantheon 1102", "complete Pantheon 1102",
                "start UpgradeOrder 301", "complete UpgradeOrder 301", "start UpgradeOrder 302", "complete UpgradeOrder 302", "start UpgradeOrder 303",
            ],
            reports.Select(line => Regex.Replace(line, """.*zur_tutorial_(\w+)","zur_step_name":"(\w+)","zur_step_id":"(\d+).*""", "$1 $2 $3")));
    }

    [Fact]
    public void AWaitThatBlocksGivesUpAfterAMinute()
    {
        pupil.Play(new Wait(1000, block: true));
        pupil.Hand.Wait(61);
        Assert.False(pupil.IsBlocked);
        Assert.Single(log);
    }

    [Fact]
    public void AFaultInATaskLetsThePlayerGo()
    {
        pupil.Play(new RunAction(_ => throw new InvalidOperationException()), new Prompt("Gods"));
        pupil.AssertFree();
    }

    [Fact]
    public void PopupsWaitWhileATaskBlocksAndEarlyTapsDoNotLeadOn()
    {
        pupil.Play(new Prompt("Gods"));
        var popup = new PopupView("News");
        pupil.Get<ViewManager>().Enqueue(popup);
        pupil.Game.Tap();
        pupil.Hand.Wait(5);
        Assert.False(popup.IsOpen);
        pupil.Game.Tap();
        pupil.Hand.Wait(1.5f);
        Assert.True(popup.IsOpen);
    }

    [Fact]
    public void AWaitThatIsOverAtOnceDoesNotCostAFlowItsTurn()
    {
        pupil.Player.TutorialData.CompletedFlows.Remove(TutorialId.UpgradeOrder);
        pupil.Player.TutorialData.WaitingFlows.Add(new(TutorialId.UpgradeOrder));
        pupil.Play(new WaitQuestCompleted(0), new Prompt("Gods"));
        pupil.Hand.Wait(1);
        Assert.Equal(TutorialId.Pantheon, pupil.Tutorials.CurrentFlow);
    }

    [Fact]
    public void APausedFlowStandsStill()
    {
        pupil.Play(new Wait(1), Mark("a"));
        pupil.Tutorials.Pause();
        pupil.Hand.Wait(3);
        Assert.Equal("", played);
        pupil.Tutorials.Pause();
        pupil.Hand.Wait(2);
        Assert.Equal("a", played);
    }

    [Theory]
    [InlineData("done")]
    [InlineData("skipped")]
    [InlineData("replaced")]
    [InlineData("world changed")]
    public void HoweverAFlowEndsAllItsSwitchesArePutBack(string end)
    {
        pupil.Play(
            new RunCommand(
                run => run.ControlHud(isOn: false), run => run.FreezeHud(true, true), run => run.ControlSpawnButton(locked: true),
                run => run.DelayCreatingCustomer(true), run => run.ControlNoti(true), run => run.ControlClickingStage(true),
                run => run.ControlBuildPrompt(StageType.Flour, false), run => run.ControlNextMapTransitionScreen(true, false),
                run => run.ControlTutorialCustomer(CustomerAction.JumpUp), run => run.ControlQuestCollectReminder(false)),
            new RunAction(
                run => run.SetDisableBlockMergeOrc(true), run => run.SetDisableBlockMergeOrcOnMap(true), run => run.ShowTutorialMask(true),
                run => run.ControlQuestPanel(false), run => run.SetAlwaysShowQuickInfo(true), run => run.SetOverrideCustomerSpeed(true, 3)),
            new Prompt("Gods"));
        pupil.Hand.Wait(1);
        var flour = pupil.Get<Qel.Production.StageManager>().FindStage(StageType.Flour)!;
        Assert.False(pupil.Get<HUDView>().IsShowing || flour.BuildPrompt!.IsActive);

        if (end == "done") pupil.Follow();
        if (end == "skipped") pupil.Tutorials.End();
        if (end == "replaced") pupil.PlaySteps([], flow: TutorialId.UpgradeOrder);
        if (end == "world changed") pupil.World.Enter(TestWorld.Name);

        if (end == "world changed")
        {
            Assert.DoesNotContain(TutorialId.Pantheon, pupil.Player.TutorialData.CompletedFlows);
            pupil.WaitForWorld();
            pupil.Follow();
        }
        pupil.AssertFree();
        pupil.Player.Elixir = 1000;
        Assert.True(pupil.Tutorials is { IsQuickInfoAlwaysShown: false, OverrideCustomerSpeed: null, IsQuestReminderDisabled: false });
        Assert.True(pupil.Get<Qel.Workers.ActionBar>().SpawnButton.IsEnabled);
        Assert.True(pupil.Get<Qel.Production.StageManager>().FindStage(StageType.Flour)!.BuildPrompt!.IsActive);
        Assert.Equal(1, pupil.Get<HUDView>().Tasks.Scale.X);
        Assert.Null(pupil.Get<TutorialProps>().TutorialCustomer);
    }
}
