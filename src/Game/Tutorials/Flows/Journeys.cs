using Qel.Data;
using Qel.Gacha;
using Qel.Progression;
using static Qel.Tutorials.TutorialConditional;

namespace Qel.Tutorials;

/// <summary>To the next island, and to events.</summary>
partial class Flows
{
    const int NextWorld = GameDefine.TUTORIAL_NEXT_MAP_TRIGGER_WORLD_ID;

    static TutorialStep[] NextMap() =>
    [
        Once("Map",
        [
            .. Calm(),
            new Prompt("Map"),
            If(!WorldViewIsOpen, new ClickButton(HudRank.WorldMap.Id, "Open")),
        ]),
        Again("Save",
            new WaitUnlockWorld(NextWorld)),
        Once("Sail",
            new WaitOpenChestDone(),
            new WaitView<PopupOpenChest>(checkViewOpened: false),
            If(!IsOpen<PopupWorldInfoView>(),
                If(!WorldViewIsOpen, new WaitBootViewEmpty(), new ClickButton(HudRank.WorldMap.Id, "Open")),
                new ClickButton(WorldMapPin.IdOf(NextWorld))),
            new RunCommand(run => run.ControlNextMapTransitionScreen(shouldPlay: true, triggerOutro: false)),
            new ClickButton(PopupWorldInfoView.GoId, "Go"),
            new Wait(1.2f, block: true),
            new RunCommand(run => run.ControlNextMapTransitionScreen(shouldPlay: false, triggerOutro: true))),
    ];

    static TutorialStep[] IntroduceBeanstalk() =>
    [
        Once("Tree",
            new WaitOpenEventBeanstalk(),
            new Prompt("Story"),
            Card(),
            new DragWorkerToBranch(0, 0, "Orc"),
            new Prompt("Bean"),
            new Highlight(HudRank.EventBeanstalk.Id, "Shop")) with { StartCondition = !EventBeanstalkEnded },
    ];

    static TutorialStep[] EventList() =>
    [
        Once("List", [.. Calm(), new ClickButton(HudRank.EventList.Id, "Open"), new ClickEventCard()]),
    ];
}
