using Qel.Data;
using Qel.Locks;
using Qel.Orders;
using Qel.Production;
using Qel.Progression;
using Qel.Workers;

namespace Qel.Tutorials;

enum CustomerAction { JumpUp, JumpDown }

enum ActionType { Intro, Outro }

/// <summary>What <see cref="RunCommand"/> can do. All switches are put back when the flow ends.</summary>
class Commands(TutorialFlow flow)
{
    protected TutorialFlow Flow => flow;
    protected TutorialManager Locks => Get<TutorialManager>();
    protected UserData Player => Get<UserData>();

    protected T Get<T>() where T : class => flow.Scene.Scope.Get<T>();

    protected DeliveryPoint PointOf(int id) => Get<TutorialProps>().Well.DeliveryPoints[id];

    public void CloseAllView()
    {
        Get<ViewManager>().HideAllView();
        flow.Scene.Find<OrderCards>()?.Close();
    }

    [Unused]
    public void ControlBuildPrompt(StageType stage, bool value)
    {
        var site = Get<StageManager>().FindAnyStage(stage)!;
        site.BuildPrompt?.IsActive = value;
        flow.UndoAtEnd(site.UpdateState);
    }

    [Unused] public void ControlClickingStage(bool isBlocked) => Locks.IsClickingStageBlocked = isBlocked;

    [Unused]
    public void ControlHud(bool isOn)
    {
        var hud = Get<HUDView>();
        if (isOn) hud.ShowHUD();
        else hud.HideHUD();
        flow.UndoAtEnd(hud.ShowHUD);
    }

    public void ControlNextMapTransitionScreen(bool shouldPlay, bool triggerOutro)
    {
        Set(shouldPlay, triggerOutro);
        flow.UndoAtEnd(() => Set(plays: false, ends: true));

        void Set(bool plays, bool ends)
        {
            Get<WorldDesk>().ShouldPlayTransitionScene = plays;
            if (ends) Get<ViewManager>().Get<NextMapTransitionScreen>().TriggerOutro();
        }
    }

    public void ControlNoOrcPrompt(bool isDisabled) => Locks.IsNoOrcPromptDisabled = isDisabled;

    public void ControlNoti(bool isDisabled) => Locks.IsNotificationDisabled = isDisabled;

    [Unused] public void ControlQuestCollectReminder(bool isEnabled) => Locks.IsQuestReminderDisabled = !isEnabled;

    [Unused]
    public void ControlSpawnButton(bool locked)
    {
        var button = Get<ActionBar>().SpawnButton;
        button.IsEnabled = !locked;
        flow.UndoAtEnd(() => button.IsEnabled = true);
    }

    public void ControlTutorialCustomer(CustomerAction action)
    {
        var props = Get<TutorialProps>();
        if (action == CustomerAction.JumpUp) props.CallCustomer();
        else props.SendCustomerBack();
        flow.UndoAtEnd(props.SendCustomerBack);
    }

    [Unused]
    public void ControlTutorialOrderCompleteTimeline(ActionType action)
    {
        var props = Get<TutorialProps>();
        if (action == ActionType.Intro) props.StartFountain();
        else props.PayFromFountain();
        flow.UndoAtEnd(props.StopFountain);
    }

    public void DelayCreatingCustomer(bool value) => Locks.IsCreatingNewCustomerHalted = value;

    public void EnsureCanSpawnWorker() => Player.Elixir = Math.Max(Player.Elixir, Get<ActionBars>().ActiveActionBar!.GetSpawnPrice());

    public void EnsureCanUpgradeStage(StageType stageType) =>
        Player.Gold = Math.Max(Player.Gold, Get<StageManager>().FindAnyStage(stageType)!.UpgradePrice);

    public void EnsureCanUnlockElder(StageType stageType) =>
        Player.Gold = Math.Max(Player.Gold, Get<ElderConfig>().GetElderConfigDataFromStage(stageType)!.GetRequiredGoldToUpgrade(1));

    /// <summary>The customer pays, whatever he has got so far.</summary>
    [Unused]
    public void ForceClaimOrder(int deliveryPointId)
    {
        if (PointOf(deliveryPointId).Order is not { IsOver: false } order) return;
        var orders = Get<OrderManager>();
        orders.Confirm(order);
        foreach (var wanted in order.Requirements)
            while (order.MissingOf(wanted) > 0) order.Deliver(wanted.ResourceType);
        orders.CompleteOrder(order);
    }

    [Unused]
    public void FreezeHud(bool freezeTop, bool freezeBottom)
    {
        Locks.IsFrozenTopHUD = freezeTop;
        Locks.IsFrozenBottomHUD = freezeBottom;
        flow.UndoAtEnd(Get<HUDView>().ShowHUD);
    }

    public void UnlockShopButton() => Player.HasUnlockedShop = true;
}
