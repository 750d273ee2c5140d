/*
 * Checks how TutorialManager chooses the flow that runs, which ones wait or rest, and what may be
 * touched meanwhile. The tests call the manager directly and play no tasks. Several of them start
 * a game twice on the same folder: the first is disposed at the end of its using block, and a new
 * manager in the second shows what was kept across a quit. StartWaiting is the call that gives a
 * waiting or resting flow its turn.
 */
using Engine.Core;
using Qel.Data;
using Qel.Locks;
using R3;

namespace Tests.Tutorials;

public sealed class TutorialManagerTests
{
    /// <summary>
    /// xUnit makes a new instance of the class for each test, so the folder is shared by the games
    /// within one test but not between tests.
    /// </summary>
    readonly string folder = TestFolder.Create();
    readonly TutorialManager manager = new();

    /// <summary>
    /// The parameter hides the field of the same name, so the second game of a test can be given a
    /// manager of its own. Only the three flows passed to Initialize belong to the scene.
    /// </summary>
    Game Start(TutorialManager manager)
    {
        var game = TestGame.StartWhole(folder: folder);
        game.Add(manager);
        manager.IsSwitchedOn = true;
        manager.Initialize(TutorialId.IntroduceGame, TutorialId.IntroduceOrder, TutorialId.OpenChest);
        return game;
    }

    [Fact]
    public void NoTutorialComesTwice()
    {
        var ended = new List<TutorialId>();
        using (var game = Start(manager))
        {
            using var subscription = manager.OnEndFlow.Subscribe(ended.Add);
            manager.StartFlow(TutorialId.IntroduceGame);
            manager.IsCreatingNewCustomerHalted = true;
            manager.GoOnWith(TutorialId.IntroduceOrder); // takes its place
            manager.StartFlow(TutorialId.IntroduceGame);
            manager.StartFlow(TutorialId.Pantheon); // not in this scene
            // GoOnWith has ended the first flow and lifted its halt on customers. Neither the
            // finished flow nor the one foreign to the scene has displaced the second.
            Assert.Equal((TutorialId.IntroduceOrder, false), (manager.CurrentFlow, manager.IsCreatingNewCustomerHalted));
            manager.End();
            // End shuts out further flows for this game, even one not yet seen. The next game may
            // start it, as the last line shows.
            Assert.False(manager.CanStartFlow(TutorialId.OpenChest));
        }
        Assert.Equal([TutorialId.IntroduceGame, TutorialId.IntroduceOrder], ended);
        var next = new TutorialManager();
        using var later = Start(next);
        Assert.Equal((false, true), (next.CanStartFlow(TutorialId.IntroduceGame), next.CanStartFlow(TutorialId.OpenChest)));
    }

    /// <summary>One after the other, and nothing is forgotten by a quit in between.</summary>
    [Fact]
    public void WhatComesAtABadMomentWaitsForItsTurn()
    {
        using (Start(manager))
        {
            manager.StartFlow(TutorialId.IntroduceGame);
            manager.EnterStep("rest");
            manager.IsResting = true;
            manager.StartFlow(TutorialId.IntroduceOrder);
            manager.StartFlow(TutorialId.OpenChest);
            manager.StartWaiting();
            // The two flows that came during the rest are taken in the order they came, and both
            // go before the resting one.
            Assert.Equal(TutorialId.IntroduceOrder, manager.CurrentFlow);
            manager.EndFlow();
        }
        var next = new TutorialManager();
        using var later = Start(next);
        next.StartWaiting();
        Assert.Equal(TutorialId.OpenChest, next.CurrentFlow);
        next.IsResting = true;
        next.StartWaiting();
        Assert.Equal(TutorialId.OpenChest, next.CurrentFlow); // two that rest do not take turns
        next.EndFlow();
        next.StartWaiting();
        Assert.Equal((TutorialId.IntroduceGame, "rest"), (next.CurrentFlow, later.Scope.Get<UserData>().TutorialData.CurrentStepId));
    }

    [Fact]
    public void WhoeverSkipsOneIsStillToldWhatRests()
    {
        using (Start(manager))
        {
            manager.StartFlow(TutorialId.IntroduceGame);
            manager.EnterStep("rest");
            manager.IsResting = true;
            manager.StartFlow(TutorialId.IntroduceOrder);
            manager.StartFlow(TutorialId.OpenChest);
            manager.End();
            manager.StartWaiting();
            Assert.Equal(TutorialId.None, manager.CurrentFlow);
        }
        var next = new TutorialManager();
        using var later = Start(next);
        next.StartWaiting();
        // The resting flow resumes at its saved step, although OpenChest was queued before the
        // skip. In the test above a queued flow went ahead of it.
        Assert.Equal((TutorialId.IntroduceGame, "rest"), (next.CurrentFlow, later.Scope.Get<UserData>().TutorialData.CurrentStepId));
    }

    [Fact]
    public void WhatIsAboutThePlayersPlaceGoesBeforeOneThatOnlyWaitsForHim()
    {
        using var game = Start(manager);
        manager.StartFlow(TutorialId.IntroduceGame);
        manager.EnterStep("first");
        // HasLed is not set yet, so a flow about the player's place may push the running one
        // aside. That one returns later with an empty step and not at "first". Once HasLed is
        // true, the same call leaves it running.
        manager.StartFlow(TutorialId.IntroduceOrder, isHere: true);
        Assert.Equal(TutorialId.IntroduceOrder, manager.CurrentFlow);
        manager.EndFlow();
        manager.StartWaiting();
        Assert.Equal((TutorialId.IntroduceGame, ""), (manager.CurrentFlow, game.Scope.Get<UserData>().TutorialData.CurrentStepId)); // from the start
        manager.HasLed = true;
        manager.StartFlow(TutorialId.OpenChest, isHere: true);
        Assert.Equal(TutorialId.IntroduceGame, manager.CurrentFlow);
    }

    [Fact]
    public void WhileOneThingIsExplainedOthersCannotBeTouched()
    {
        using var game = Start(manager);
        Assert.Equal("stage, any stage, customer, any customer", Touchable());
        manager.AllowClickingStageOnly(StageType.Wheat);
        Assert.Equal("stage", Touchable());
        manager.AllowClickingDeliveryPointOnly(1);
        Assert.Equal("customer", Touchable());
        manager.BlockInteraction(true);
        Assert.Equal("", Touchable());
        Assert.True(game.Scope.Get<BlockLayer>().IsBlockedUIInteraction);
        manager.BlockInteraction(false);
        // Lifting the block brings back everything, not the narrower permission for customer 1
        // that held before it.
        Assert.Equal("stage, any stage, customer, any customer", Touchable());
        Assert.False(game.Scope.Get<BlockLayer>().IsBlockedUIInteraction);
    }

    /// <summary>
    /// Names what can be touched at this moment. Wheat and customer 1 are those the test singles
    /// out; Bread and customer 2 stand for the rest, so "stage" without "any stage" means that just
    /// the chosen one is open.
    /// </summary>
    string Touchable() => string.Join(", ", new[]
    {
        manager.CanClickStage(StageType.Wheat) ? "stage" : "", manager.CanClickStage(StageType.Bread) ? "any stage" : "",
        manager.CanClickCustomer(1) ? "customer" : "", manager.CanClickCustomer(2) ? "any customer" : "",
    }.Where(thing => thing != ""));
}
