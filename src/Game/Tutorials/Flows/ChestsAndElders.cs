/*
 * Leads the player from the free chest to an elder, on to the well's second level and then to the
 * pantheon. The last step of each of the first three flows starts the next one by its id, so the
 * chain breaks if that step is dropped. Conditions look at the player's state, so that what has
 * been done without help is not asked for again.
 */
using Qel.Data;
using Qel.Gacha;
using Qel.Production;
using static Qel.Tutorials.TutorialConditional;

namespace Qel.Tutorials;

/// <summary>Tutorials from level 4 on. Each of these hands over to the next.</summary>
partial class Flows
{
    /// <summary>The quest after it asks for the well's second level.</summary>
    const int QuestBeforeWell = 12;

    /// <summary>
    /// Gift is played again after a quit, so its commands must bear being repeated. Visit rests
    /// until the chest is shown, but also ends for a player who has already opened today's free
    /// one, who could otherwise be kept waiting for nothing.
    /// </summary>
    static TutorialStep[] OpenChest() =>
    [
        Again("Gift",
            new RunCommand(run => run.UnlockShopButton()),
            new UnlockElder(),
            new UnlockElderButton(),
            new RunAction(run => run.SetDefaultAdTicket())),
        Again("Visit", new RestUntil(new(scope => hasOpenedChest.Evaluate(scope) || IsShown(GachaPack.IdOf(GachaSet.Normal)).Evaluate(scope)))),
        Once("Chest",
            new ClickButton(GachaPack.IdOf(GachaSet.Normal), "Open"),
            new ClickButton(PopupPreviewGachaView.OpenId),
            new WaitOpenChestDone(),
            new WaitView<PopupOpenChest>(checkViewOpened: false),
            new ShowAdTicketEffect(true),
            new Prompt("Tickets") { UseBlackBackground = true },
            new ShowAdTicketEffect(false)) with { StartCondition = !hasOpenedChest },
        Again("Next", new StartTutorialWithID(TutorialId.UnlockElderForest)),
    ];

    /// <summary>The free one of today, and so knows how.</summary>
    static readonly TutorialConditional hasOpenedChest = Player(player => player.FreeChests.DailyFreeSetCount == 0);

    /// <summary>
    /// Visit also ends when the first elder cannot be welcomed, because he is already there or
    /// cards are lacking. Elder does not start in that case, and Later must still be reached to
    /// hand over to the well.
    /// </summary>
    static TutorialStep[] UnlockElderForest() =>
    [
        Again("Visit", new RestUntil(new(scope => IsShown(ElderCardItem.IdOf(StageType.Wheat)).Evaluate(scope) || !CanWelcomeFirstElder(scope)))),
        Once("Elder",
            new ClickButton(ElderCardItem.IdOf(StageType.Wheat), "OpenChest.Elder"),
            new RunCommand(run => run.EnsureCanUnlockElder(StageType.Wheat)),
            new ClickUnlockElderCard("OpenChest.Unlock")) with { StartCondition = new(CanWelcomeFirstElder) },
        Again("Later",
            new WaitQuestCompleted(QuestBeforeWell),
            new StartTutorialWithID(TutorialId.UpgradeOrder)),
    ];

    /// <summary>
    /// Needs an elder for wheat in the sheet, a player who does not have him yet, and enough cards:
    /// if 10 are asked for, 9 fail and 10 pass. The "is var" part matches whatever it is given and
    /// only names the player for the tests after it.
    /// </summary>
    static bool CanWelcomeFirstElder(Scope scope) =>
        scope.Get<ElderConfig>().GetElderConfigDataFromStage(StageType.Wheat) is { } elder && scope.Get<UserData>() is var player
        && !player.HasElder(elder.Id) && player.GetElderCardCount(elder.Id) >= elder.GetRequiredCardToUpgrade(1);

    /// <summary>
    /// A stage without an entry counts as level 1, so a well that was never upgraded is narrow.
    /// </summary>
    static readonly TutorialConditional isWellNarrow = Player(player => player.StagesLevel.GetValueOrDefault(StageType.Order, 1) == 1);

    /// <summary>
    /// The width of the well is asked twice, at the start and again after Calm, since it may have
    /// been upgraded while popups were being cleared away. The order view is told to close before
    /// the upgrade is clicked; if it is still open after the wait, it is closed directly.
    /// </summary>
    static TutorialStep[] UpgradeOrder() =>
    [
        Once("Well",
        [
            .. Calm(),
            If(isWellNarrow,
                new RunCommand(run => run.EnsureCanUpgradeStage(StageType.Order)),
                new ClickStage(StageType.Order, "Well"),
                new RunAction(run => run.SetCloseOrderViewAfterUpgrading(true)),
                new ClickButton(StageUpgradePanel.UpgradeId, "Upgrade"),
                new Wait(1, block: true),
                If(PopupOrderViewIsOpened, new RunAction(run => run.CloseOrderView()))),
        ]) with { StartCondition = isWellNarrow },
        Again("Next",
            new StartTutorialWithID(TutorialId.Pantheon)),
    ];

    /// <summary>
    /// A player who has already visited the pantheon only gets the calm, without the pointer.
    /// </summary>
    static TutorialStep[] Pantheon() =>
        [Once("Gods", [.. Calm(), If(!HasVisited<PopupPantheonTabView>(), PointOut(HudRank.Pantheon, "Gods"))])];
}
