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
            new UnfocusCamera(returnToOriginalPosition: false),
        ]),
        Again("Visit", new RestUntil(IsShown(TradingRewardInfo.OpenId(0)))),
        Once("List",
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
            new UnfocusCamera(returnToOriginalPosition: false),
        ]),
        Again("Spear",
            new RestUntil(isForgeVisited),
            new RunAction(run => run.EnableMilitaryAreaCheat(true)),
            If(!IsShown(CodexItemController.ForgeId(ResourceType.Spear)), new ClickButton(Tabs.IdOf("Codex"), "Codex")),
            new ClickCodex(ResourceType.Spear, "Spear")),
        Once("Barracks",
            new RunAction(run => run.EnableMilitaryAreaCheat(false)),
            new Wait(1.5f, block: true),
            new RunCommand(run => run.CloseAllView()),
            new FocusStage(StageType.ArmyBase),
            new Prompt("Barracks") { Timeout = 4 },
            new UnfocusCamera(returnToOriginalPosition: false)),
        Again("Visit", new RestUntil(IsShown(Tabs.IdOf("Army")))),
        Once("Train",
            new RunAction(run => run.EnsureHotelAreaHaveEnoughZide(FirstWarriors)),
            new ClickButton(Tabs.IdOf("Army")),
            new TrainOrc(FirstWarriors, "Train"),
            new Wait(0.8f, block: true),
            new RunCommand(run => run.CloseAllView()),
            new GarrisonCutscene(),
            new UnfocusCamera(returnToOriginalPosition: false)) with { StartCondition = !HasWarrior },
        Once("Ready",
            new WaitBootViewEmpty(),
            new Highlight(HudRank.PvE.Id, "Battle") { Padding = new(-6, 12) }) with { StartCondition = isReadyForFirstBattle },
    ];

    static readonly TutorialConditional isReadyForFirstBattle =
        Player(player => player.Warriors is { Count: > 0 } && !player.TutorialData.CompletedFlows.Contains(TutorialId.IntroducePvE));

    /// <summary>The player has put somebody to work there before, as the forge itself asks him to.</summary>
    static readonly TutorialConditional isForgeVisited =
        new(scope => IsShown(Tabs.IdOf("Codex")).Evaluate(scope) && HasOrcAt(StageType.MilitaryHouse).Evaluate(scope));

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
