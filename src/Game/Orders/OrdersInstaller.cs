using Qel.App;
using Qel.Data;
using Qel.Production;

namespace Qel.Orders;

/// <summary>The well, and the customers who climb out of it.</summary>
sealed class OrdersInstaller : IInstaller, ISiteKind
{
    public StageType StageType => StageType.Order;
    public IEnumerable<Vector3> VisitorPlaces => [.. OrderArea.Places, Porter.Bed];
    public Vector3? RestPlace => OrderArea.Beds[0];
    public IEnumerable<Vector3> Beds => OrderArea.Beds;

    public SceneObject Build(StageSite site, Vector3 restPlace, WalkGround ground) => WellBuilder.Build(site, ground);

    public void InstallBindings(SceneBuilder world) => world.Bind(new OrderManager());
}
