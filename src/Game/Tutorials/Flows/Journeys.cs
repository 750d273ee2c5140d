/*
 * Guides the player to the next island, up the beanstalk, into the mine and to the list of events.
 * The flows wait for the place or popup they need and then ask the live state of the game what is
 * still to be done, so that someone who has already placed a worker or opened an area is not sent
 * to do it again.
 */
using Qel.Beanstalk;
using Qel.Data;
using Qel.Gacha;
using Qel.Miner;
using Qel.Progression;
using Qel.Workers;
using static Qel.Tutorials.TutorialConditional;

namespace Qel.Tutorials;

/// <summary>Tutorials that lead to the next island, and to events.</summary>
partial class Flows
{
    const int NextWorld = GameDefine.TUTORIAL_NEXT_MAP_TRIGGER_WORLD_ID;

    /// <summary>
    /// The popup's world is read only once it is known to be open, as the tests stop at the first
    /// that fails. A popup open for another world gives false.
    /// </summary>
    static readonly TutorialConditional isNextWorldShown =
        new(scope => scope.Get<ViewManager>() is var views && views.IsOpen<PopupWorldInfoView>() && views.Get<PopupWorldInfoView>().WorldId == NextWorld);

    /// <summary>
    /// Sail has to reach the next world's popup from whatever is open. A popup of another world is
    /// closed first, and only then is the map looked for, since closing all views may have taken it
    /// away too. The transition screen starts before Go is clicked and gets its outro after the
    /// blocking wait; without that last command it would have nothing here to end it.
    /// </summary>
    static TutorialStep[] NextMap() =>
    [
        Once("Map", [.. Calm(), If(!HasVisited<WorldView>(), PointOut(HudRank.WorldMap, "Open"))]),
        Again("Save",
            new WaitUnlockWorld(NextWorld)),
        Once("Sail",
            new WaitOpenChestDone(),
            new WaitView<PopupOpenChest>(checkViewOpened: false),
            If(!isNextWorldShown,
                If(IsOpen<PopupWorldInfoView>(), new RunCommand(run => run.CloseAllView())), // that of another one
                If(!WorldViewIsOpen, new WaitBootViewEmpty(), new ClickButton(HudRank.WorldMap.Id, "Open")),
                new ClickButton(WorldMapPin.IdOf(NextWorld))),
            new RunCommand(run => run.ControlNextMapTransitionScreen(shouldPlay: true, triggerOutro: false)),
            new ClickButton(PopupWorldInfoView.GoId, "Go"),
            new Wait(1.2f, block: true),
            new RunCommand(run => run.ControlNextMapTransitionScreen(shouldPlay: false, triggerOutro: true))),
    ];

    /// <summary>
    /// A single step that is played again from its first task after a quit. The prompts then come
    /// back, but the worker is asked for only while no branch has one. Card comes before the drag
    /// because there must be something on the bar to drag.
    /// </summary>
    static TutorialStep[] IntroduceBeanstalk() =>
    [
        Again("Tree",
            new WaitBeanstalkVisit(),
            new WaitOpenEventBeanstalk(),
            new WaitForFreeHands(),
            new Prompt("Story"),
            If(new(scope => !scope.Get<BeanstalkTree>().Branches.Any(branch => branch.HasWorker)), Card(), new DragWorkerToBranch(0, 0, "Orc")),
            new Prompt("Bean"),
            new Highlight(HudRank.EventBeanstalk.Id, "Shop")) with { StartCondition = !EventBeanstalkEnded },
    ];

    /// <summary>The gift of the mine pays for the first orc.</summary>
    static TutorialStep[] Miner() =>
    [
        Again("Open",
            new WaitForLoadingScreen(),
            new WaitBootViewEmpty(),
            new Prompt("Story"),
            new FocusMinerArea(MinerProduct.Gold),
            If(new(scope => !scope.Get<EventMinerManager>().Stages[0].HasUnlocked), new ClickButton(MinerAreaLock.IdOf(0), "Open"))),
        Again("Dig",
            new WaitBootViewEmpty(),
            If(new(scope => Array.TrueForAll(scope.Get<EventMinerManager>().Stopes, stope => stope.WorkerLevel == 0)),
                new FocusMinerArea(MinerProduct.Gold),
                If(ActionBarEmpty, new ClickButton(BaseActionBar.SpawnButtonId, "Buy")),
                new DragWorkerToMinerArea(MinerProduct.Gold, "Orc"),
                new Wait(2))),
        Once("Sell",
            new WaitBootViewEmpty(),
            new FocusMinerArea(minerProduct: null),
            new Prompt("Order"),
            new WaitDeliverMinerOrder(),
            new WaitBootViewEmpty(),
            new Prompt("Delivered") { Timeout = 4 }),
    ];

    /// <summary>
    /// Calm comes first so that no popup lies over the button. Being a single Once step, it counts
    /// as done after a quit, even if the event card was not clicked yet.
    /// </summary>
    static TutorialStep[] EventList() =>
    [
        Once("List", [.. Calm(), new ClickButton(HudRank.EventList.Id, "Open"), new ClickEventCard()]),
    ];
}
