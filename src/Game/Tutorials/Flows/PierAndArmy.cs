using Qel.Battle;
using Qel.Data;
using Qel.Features;
using static Qel.Tutorials.TutorialConditional;

namespace Qel.Tutorials;

partial class Flows
{
    const int FirstWarriors = 2;

    static TutorialStep[] IntroduceTradingDock() =>
    [
        Again("Boat",
        [
            .. Calm(),
            new RunAction(run => run.SetBoatCutsceneFirstCutHold(1500)),
            new BoatCutscene(),
            new Wait(2, block: true),
            new FocusBoat(0), // one that lay at the pier already has had no film
            new Prompt("Boat"),
        ]),
        Once("List",
            new ClickBoat(0, "Tap"),
            If(FirstBoat(boat => !boat.Cabins[0].Wanted.IsLoaded), new Highlight(TradingRequireItem.LoadId(0, 0), "Load")),
            new WaitView<PopupNotEnoughResource>(checkViewOpened: false), // he may have pressed it
            If(!IsOpen<TradingDockView>(), new ClickBoat(0, "Tap")),
            new SetupTradingDockItemButtons(0, ResourceType.String),
            new ClickButton(SetupTradingDockItemButtons.TUTORIAL_ELEMENT_1, "Choose"),
            new ClickButton(SetupTradingDockItemButtons.TUTORIAL_ELEMENT_2),
            new Wait(0.6f, block: true),
            new TradingDockGuide("Guide")) with { StartCondition = FirstBoat(boat => boat.IsLoading) }, // or he has sent it off, and knows how
    ];

    static TutorialConditional FirstBoat(Predicate<TradingBoatData> holds) =>
        new(scope => scope.Get<TradingDockManager>().GetBoatDataByIndex(0) is { } boat && holds(boat));

    static TutorialStep[] IntroduceBlacksmithAndGarrison() =>
    [
        Again("Smith",
        [
            .. Calm(),
            new FocusStage(StageType.MilitaryHouse),
            new Prompt("Forge"),
            Staff(StageType.MilitaryHouse, "Smith"),
        ]),
        Again("Spear",
            new WaitBootViewEmpty(),
            new ClickStage(StageType.MilitaryHouse, "Visit"),
            new RunAction(run => run.EnableMilitaryAreaCheat(true)),
            new ClickButton(Tabs.IdOf("Codex"), "Codex"),
            new ClickCodex(ResourceType.Spear, "Spear"),
            new Wait(1.5f, block: true),
            new RunCommand(run => run.CloseAllView())),
        Once("Train",
            new FocusHotel(),
            new RunAction(run => run.EnsureHotelAreaHaveEnoughZide(FirstWarriors)),
            new Prompt("Hotel"),
            new ClickStage(StageType.ArmyBase, "Barracks"),
            new ClickButton(Tabs.IdOf("Army")),
            new TrainOrc(FirstWarriors, "Train"),
            new Wait(0.8f, block: true),
            new RunCommand(run => run.CloseAllView()),
            new GarrisonCutscene(),
            new RunAction(run => run.EnableMilitaryAreaCheat(false)),
            new UnfocusCamera(returnToOriginalPosition: false)),
        Once("Ready",
            If(HasWarrior,
                new Prompt("Done"),
                new ClickButton(HudRank.PvE.Id, "Battle"),
                new WaitLoadingBattleSelectionScene())),
    ];

    /// <summary>Also when all have fallen by now.</summary>
    static readonly TutorialConditional hasBroughtArmy = new(scope => scope.Get<UnitSpawner>().AvailableUnitCount > 0);

    static TutorialStep[] IntroducePvE(UserData player)
    {
        var kind = player.Warriors?.Select(warrior => warrior.WarriorType).Order().FirstOrDefault() ?? default;
        return
        [
            Again("Story",
                new WaitBattleInitialized(),
                new ShowPveStory("Story")),
            Again("Land",
                new ClickButton(UnitSelectionPanel.IdOf(kind), "Pick"),
                new SpawnUnit(kind, unitCount: 1, "Place"),
                new LandTheOthers("Pick", "Place"),
                If(IsFighting, new Prompt("Start") { Timeout = 3 })) with { StartCondition = hasBroughtArmy },
            Again("Nobody",
                new Prompt("NoArmy"),
                new WaitForNextBattle()) with { StartCondition = !hasBroughtArmy },
        ];
    }
}
