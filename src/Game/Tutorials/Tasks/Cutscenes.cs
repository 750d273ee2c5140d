using Qel.App;
using Qel.Data;
using Qel.Features;
using Qel.Orders;
using Qel.Workers;

namespace Qel.Tutorials;

/// <summary>The camera waits over the well for a customer, and goes with him to his place.</summary>
sealed class CustomerCutscene(DeliveryPoint point, VirtualCamera camera)
{
    public void Play()
    {
        camera.OrthoSize = FocusStage.CloseUp;
        camera.Start(point.Owner.Parent);
        point.IncomingCustomer();
    }

    public void Follow(Customer? customer) => camera.Follow = customer?.Owner ?? camera.Follow;

    public void Stop() => camera.Stop();
}

/// <summary>A film between black bars, in which a camera goes along with somebody.</summary>
abstract class Cutscene() : TutorialTask(Manner.Watching)
{
    [Inject] protected readonly VirtualCameraManager cameras = null!;
    [Inject] protected readonly Layers layers = null!;

    protected void Roll(VirtualCamera camera, SceneObject first)
    {
        layers.CinematicBar.Show();
        camera.Start(first);
        Undo(camera.Stop);
        Undo(() => layers.CinematicBar.Hide());
    }
}

/// <summary>The empty pier, then the first boat on its way in. It ends in the dark, while the boat is made fast.</summary>
sealed class BoatCutscene(string? prompt = null) : Cutscene
{
    const float OrthoSize = 17, NearPier = 0.72f;
    [Inject] readonly TradingDockManager dock = null!;
    VirtualCamera camera = null!;
    bool isFading;

    Boat? Boat => dock.Boats[0];

    public override string?[] Texts => [prompt];
    /// <summary>Until it is light again.</summary>
    public override TutorialTask[] NextTasks => isFading ? [new Wait(2, block: true)] : [];
    protected override bool IsDone => !isFading && Boat is { Data.TradingBoatStatus: not TradingBoatStatus.Arriving };
    protected override string? Obstacle => Boat == null ? "no boat is coming" : null;

    protected override void Start()
    {
        Roll(camera = new(cameras, OrthoSize), dock.Stage.Owner);
        Say(prompt);
        Boat?.CountFrom(Game.Wall.Local.AddDays(-1)); // the first one does not keep anybody waiting
    }

    protected override void Update()
    {
        if (Boat is not { } boat || Age < cameras.BoatCutsceneFirstCutHold) return;
        camera.Follow = boat.Owner;
        if (isFading || boat.Helm.WayDone < NearPier) return;
        isFading = true;
        layers.Fade.PlayAnim(onBlackedOut: Complete);
    }
}

/// <summary>Goes with the first recruit to his spear, and with the warrior that he becomes to his place.</summary>
sealed class GarrisonCutscene : Cutscene
{
    [Inject] readonly ResourceAreaManager areas = null!;
    Warrior? warrior;

    protected override bool IsDone => warrior is { IsInIdleState: true };

    protected override void Start()
    {
        if (areas.GetResourceAreaByType(StageType.ArmyBase)!.Workers is not [var recruit, ..])
        {
            Complete();
            return;
        }
        Roll(cameras.FollowOrcToGarrison, recruit.Owner);
        Keep(Game.Broker.Subscribe<WarriorTrained>(trained => cameras.FollowOrcToGarrison.Follow = (warrior ??= trained.Warrior).Owner));
    }
}
