using System.Collections.Immutable;
using Engine.Geometry;
using Qel.App;
using Qel.Data;
using Qel.Production;
using Qel.Workers;

namespace Qel.Orders;

/// <summary>The order well: customers round it, and orcs who bring them what they want.</summary>
/// <param name="look">What shows of the well.</param>
sealed class OrderArea(SceneObject look) : ResourceArea(GetResourceMethodType.Order, ResourceType.None)
{
    /// <summary>
    /// Places of the customers: on a half ring before the well, from the middle to both ends by turns, with room for the signs over their heads.
    /// </summary>
    public static readonly Vector3[] Places =
        [new(-1.9f, 0, 5), new(1.9f, 0, 5), new(-4.9f, 0, 3.6f), new(4.9f, 0, 3.6f), new(-7.2f, 0, 0.9f), new(7.2f, 0, 0.9f)];
    /// <summary>Where its carriers rest: round the back of the well, where no roof, hat or banner of a fest hides their numbers.</summary>
    public static readonly Vector3[] Beds =
        [new(-1.7f, 0, -3.3f), new(0, 0, -3.4f), new(1.7f, 0, -3.2f), new(-3.4f, 0, -3.2f), new(-2.7f, 0, -0.75f), new(-4.5f, 0, -1.3f)];
    static readonly Template<Worker> carrier = Worker.Template<OrderWorker>("Carrier");
    const float CustomerWidth = 1.6f;
    [Inject] readonly ParticleInstanceManager effects = null!;
    [Inject] readonly CameraController camera = null!;
    [Inject] readonly StageManager stages = null!;
    Tween? punch;

    public override Template<Worker> WorkerTemplate => carrier;

    public ImmutableArray<DeliveryPoint> DeliveryPoints { get; private set; } = [];
    /// <summary>The queue of customers for the well. Only one at a time fits through it.</summary>
    public MovementQueue Well { get; } = new();
    public int OrderSlotCount => ((OrderStage)Stage!).OrderSlotCount;

    /// <summary>The first customers may come before the camera has cleared the sky over the well. That waits until the player has closed all screens.</summary>
    public bool IsUnderClouds => stages.Covered.Contains(StageType.ExpansionMap_10) || stages.Clearing.Contains(StageType.ExpansionMap_10);

    public override int WorkerCount
    {
        get
        {
            int count = 0;
            foreach (var worker in Workers)
                if (!worker.IsTemporary) count++;
            return count;
        }
    }

    /// <summary>Whether somebody can bring what is ordered.</summary>
    public bool HasCarriers => WorkerCount > 0 || Porter.PorterWorking;
    public Porter Porter { get; private set; } = null!;

    public override Vector3 GetRestPositionByIndex(int index) => Owner.Position + Beds[index % Beds.Length];

    public DeliveryPoint? FindDeliveryPointByOrder(Order order) => DeliveryPoints.FirstOrDefault(point => point.Order == order);

    protected override void Wake()
    {
        base.Wake();
        Porter = Owner.Find<Porter>()!;
        DeliveryPoints = [.. Places.Select((_, id) => new DeliveryPoint(id, this))];
        foreach (var point in DeliveryPoints)
            Owner.Children.Add(new($"Delivery point {point.Id}") { LocalPosition = Places[point.Id], Components = { point } });
        camera.Company = () => IsUnlocked ? Waiting : null;
    }

    /// <summary>The ground round all places for customers that there are by now.</summary>
    Rect Waiting
    {
        get
        {
            var ground = Around(default);
            for (int place = 0; place < OrderSlotCount; place++) ground = ground.Join(Around(Places[place]));
            return ground;

            Rect Around(Vector3 place) => Rect.Around(new(Owner.Position.X + place.X, Owner.Position.Z + place.Z), CustomerWidth, CustomerWidth);
        }
    }

    /// <summary>Makes the well bounce when somebody has come out of it, or jumped in.</summary>
    public void PlayWellPunchScaleEffect()
    {
        punch ??= new VectorTween(() => look.LocalScale, size => look.LocalScale = size, new(1.1f), 0.12f) { GoesBack = true, Passes = 2 };
        punch.Finish();
        Play(punch);
        effects.Spawn("Splash", Owner.Position + Vector3.UnitY);
    }

    /// <summary>The well spouts gold or elixir after a customer who has paid.</summary>
    public void PlayFinishOrderEffect(CurrencyType currency) =>
        effects.Spawn(currency == CurrencyType.Elixir ? "ElixirFountain" : "GoldFountain", Owner.Position + Vector3.UnitY);
}
