using Qel.Data;

namespace Qel.Locks;

/// <summary>
/// What is held back while a tutorial guides the player. Lessons can set all of it, through their tasks or by the commands of <c>RunCommand</c> and
/// <c>RunAction</c>, so rules also ask for what no lesson holds back today.
/// </summary>
partial class TutorialManager
{
    const float BetweenDeeds = 1.5f;

    public bool IsDraggingBlocked { get; set; }
    public bool IsClickingStageBlocked { get; set; }
    public bool IsClickingDeliveryPointBlocked { get; set; }
    public bool IsClickingBoatBlocked { get; set; }
    /// <summary>The only kind of stage that can be tapped, if there is one.</summary>
    public StageType? StageToAllowClicking { get; private set; }
    public int? DeliveryPointIdToAllowClicking { get; private set; }

    /// <summary>The only stage at which orcs can be dropped, if there is one. With <see cref="StageType.None"/> no stage takes any.</summary>
    public StageType? StageToAllowDropping { get; set; }
    /// <summary>
    /// Whether what comes by itself, a lesson, a tour of the camera or a button in the dark, may begin. It would spoil what the player is about to do,
    /// as to place his next orc, so it waits until he has done nothing for longer than such things are apart. While a lesson has his hand already, his
    /// presses keep nothing waiting.
    /// </summary>
    public bool MayTakeHand => block.IsBlockedUIInteraction || Game.Screen.Pointer.Rested > BetweenDeeds && !IsReadingOrder;
    /// <summary>The player has a customer's card open.</summary>
    public bool IsReadingOrder { get; set; }
    /// <summary>Whether tours of the camera wait, as they would close what the player is being shown.</summary>
    public bool HoldsBackTours { get; set; }
    /// <summary>Whether the player is to watch a tour next.</summary>
    public bool AwaitsTour => block.IsBlockedUIInteraction && !HoldsBackTours;
    public bool IsQuestReminderDisabled { get; set; }
    public bool IsMergingOrcOnActionBarBlocked { get; set; }
    public bool IsMergingOrcOnWorldMapBlocked { get; set; }
    public float? OverrideCustomerSpeed { get; set; }
    public bool IsQuickInfoAlwaysShown { get; set; }
    public bool WillCloseOrderViewAfterUpgrade { get; set; }
    /// <summary>The player is being shown how to accept an order: its card stays, and can only be accepted.</summary>
    public bool IsInOrderTutorial { get; set; }
    public bool IsNotificationDisabled { get; set; }
    public bool IsNoOrcPromptDisabled { get; set; }
    public bool IsFrozenTopHUD { get; set; }
    public bool IsFrozenBottomHUD { get; set; }
    /// <summary>Whether elders can be used although they are not there yet.</summary>
    public bool IsElderUnlockedTemporarily { get; set; }
    /// <summary>The only floor of the beanstalk that takes orcs.</summary>
    public int? TreeFloorToAllowDraggingWorker { get; [Unused] set; }

    /// <summary>Whether nobody new comes out of the well. Kept, as the tutorial goes on when the game is started again.</summary>
    public bool IsCreatingNewCustomerHalted
    {
        get => userData.TutorialData.IsCreatingNewCustomerHalted;
        set
        {
            userData.TutorialData.IsCreatingNewCustomerHalted = value;
            userData.SaveTutorialData();
        }
    }

    public bool CanClickStage(StageType type) => !IsClickingStageBlocked && (StageToAllowClicking ?? type) == type;

    public bool CanDropAt(StageType? type) => StageToAllowDropping == null || StageToAllowDropping == type;

    public bool CanClickCustomer(int deliveryPointId) =>
        !IsClickingDeliveryPointBlocked && (DeliveryPointIdToAllowClicking ?? deliveryPointId) == deliveryPointId;

    /// <summary>Blocks the world and the interface over it, or gives both free.</summary>
    public void BlockInteraction(bool value)
    {
        BlockAllWorldInteraction(value);
        block.BlockUIInteraction(value);
    }

    public void BlockAllWorldInteraction(bool value)
    {
        Block(dragging: value, stages: value, deliveryPoints: value, boats: value);
        if (!value)
        {
            StageToAllowClicking = null;
            DeliveryPointIdToAllowClicking = null;
        }
    }

    /// <param name="stage">Null allows all.</param>
    public void AllowClickingStageOnly(StageType? stage)
    {
        Block(dragging: true, stages: false, deliveryPoints: true, boats: true);
        StageToAllowClicking = stage;
    }

    /// <param name="deliveryPointId">Null allows all.</param>
    public void AllowClickingDeliveryPointOnly(int? deliveryPointId)
    {
        Block(dragging: true, stages: true, deliveryPoints: false, boats: true);
        DeliveryPointIdToAllowClicking = deliveryPointId;
    }

    public void AllowClickingBoatOnly() => Block(dragging: true, stages: true, deliveryPoints: true, boats: false);

    [Unused] public void AllowDraggingOnly() => Block(dragging: false, stages: true, deliveryPoints: true, boats: true);

    void Block(bool dragging, bool stages, bool deliveryPoints, bool boats)
    {
        IsDraggingBlocked = dragging;
        IsClickingStageBlocked = stages;
        IsClickingDeliveryPointBlocked = deliveryPoints;
        IsClickingBoatBlocked = boats;
    }

    /// <summary>Lets go of all that belongs to one tutorial.</summary>
    public void Reset()
    {
        BlockInteraction(false);
        block.ReturnAll();
        IsNotificationDisabled = IsNoOrcPromptDisabled = IsQuestReminderDisabled = HoldsBackTours = false;
        StageToAllowDropping = null;
        IsQuickInfoAlwaysShown = IsCreatingNewCustomerHalted = IsInOrderTutorial = WillCloseOrderViewAfterUpgrade = false;
        IsMergingOrcOnActionBarBlocked = IsMergingOrcOnWorldMapBlocked = IsFrozenTopHUD = IsFrozenBottomHUD = false;
        OverrideCustomerSpeed = null;
        userData.HasUpgradeTutorialOrder = true;
    }
}
