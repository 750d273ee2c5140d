/*
 * Builds the step lists of three tutorials: the trading dock, the forge with the first warriors,
 * and the first battle. The methods only put steps together; the conditions kept as fields are
 * evaluated later against a scope, and serve both as a block's StartCondition and inside RestUntil
 * or If.
 */
using Qel.Battle;
using Qel.Data;
using Qel.Features;
using Qel.Workers;
using static Qel.Tutorials.TutorialConditional;

namespace Qel.Tutorials;

partial class Flows
{
    /// <summary>
    /// Ties together the spears that isArmed asks for, the amount given to
    /// EnsureHotelAreaHaveEnoughZide, and the number TrainOrc is told to train.
    /// </summary>
    const int FirstWarriors = 2;

    static TutorialStep[] IntroduceTradingDock() =>
    [
        Again("Boat",
        [
            .. Calm(),
            new RunAction(run => run.SetBoatCutsceneFirstCutHold(1500)),
            new BoatCutscene("Boat"),
        ]),
        Again("Visit", new RestUntil(IsShown(TradingRewardInfo.OpenId(0)))),
        Once("List", new TradingDockGuide("Guide")),
    ];

    /// <summary>
    /// With a warrior at hand isArmed holds as well, so the start conditions of Spear, Barracks and
    /// Train are all false. With two spears and no warrior, only Spear's is false.
    /// </summary>
    static TutorialStep[] IntroduceBlacksmithAndGarrison() =>
    [
        Again("Smith", new RestUntil(isForgeManned)),
        Again("Spear",
            new RestUntil(IsShown(CodexItemController.ForgeId(ResourceType.Spear))),
            If(!isArmed,
                new RunAction(run => run.EnableMilitaryAreaCheat(true)),
                new ClickCodex(ResourceType.Spear, "Spear"))) with { StartCondition = !isArmed },
        Once("Barracks",
            new RunAction(run => run.EnableMilitaryAreaCheat(false)),
            new WaitBootViewEmpty(), // nobody goes there before he has done with the forge
            new Prompt("Barracks") { Timeout = 4 }) with { StartCondition = !HasWarrior },
        Again("Visit", new RestUntil(isThereToTrain)),
        Once("Train",
            new RunAction(run => run.EnsureHotelAreaHaveEnoughZide(FirstWarriors)),
            new ClickButton(Tabs.IdOf("Army")),
            new TrainOrc(FirstWarriors, "Train"),
            new Wait(0.8f, block: true),
            new RunCommand(run => run.CloseAllView()),
            new GarrisonCutscene(),
            new UnfocusCamera(returnToOriginalPosition: false)) with { StartCondition = !HasWarrior },
        Again("Ready", new RestUntil(HasWarrior), new WaitBootViewEmpty(), If(!hasFought, PointOut(HudRank.PvE, "Battle"))),
    ];

    static readonly TutorialConditional hasFought = Player(player => player.TutorialData.CompletedFlows.Contains(TutorialId.IntroducePvE));
    /// <summary>The player has spears for his first warriors, or has those already.</summary>
    static readonly TutorialConditional isArmed = new(scope => HasWarrior.Evaluate(scope) || CountSpears(scope) >= FirstWarriors);
    /// <summary>
    /// A warrior alone is enough, since &amp;&amp; binds before ||. Without one, both the spears
    /// and a visible Army tab are needed.
    /// </summary>
    static readonly TutorialConditional isThereToTrain =
        new(scope => HasWarrior.Evaluate(scope) || isArmed.Evaluate(scope) && IsShown(Tabs.IdOf("Army")).Evaluate(scope));

    static float CountSpears(Scope scope) => scope.Get<ResourceAreaManager>().GetResourceCountInStorage(ResourceType.Spear);

    /// <summary>The forge itself asks for a smith. Whoever has just brought one to its screen may be about to do more there.</summary>
    static readonly TutorialConditional isForgeManned =
        new(scope => HasOrcAt(StageType.MilitaryHouse).Evaluate(scope) && scope.Get<ViewManager>().AllViewsClosed());

    /// <summary>Also when all have fallen by now.</summary>
    static readonly TutorialConditional hasBroughtArmy = new(scope => scope.Get<UnitSpawner>().AvailableUnitCount > 0);

    /// <summary>
    /// The conditions of Land and Nobody are opposites, so at any one moment only one of them can
    /// hold.
    /// </summary>
    static TutorialStep[] IntroducePvE(UserData? player)
    {
        // Sorting makes the lowest type win, whatever the list's order. A null player, a null list
        // and an empty one give the default type. It is settled once, so that the button clicked
        // and the unit placed are of one kind.
        var kind = player?.Warriors?.Select(warrior => warrior.WarriorType).Order().FirstOrDefault() ?? default;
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
