using Engine.World;
using Qel.Analytics;
using Qel.Data;
using Qel.Locks;
using Qel.Workers;

namespace Qel.Orders;

/// <summary>
/// A strong orc who sleeps beside the well and carries for a while when he is woken. He needs no place there and is as good as the player's best.
/// He is known from the second world on, and from then on everywhere.
/// </summary>
sealed class Porter(OrderArea area) : Component
{
    const int PORTER_MAP_UNLOCK = 2, PORTER_LEVEL_UNLOCK = 1;
    const float PORTER_DURATION = 180;
    /// <summary>Where he sleeps, seen from the well: between the crews of all islands, and not where supplies land.</summary>
    public static readonly Vector3 Bed = new(3.8f, 0, -1.6f);
    static readonly Vector3 overBed = new(0, 2.2f, 0), size = new(1.2f, 2.1f, 1.2f);
    [Inject] readonly UserData userData = null!;
    [Inject] readonly SignLayer signs = null!;
    [Inject] readonly ViewManager views = null!;
    [Inject] readonly LogManager log = null!;
    [Inject] readonly TutorialManager tutorials = null!;
    PorterOnMap? sign;
    SceneObject? bed;
    Worker? worker;
    double endOfWork;

    /// <summary>The name of the world under which the porter is stored.</summary>
    string world = "";

    PorterData? Record => userData.MapData.PorterDatas.GetValueOrDefault(world) is [var first, ..] ? first : null;

    /// <summary>Where he sleeps.</summary>
    public Vector3 StartPosition => area.Owner.Position + Bed;
    /// <summary>Seconds of game time for which he still works.</summary>
    public float RemainPorterTime => (float)Math.Max(0, endOfWork - Game.Clock.Now);
    public bool PorterWorking => worker != null && RemainPorterTime > 0;
    /// <summary>Whether he stands at his place and looks for something to carry.</summary>
    public bool IsLooking => PorterWorking && worker is OrderWorker { Order: null } && IsAtHisPlace;
    bool IsAtHisPlace => Vector3.Distance(worker!.Owner.Position, StartPosition) < 1;

    /// <summary>Wakes him, or lets him work for the full time again.</summary>
    public void PorterWorkerStartWorking() => WorkFor(PORTER_DURATION);

    public void WorkFor(float seconds)
    {
        if (worker == null) return;
        endOfWork = Game.Clock.Now + seconds;
        userData.MapData.PorterDatas.Remove(world);
        userData.AddPorter(world, new()
        {
            WorkerId = worker.WorkerId,
            AreaName = world,
            StartTick = userData.Clocks.Latest(Game.Wall.Utc).Ticks,
            Duration = seconds,
            RemainingTime = seconds,
        });
    }

    /// <summary>While the game is closed, his time passes by the clock on the wall.</summary>
    float TimeLeftOf(PorterData hired)
    {
        var now = userData.Clocks.For(Game.Wall.Utc, hired.StartTick);
        float passed = (float)TimeSpan.FromTicks(now.Ticks - hired.StartTick).TotalSeconds;
        return Math.Clamp(hired.Duration - passed, 0, hired.Duration);
    }

    protected override void Start()
    {
        world = $"{userData.CurrentWorld}";
        if (Record is { } hired) endOfWork = Game.Clock.Now + TimeLeftOf(hired);
        CheckUnlockPorter();
        userData.OnLevelChanged.Subscribe(_ => CheckUnlockPorter()).UntilDestroyed(this);
    }

    void CheckUnlockPorter()
    {
        int map = userData.CurrentWorld + 1;
        if (map > PORTER_MAP_UNLOCK || map == PORTER_MAP_UNLOCK && userData.Level >= PORTER_LEVEL_UNLOCK) userData.IsUnlockPorter = true;
        if (userData.IsUnlockPorter) AddPorter();
    }

    /// <summary>Lets the porter come and lie down, unless he is here already.</summary>
    public void AddPorter()
    {
        if (worker != null) return;
        worker = area.SpawnWorker(userData.Level, StartPosition, isTemporary: true, playVFX: false);
        signs.Children.Add(sign = new(() => StartPosition + overBed, () => RemainPorterTime, Offer));
        area.Owner.Children.Add(bed = new("Porter's bed") { LocalPosition = Bed, Components = { new Pickable(size) { Tapped = Offer } } });
    }

    void Offer()
    {
        if (PorterWorking || views.BlockOverworldInteraction || !tutorials.CanClickStage(StageType.None)) return;
        views.Show(new PopupPorterInfoView(worker!.Level, PORTER_DURATION, PorterWorkerStartWorking));
        log.LogExtraWorkerView();
    }

    /// <summary>Leaves him alone while there are clouds over the well, as on a new island. He has nothing to carry then.</summary>
    protected override void Update(float seconds)
    {
        bool isInSight = area is { IsUnderClouds: false, Stage.IsUnderClouds: false };
        sign?.IsVisible = isInSight;
        bed?.IsActive = isInSight && !PorterWorking && IsAtHisPlace;
    }

    protected override void Destroyed()
    {
        if (sign != null) signs.Children.Remove(sign);
    }
}
