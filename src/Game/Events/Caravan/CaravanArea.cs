using Art.Worlds;
using Qel.App;
using Qel.Data;
using Qel.Production;
using Qel.Workers;

namespace Qel.Events;

/// <summary>The place before the town hall. Its routine owns no facts: merchants come and go as the deals do.</summary>
sealed class CaravanArea() : ResourceArea(GetResourceMethodType.Caravan, ResourceType.None)
{
    /// <summary>Where the merchant halts, and from where carriers throw, seen from the hall.</summary>
    public static readonly Vector3 Stand = new(0, 0, 7.4f), Counter = new(0, 0, 3.9f);
    static readonly Vector3 way = new(21, 0, 0), offshore = new(0, -Island.Meadow, 0.8f);
    static readonly Template<Worker> carrier = Worker.Template<CaravanWorker>("Carrier");
    [Inject] readonly CaravanDeals deals = null!;
    [Inject] readonly CaravanEvent kind = null!;
    [Inject] readonly StageManager stages = null!;
    [Inject] readonly CameraController camera = null!;

    public override Template<Worker> WorkerTemplate => carrier;
    /// <summary>The merchant who stands here. Null while one makes way for the next.</summary>
    public Caravan? Caravan { get; private set; }

    protected override void Start()
    {
        base.Start();
        camera.SetCameraPosition(Owner.Position); // or the merchant would stand behind the bar
        Run(Trade());
    }

    IEnumerator<Wait> Trade()
    {
        yield return Wait.Until(() => IsUnlocked && stages.UnlockedProductionStages.Count > 0);
        var stand = Owner.Position + Stand + (kind.IsFiesta ? offshore : default);
        for (bool isThere = deals.Deal != null; ; isThere = false)
        {
            var caravan = Caravan.Create(isThere ? stand : stand - way, kind.IsFiesta);
            Scene.Objects.Add(caravan.Owner);
            if (!isThere) yield return Wait.For(caravan.Arrive(stand));
            int visit = deals.Visits;
            Caravan = caravan;
            yield return Wait.Until(() => deals.Visits != visit);
            Caravan = null;
            caravan.Leave(stand + way);
        }
    }
}
