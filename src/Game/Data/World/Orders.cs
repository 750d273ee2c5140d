/*
 * Keeps the orders, waiting places and customer trays of the present world in dictionaries of
 * MapData, keyed by number. Places and trays are made when they are first asked for, whereas an
 * order must be put in with AddOrder before the update methods have any effect on it. The getters
 * hand out the kept objects themselves, so a caller that changes one changes the world's data and
 * has to see to the saving.
 */
namespace Qel.Data;

/// <summary>The orders of the present world, by their numbers.</summary>
partial class UserData
{
    /// <summary>The number of the next order.</summary>
    public int OrderNumber { get => MapData.OrderNumberCounter; set => Change(map => map.OrderNumberCounter = value); }
    public int ConfirmedOrderCounter { get => MapData.ConfirmNumberCounter; set => Change(map => map.ConfirmNumberCounter = value); }

    [Unused] public OrderData? GetOrderData(int orderNumber) => MapData.OrderDatas.GetValueOrDefault(orderNumber);

    /// <summary>What is kept of a place where customers wait.</summary>
    public OrderItemData GetOrderPlace(int id)
    {
        // A place that is known is returned as it is; only an unknown id goes on to make and keep
        // a new one.
        if (MapData.OrderItemData.GetValueOrDefault(id) is { } place) return place;
        SaveMapData();
        return MapData.OrderItemData[id] = new() { OrderNumber = -1, SiblingIndex = id, Status = OrderItemStatus.Countdown, PenaltyTime = 0 };
    }

    /// <param name="seconds">0 ends it.</param>
    public void SetOrderPenalty(int id, int seconds)
    {
        // With 30 seconds the place gets the status Penalty, a time of 30 and its own id as the
        // closed point. With 0 or -5 it gets Countdown, a time of 0 and -1.
        var place = GetOrderPlace(id);
        place.PenaltyTime = Math.Max(seconds, 0);
        place.Status = seconds > 0 ? OrderItemStatus.Penalty : OrderItemStatus.Countdown;
        place.PenaltyDeliveryPointHandleId = seconds > 0 ? id : -1;
        SaveMapData();
    }

    /// <summary>What lies on a customer's tray.</summary>
    public Dictionary<ResourceType, int> GetCustomerStorage(int orderNumber) =>
        MapData.CustomerStorages.TryGetValue(orderNumber, out var tray) ? tray : MapData.CustomerStorages[orderNumber] = [];

    /// <summary>Puts more products on a customer's tray.</summary>
    [Unused]
    public void UpdateCustomerStorage(int storageIndex, ResourceType resourceType, int capacity)
    {
        // The amount is added to what lies there: 2 on the tray and a capacity of 3 make 5.
        if (!MapData.CustomerStorages.TryGetValue(storageIndex, out var tray)) MapData.CustomerStorages[storageIndex] = tray = [];
        tray[resourceType] = tray.GetValueOrDefault(resourceType) + capacity;
        SaveMapData();
    }

    public void AddOrder(int orderNumber, OrderData order)
    {
        // A number that is taken keeps its old order, and nothing is saved.
        if (MapData.OrderDatas.TryAdd(orderNumber, order)) SaveMapData();
    }

    /// <summary>Takes the place of an order that is there.</summary>
    public void UpdateOrder(int orderNumber, OrderData order)
    {
        // An unknown number is ignored, so this never adds an order.
        if (MapData.OrderDatas.ContainsKey(orderNumber)) Change(map => map.OrderDatas[orderNumber] = order);
    }

    [Unused]
    public void UpdateOrderSiblingIndex(int orderNumber, int siblingIndex)
    {
        if (GetOrderData(orderNumber) is { } order) Change(_ => order.SiblingIndex = siblingIndex);
    }

    [Unused]
    public void UpdateOrderStatus(int orderNumber, int siblingIndex, OrderItemStatus status)
    {
        // Leaves before anything is changed or saved if the number is unknown.
        if (GetOrderData(orderNumber) is not { } order) return;
        order.SiblingIndex = siblingIndex;
        order.Status = status;
        SaveMapData();
    }
}
