/*
 * Scripts the opening of the game: buying three orcs, putting one to work, merging, and then
 * taking the first customer's order at the well to its payment. The steps of a flow run in the
 * order of the list, and many tasks sit behind a condition on the player's state, so that a step
 * played again passes over what is already done. Some commands hold back a part of the game until
 * a later step releases it, so steps cannot be moved freely.
 */
using Qel.Data;
using Qel.Workers;
using static Qel.Tutorials.TutorialConditional;

namespace Qel.Tutorials;

partial class Flows
{
    /// <summary>The pile is still too small to open the well.</summary>
    static readonly TutorialConditional lacksWheat = new(scope => scope.Get<ResourceAreaManager>().GetResourceCountInStorage(ResourceType.Wheat)
        < scope.Get<ProductionChainGraph>().GetUnlockPrice(StageType.ExpansionMap_10));

    /// <summary>
    /// Each purchase is guarded by the count of orcs ever bought: after two, the first two branches
    /// are passed over and only the third asks. The merge is asked for only above level 1 and while
    /// the best worker is still at level 1 or below. The bar is looked at after that, so that an
    /// orc left on it is put to work, and the wheat comes last, when there are hands to speed up.
    /// </summary>
    static TutorialStep[] IntroduceGame() =>
    [
        Again("Hello",
            new WaitForLoadingScreen(),
            new WaitBootViewEmpty(),
            new FocusStage(StageType.Wheat),
            new Prompt("Welcome")),
        Once("Buy",
        [
            Buy(1, "BuyOrc"),
            Buy(2, "BuyMore"),
            Buy(3, "BuyLast"),
            .. Calm(blocks: true),
        ]),
        Again("Work",
            new WaitBootViewEmpty(),
            Staff(StageType.Wheat, "DragOrc")),
        Once("Merge",
        [
            new RunCommand(run => run.ControlNoOrcPrompt(isDisabled: true)),
            If(Player(player => player.Level > 1 && player.HighestWorkerLevel <= 1),
                new MergeOrc(StageType.Wheat, level: 1, "MergeOrc"),
                new Wait(1.5f), // the next one may be sent after them meanwhile
                new WaitBootViewEmpty(),
                new Prompt("Merged")),
            If(!ActionBarEmpty, new FocusStage(StageType.Wheat), new DragOrcToStage(StageType.Wheat, "DragOrc")), // he would not understand why this one has to wait
            If(lacksWheat,
                new SpeedUpWorker(StageType.Wheat, timeToFinish: 2, waitTimeAfterWorkerDone: 1.5f, "SpeedUp"),
                new SpeedUpWorker(StageType.Wheat, timeToFinish: 2, waitTimeAfterWorkerDone: 6, "WaitWheat")), // by then, the well opens
        ]),
    ];

    /// <param name="number">Counted from the first orc that was ever bought.</param>
    static Branch Buy(int number, string prompt) => If(Player(player => player.BuyOrcCount < number),
        new RunAction(run => run.EnsureCanBuyOrc()),
        new ClickButton(BaseActionBar.SpawnButtonId, prompt) { PromptDelay = 0 });

    /// <summary>
    /// Customers and notices are held back in Well and released in Pay. The release stands ahead of
    /// the test for a completed order, so that it also happens when the first reward has already
    /// been collected. The index 0 has to be the same in the tasks for the customer, the
    /// acceptance, the worker and the reward, since they follow one order through. The jump up and
    /// the jump down likewise enclose the prompt and belong together.
    /// </summary>
    static TutorialStep[] IntroduceOrder() =>
    [
        Once("Well",
        [
            new RunCommand(run => run.DelayCreatingCustomer(true), run => run.ControlNoti(isDisabled: true)),
            new WaitExpansionStageSequenceCompleted(StageType.ExpansionMap_10),
            new WaitCameraBecomeFree(),
            new WaitBootViewEmpty(),
            new FocusStage(StageType.Order),
            new RunCommand(run => run.ControlTutorialCustomer(CustomerAction.JumpUp)),
            new Prompt("Well"),
            new RunCommand(run => run.ControlTutorialCustomer(CustomerAction.JumpDown)),
        ]),
        Again("Carrier",
            new WaitBootViewEmpty(),
            Staff(StageType.Order, "Carrier")),
        Again("Accept",
            new WaitBootViewEmpty(),
            new RunCommand(run => run.ControlNoOrcPrompt(isDisabled: true)),
            new FollowCustomer(0),
            new Prompt("Customer") { Timeout = 2.5f },
            new ClickCustomer(0, "Open"),
            new ClickAcceptOrderButton(0, "Accept") { SetShine = true }),
        Again("Fetch",
            new FollowOrderWorker(0, "Wait", promptTimeout: 10)),
        Again("Pay",
            new RunCommand(run => run.DelayCreatingCustomer(false), run => run.ControlNoti(isDisabled: false)),
            If(Player(player => player.MapData.CompletedOrderCount == 0), // or he would wait for the next customer's pay
                new ClickCollectOrderReward(0, "Claim") { PromptDelay = 0 },
                new UnfocusCamera(returnToOriginalPosition: false)),
            new Prompt("Done")),
    ];
}
