using Art.Looks;
using Art.Stages;
using Qel.App;
using Qel.Data;
using Qel.Production;
using Qel.Workers;

namespace Qel.Features;

/// <summary>The pier's carriers, its piles of what boats bring, and the bridges to its outer berths.</summary>
/// <param name="works">Where the bridges are put.</param>
sealed class TradingDockArea(SceneObject works) : ResourceArea(GetResourceMethodType.TradingDock, ResourceType.None)
{
    const float DropHeight = 5, DropTime = 0.45f;
    static readonly Template<Worker> docker = Worker.Template<TradingWorker>("Docker");

    [Inject] readonly ParticleEffectManager effects = null!;
    [Inject] readonly ParticleInstanceManager bursts = null!;
    [Inject] readonly AudioManager audio = null!;
    int berths;

    public override Template<Worker> WorkerTemplate => docker;

    public override void Rebuild(Action? onCompleted = null)
    {
        effects.PlayUpgradeVFX(Owner);
        BuildBridges(isShown: true);
        base.Rebuild(onCompleted);
    }

    protected override void Start()
    {
        BuildBridges(isShown: false);
        base.Start();
    }

    void BuildBridges(bool isShown)
    {
        for (; berths < ((TradingDockStage)Stage!).MaxOrderSlotCount; berths++)
        {
            if (!Berths.HasBridge(berths)) continue;
            var bridge = new SceneObject("Bridge")
            {
                LocalPosition = new(Pier.Crossing, 0, 0),
                Yaw = -Berths.SideOf(berths) * MathF.PI / 2,
                Components = { new StillLook(() => Pier.Bridge) },
            };
            works.Children.Add(bridge);
            if (isShown) Drop(bridge, Owner.Position + Berths.HandOver(berths, carrier: 2));
        }
    }

    void Drop(SceneObject bridge, Vector3 middle)
    {
        var place = bridge.LocalPosition;
        bridge.LocalPosition += Vector3.UnitY * DropHeight;
        Play(new TweenSequence().Append(bridge.MoveLocallyTo(place, DropTime, Ease.InQuad)).Call(() =>
        {
            bursts.Spawn("Splash", middle, size: 2.5f);
            audio.PlaySFX("RoadDrop", 0.7f);
        }));
    }
}
