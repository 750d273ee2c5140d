using System.Collections.Immutable;
using Qel.Data;
using Qel.Production;

namespace Qel.Orders;

/// <summary>The order well: customers round it, and orcs who bring them what they want.</summary>
sealed class OrderArea() : ResourceArea(GetResourceMethodType.Order, ResourceType.None)
{
    const float Radius = 4, BetweenCustomers = 0.5f;
    /// <summary>The first one stands in the middle, the others at both sides by turns.</summary>
    public ImmutableArray<DeliveryPoint> DeliveryPoints { get; private set; } = [];
    /// <summary>Only one customer at a time fits through it.</summary>
    public MovementQueue Well { get; } = new();
    public int OrderSlotCount => ((OrderStage)Stage!).OrderSlotCount;

    public override int WorkerCount => Workers.Count(worker => !worker.IsTemporary);

    public DeliveryPoint? FindDeliveryPointByOrder(Order order) => DeliveryPoints.FirstOrDefault(point => point.Order == order);

    protected override void Wake()
    {
        base.Wake();
        DeliveryPoints = [.. Enumerable.Range(0, MapData.OrderPlaces).Select(id => new DeliveryPoint(id, this))];
        foreach (var point in DeliveryPoints) Owner.Children.Add(new($"Delivery point {point.Id}") { LocalPosition = PlaceOf(point.Id), Components = { point } });
    }

    static Vector3 PlaceOf(int id)
    {
        float angle = (id % 2 == 0 ? id / 2 : -(id + 1) / 2) * BetweenCustomers;
        return new(MathF.Sin(angle) * Radius, 0, MathF.Cos(angle) * Radius);
    }
}
