using Qel.App;
using Qel.Data;
using Qel.Features;
using Qel.Gacha;
using Qel.Orders;
using Qel.Production;
using Qel.Workers;

namespace Qel.Tutorials;

/// <summary>What <see cref="RunAction"/> can do, besides all that <see cref="Commands"/> can. All switches are put back when the flow ends.</summary>
sealed class Actions(TutorialFlow flow) : Commands(flow)
{
    const int FirstTickets = 2;

    [Unused]
    public void ControlQuestPanel(bool isShow)
    {
        var panel = Get<HUDView>().Tasks;
        panel.Scale = new(isShow ? 1 : 0);
        Flow.UndoAtEnd(() => panel.Scale = Vector2.One);
    }

    [Unused] public void SetAlwaysShowQuickInfo(bool value) => Locks.IsQuickInfoAlwaysShown = value;

    [Unused] public void SetOverrideCustomerSpeed(bool value, float customSpeed) => Locks.OverrideCustomerSpeed = value ? customSpeed : null;

    [Unused] public void ShowTutorialMask(bool isActive) => Get<TutorialView>().ShowTutorialMask(isActive);

    public void SetCloseOrderViewAfterUpgrading(bool value) => Locks.WillCloseOrderViewAfterUpgrade = value;

    public void CloseOrderView() => Close<PopupOrderView>();

    [Unused] public void ClosePopupPreviewElder() => Close<PopupPreviewElderView>();

    [Unused] public void CloseStageInfoView() => Close<StageInfoView>();

    void Close<T>() where T : UIView => Get<ViewManager>().Children.OfType<T>().FirstOrDefault()?.Close();

    [Unused] public void TriggerNewCustomer(int deliveryPointId) => PointOf(deliveryPointId).IncomingCustomer();

    [Unused] public void RefreshDeliveryPointNoti(int deliveryPointId) => PointOf(deliveryPointId).RefreshNotiState();

    [Unused] public void SetUpgradedTutorialOrder(bool value) => Player.HasUpgradeTutorialOrder = value;

    [Unused] public void SetDisableBlockMergeOrc(bool value) => Locks.IsMergingOrcOnActionBarBlocked = value;

    [Unused] public void SetDisableBlockMergeOrcOnMap(bool value) => Locks.IsMergingOrcOnWorldMapBlocked = value;

    public void EnsureCanBuyOrc() => Player.Elixir = Math.Max(Player.Elixir, Get<ActionBar>().GetSpawnPrice());

    /// <summary>Gives the player the first tickets for ads. Whoever has bought more keeps them.</summary>
    public void SetDefaultAdTicket() => Player.AdTicket = Math.Max(Player.AdTicket, FirstTickets);

    public void EnableMilitaryAreaCheat(bool value)
    {
        var forge = (MilitaryArea)Get<ResourceAreaManager>().GetResourceAreaByType(StageType.MilitaryHouse)!;
        forge.HasTutorial = value;
        Get<ViewManager>().Get<MilitaryHouseView>().MarkStale();
        Flow.UndoAtEnd(() => forge.HasTutorial = false);
    }

    public void EnsureHotelAreaHaveEnoughZide(int count)
    {
        var hotel = Get<ResourceAreaManager>().Hotel!;
        for (int lacking = count - hotel.WorkerCount; lacking > 0; lacking--) hotel.SpawnWorker(Get<WorkerManager>().CurrentSpawnLevel);
    }

    public void SetBoatCutsceneFirstCutHold(int milliseconds) => Get<VirtualCameraManager>().BoatCutsceneFirstCutHold = milliseconds / 1000f;
}
