using Qel.Data;
using Qel.Progression;
using Qel.Workers;
using static Qel.Tutorials.TutorialConditional;

namespace Qel.Tutorials;

/// <summary>All tutorials, step by step. Texts are named by their rows in the sheet TutorialTexts.</summary>
static partial class Flows
{
    /// <param name="scope">Null when nobody plays them.</param>
    public static TutorialStep[] Of(TutorialId id, Scope? scope) => id switch
    {
        TutorialId.IntroduceGame => IntroduceGame(),
        TutorialId.IntroduceOrder => IntroduceOrder(),
        TutorialId.OpenChest => OpenChest(),
        TutorialId.UnlockElderForest => UnlockElderForest(),
        TutorialId.UpgradeOrder => UpgradeOrder(),
        TutorialId.Pantheon => Pantheon(),
        TutorialId.IntroduceTradingDock => IntroduceTradingDock(),
        TutorialId.IntroduceBlacksmithAndGarrison => IntroduceBlacksmithAndGarrison(),
        TutorialId.IntroducePvE => IntroducePvE(scope?.Get<UserData>()),
        TutorialId.NextMap => NextMap(),
        TutorialId.IntroduceBeanstalk => IntroduceBeanstalk(),
        TutorialId.Miner => Miner(),
        TutorialId.EventList => EventList(),
        _ => [],
    };

    /// <summary>A step that is played again after a quit.</summary>
    static TutorialStep Again(string id, params TutorialTask[] tasks) => new(id, tasks);

    /// <summary>A step that counts as done after a quit.</summary>
    static TutorialStep Once(string id, params TutorialTask[] tasks) => new(id, tasks) { RequireAllTasksDone = false };

    static Branch If(TutorialConditional condition, params TutorialTask[] then) => new(condition, then);

    /// <summary>Lets the game say what it has to say: popups first, then tours.</summary>
    /// <param name="blocks">While the player is being led, nothing is to be begun in the short wait for them.</param>
    static TutorialTask[] Calm(bool blocks = false) =>
    [
        new Wait(1.5f, blocks),
        new WaitBootViewEmpty(),
        If(PopupLevelUpViewIsOpened, new WaitView<PopupLevelUpView>(checkViewOpened: false)),
        new RunCommand(run => run.CloseAllView()),
        new WaitCameraBecomeFree(),
    ];

    /// <summary>Shows a button of the HUD. Whether he presses it is up to the player.</summary>
    static Highlight PointOut(HudRank button, string prompt) => new(button.Id, prompt) { Padding = new(-6, 12) };

    /// <summary>Sees to it that a card lies on the bar.</summary>
    static Branch Card() =>
        If(ActionBarEmpty, new RunCommand(run => run.EnsureCanSpawnWorker()), new ClickButton(BaseActionBar.SpawnButtonId, "IntroduceGame.Another"));

    /// <summary>Gives a stage its first orc, unless it has one.</summary>
    static Branch Staff(StageType stage, string prompt) => If(!HasOrcAt(stage), Card(), new FocusStage(stage), new DragOrcToStage(stage, prompt));
}
