namespace Qel.Data;

/// <summary>What belongs to the player's state, but nothing in the game listens to or calls at present.</summary>
partial class UserData
{
    public Subject<Unit> OnCurrentMapChanged { get; } = new();
    public Subject<Unit> OnEventSkinChanged { get; } = new();
    public Subject<Unit> OnElixirChanged { get; } = new();
    public Subject<Unit> OnAdTicketChanged { get; } = new();
    public Subject<bool> OnToggleExpModifier { get; } = new();
    public Subject<Unit> OnHighestOrderValueChanged { get; } = new();
    public Subject<Unit> OnUnlockElder { get; } = new();

    /// <summary>Changes the level of a card, if there is one.</summary>
    public void UpdateWorkerItemUI(int slotId, int level)
    {
        if (MapData.WorkerItemUIs.ContainsKey(slotId)) AddWorkerItemUI(slotId, level);
    }

    public void RemovePorter(string areaName, int workerId)
    {
        if (!MapData.PorterDatas.TryGetValue(areaName, out var porters)) return;
        porters.RemoveAll(porter => porter.WorkerId == workerId);
        if (porters.Count == 0) MapData.PorterDatas.Remove(areaName);
        SaveMapData();
    }

    /// <summary>Changes in every frame, so it is saved only along with other changes.</summary>
    public void UpdatePorterWorkerTime(string areaName, int workerId, float remainingTime)
    {
        if (MapData.PorterDatas.GetValueOrDefault(areaName)?.Find(porter => porter.WorkerId == workerId) is { } porter) porter.RemainingTime = remainingTime;
    }

    public void UpdateOrderSiblingIndex(int orderNumber, int siblingIndex)
    {
        if (GetOrderData(orderNumber) is { } order) Change(_ => order.SiblingIndex = siblingIndex);
    }

    public void UpdateOrderStatus(int orderNumber, int siblingIndex, OrderItemStatus status)
    {
        if (GetOrderData(orderNumber) is not { } order) return;
        order.SiblingIndex = siblingIndex;
        order.Status = status;
        SaveMapData();
    }

    /// <summary>Puts more products on a customer's tray.</summary>
    public void UpdateCustomerStorage(int storageIndex, ResourceType resourceType, int capacity)
    {
        if (!MapData.CustomerStorages.TryGetValue(storageIndex, out var tray)) MapData.CustomerStorages[storageIndex] = tray = [];
        tray[resourceType] = tray.GetValueOrDefault(resourceType) + capacity;
        SaveMapData();
    }

    /// <summary>Begins a world anew, the present one at once.</summary>
    public void ResetMapDataForMap(int mapId)
    {
        string scene = worldConfig.GetSceneName(mapId);
        if (mapId != CurrentWorld) DeleteMapDataByName(scene);
        else
        {
            worldFile?.Drop();
            Take(MapData.Fresh(), scene);
        }
    }
}
