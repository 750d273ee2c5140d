using Qel.Data;
using Qel.Features;
using Qel.Gacha;
using Qel.Miner;
using Qel.Tutorials;
using Qel.Workers;
using static Qel.Data.TutorialId;

namespace Tests.Tutorials;

/// <summary>A step that gives up is logged, and so fails these.</summary>
public sealed class FlowTests
{
    static readonly int[] flows = [.. Enum.GetValues<TutorialId>().Where(id => id != None).Select(id => (int)id)];

    public static IEnumerable<object[]> All => flows.Select(flow => new object[] { flow });
    public static IEnumerable<object[]> WideAndHigh => flows.SelectMany(flow => new object[][] { [flow, false], [flow, true] });

    [Theory]
    [MemberData(nameof(WideAndHigh))]
    public void TheHandLeadsThrough(int number, bool isWide)
    {
        var flow = (TutorialId)number;
        using var pupil = new Pupil(isWide);
        pupil.Meet(flow);
        pupil.Follow();
        pupil.AssertFree();
        Assert.Contains(flow, pupil.Player.TutorialData.CompletedFlows);
        Assert.True(HasLearned(flow, pupil));
    }

    /// <summary>After a quit in a step that counts as done, the next one is played without being asked for its condition.</summary>
    [Fact]
    public void NoStepBehindOneThatCountsAsDoneHasACondition()
    {
        using var world = new TestWorld();
        foreach (int flow in flows)
        {
            var steps = Flows.Of((TutorialId)flow, world.Scene.Scope);
            foreach (var (before, step) in steps.Zip(steps.Skip(1)))
                Assert.True(before.RequireAllTasksDone || step.StartCondition == null, $"{(TutorialId)flow}.{step.Id} has to ask by If, or to rest.");
        }
    }

    internal static bool HasLearned(TutorialId flow, Pupil pupil) => pupil.Player is var player && flow switch
    {
        IntroduceGame => player is { BuyOrcCount: >= 3, HighestWorkerLevel: 2 },
        IntroduceOrder => player.MapData.CompletedOrderCount == 1,
        OpenChest => player is { FreeChests.DailyFreeSetCount: 0, AdTicket: 2 },
        UnlockElderForest => player.ElderData.Count == 1,
        UpgradeOrder => player.StagesLevel[StageType.Order] == 2,
        IntroduceTradingDock => player.Part<Harbour>().TradingBoats[0]!.Cabins[0].Reward.ResourceType == ResourceType.String,
        IntroduceBlacksmithAndGarrison => player.Warriors?.Count == 2 && SpearsLeft(pupil) == 4, // of five for a start, and the first forged
        TutorialId.Miner => player.MinerData.AreaDatas[0].IsAreaUnlocked,
        NextMap => player.CurrentWorld == 1,
        _ => true,
    };

    static float SpearsLeft(Pupil pupil) => pupil.Get<ResourceAreaManager>().GetResourceCountInStorage(ResourceType.Spear);
}

/// <summary>Every step of every flow is broken off.</summary>
public abstract class BreakingOffTests
{
    private protected abstract void BreakOff(Pupil pupil);

    [Theory]
    [MemberData(nameof(FlowTests.All), MemberType = typeof(FlowTests))]
    public void NoStepLocksThePlayerIn(int number)
    {
        var flow = (TutorialId)number;
        for (int step = 0, steps = 1; step < steps; step++)
        {
            using var pupil = new Pupil();
            pupil.Meet(flow);
            var script = Flows.Of(flow, pupil.Game.Scope);
            steps = script.Length;
            // As deep into the step as its first hand or word; in one without either, at its end.
            pupil.Follow(until: () => StepOf(pupil) > step || StepOf(pupil) == step && IsShowing(pupil));
            BreakOff(pupil);
            pupil.AssertFree();

            int StepOf(Pupil pupil) => Array.FindIndex(script, other => other.Id == pupil.Flow?.CurrentStep?.Id);
        }
    }

    static bool IsShowing(Pupil pupil) => pupil.Tutorials.IsResting || pupil.Get<TutorialView>() is { ActivePrompt: not null } or { Hand.At: not null };
}

public sealed class SkippingTests : BreakingOffTests
{
    private protected override void BreakOff(Pupil pupil)
    {
        if (pupil.IsBlocked) pupil.Hand.Press(pupil.Game.Screen.Root.Find(TutorialView.SkipId)!, until: () => pupil.Tutorials.IsCanceled);
        else pupil.Tutorials.End();
    }
}

public sealed class RestartingTests : BreakingOffTests
{
    private protected override void BreakOff(Pupil pupil)
    {
        pupil.Restart();
        pupil.Follow();
    }
}
