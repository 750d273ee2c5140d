using Engine.Geometry;
using Engine.Tools;
using Engine.World;
using Qel.Analytics;
using Qel.App;
using Qel.Locks;
using Qel.Production;

namespace Qel.Workers;

/// <summary>The player has taken an orc into his hand, from the map or as a card.</summary>
readonly record struct MsgOnDragWorker(IWorker Worker);

/// <summary>The player has let go of the orc in his hand, whatever came of that.</summary>
readonly record struct MsgOnDropWorker(IWorker Worker);

/// <summary>
/// The player's hand. It holds one orc at most, taken from the map or, as a card, from the interface. What shows meanwhile (time that
/// stands, the lit areas, the orcs that jump for it) follows from whom it holds, so no way to end a drag can leave anything behind.
/// </summary>
sealed partial class WorkerDrag : Component, IWorldHand
{
    const float Touch = 0.6f, Pull = 1.6f, Beside = 2, Slip = 0.8f, Weight = 18;
    static readonly Vector3 chest = new(0, 0.7f, 0), lifted = new(0, 0.5f, 0), overHead = new(0, 1.5f, 0);

    [Inject] readonly WorldFrame frame = null!;
    [Inject] readonly WorkerManager clan = null!;
    [Inject] readonly Merging merging = null!;
    [Inject] readonly WorldUIManager messages = null!;
    [Inject] readonly ViewManager views = null!;
    [Inject] readonly TutorialManager tutorials = null!;
    IWorker? held;
    Link<Worker> aim, orc, target;
    ResourceArea? area;
    Vector3? place, aimedAt, origin;
    int viewsAtLift;

    public IWorker? Held => held is Worker ? orc.Target : held;
    /// <summary>The area that is lit: where the orc would go.</summary>
    public ResourceArea? Area => Held != null && Target == null ? area : null;
    /// <summary>The equal orc under the pointer, to which the one in the hand is drawn.</summary>
    public Worker? Target => Held != null ? target.Target : null;
    /// <summary>Whether it is held over the world, and not over the interface.</summary>
    public bool IsOverWorld => Held != null && place != null;
    /// <summary>Where it hangs.</summary>
    public Vector3 Hanging { get; private set; }
    /// <summary>The level that it would have after a drop.</summary>
    public int LevelShown => Held is not { } worker ? 0 : Target is { } other && Attracts(other) ? worker.Level + 1 : worker.Level;

    /// <summary>Whether an orc is waiting to take in the one who is carried over the map.</summary>
    public bool Attracts(Worker other) => IsOverWorld && CanMergeInto(other);

    /// <summary>Whether an orc of the map could take in the one in the hand.</summary>
    public bool CanMergeInto(Worker other) => IsEqual(other) && clan.CanMerge(other.Level);

    /// <summary>Whether the one in the hand could work in an area, if there is room.</summary>
    public bool Suits(ResourceArea other) =>
        WorksOnMap && other.CanBeStaffed && other != (Held as Worker)?.ResourceArea && tutorials.CanDropAt(other.Stage?.StageType);

    bool WorksOnMap => Held is Worker or OrcCard { WorksInWorld: true };

    bool IsEqual(Worker other) =>
        WorksOnMap && other != Held && other.Level == Held!.Level && other.CanBeMoved && !tutorials.IsMergingOrcOnWorldMapBlocked;

    protected override void Wake()
    {
        Game.Clock.Hold(this, () => Held is Worker or OrcCard { WorksInWorld: false } || IsOverWorld);
        Listen<FocusLost>(_ => Cancel());
    }

    protected override void Start()
    {
        frame.World.Hand = this;
        frame.Layers.Effects.Children.Add(new HeldPicture(this));
    }

    protected override void Update(float seconds)
    {
        if (held != null && (Held == null || views.Children.Count > viewsAtLift)) Cancel();
    }

    /// <summary>The orc whom the player sees there. Who stands behind a building is not meant.</summary>
    public Worker? FindAt(Ray pointer) =>
        Game.Pickables.Under<Pickable>(pointer, thing => thing.IsOpaque || thing.Owner.Find<Worker>() != null)?.Owner.Find<Worker>();

    /// <summary>
    /// Takes an orc into the hand. False while another one is held, and for those who cannot be moved. A tutorial that blocks dragging does not hold
    /// back cards.
    /// </summary>
    public bool Lift(IWorker worker)
    {
        if (held != null || worker is Worker { CanBeMoved: false }) return false;
        if (worker is Worker && tutorials.IsDraggingBlocked) return false;
        held = worker;
        viewsAtLift = views.Children.Count;
        orc = worker as Worker;
        origin = null;
        place = null;
        worker.Lift();
        Publish(new MsgOnDragWorker(worker));
        return true;
    }

    /// <param name="pointer">Null over the interface.</param>
    public void Carry(Ray? pointer)
    {
        bool wasOverWorld = IsOverWorld;
        place = pointer?.HitLevel(Art.Worlds.Island.Meadow);
        area = pointer is { } line ? FindArea(line) : null;
        target = pointer is { } ray ? FindEqual(ray) : null;
        if (!wasOverWorld && place is { } start) Hanging = orc.Target?.Owner.Position ?? start;
    }

    /// <summary>
    /// The area that lies there. Many stand beside their area: who comes to them, or next in line, comes to it, if it has a free place. Whoever is
    /// put back comes to none, though his ways lead him over the ground of others.
    /// </summary>
    ResourceArea? FindArea(Ray ray)
    {
        if (IsAtHome(ray)) return null;
        if (Game.Pickables.Under<ResourceArea>(ray) != null) return Game.Pickables.Under<ResourceArea>(ray, Suits);
        return FindNearest(ray, Beside, other => other is { Agent.HasArrived: true, ResourceArea: { IsFullWorker: false } home } && Suits(home))?.ResourceArea;
    }

    /// <summary>
    /// The equal who is meant. He draws the one in the hand from afar, as he may have walked on since the player took aim at him. Where there is a
    /// free place he has to be touched, and does not count at all if they cannot merge.
    /// </summary>
    Worker? FindEqual(Ray ray)
    {
        bool hasRoom = area is { IsFullWorker: false }, canMerge = Held is { } worker && clan.CanMerge(worker.Level);
        if (hasRoom && !canMerge) return null;
        float reach = hasRoom || !canMerge ? Touch : Pull;
        return FindNearest(ray, reach, IsEqual);
    }

    /// <summary>The one that it passes nearest, if it is near enough, and nearer than where the one in the hand was taken.</summary>
    Worker? FindNearest(Ray ray, float reach, Predicate<Worker> fits)
    {
        var nearest = new Nearest<Worker>(MathF.Min(reach, WayFromOrigin(ray)));
        foreach (var other in clan.Workers)
            if (fits(other)) nearest.Offer(other, DistanceTo(other.Owner.Position, ray));
        return nearest.Found;
    }

    /// <summary>How far an orc is held from where the player took him, if that was on the map.</summary>
    float WayFromOrigin(Ray ray) => origin is { } start ? DistanceTo(start, ray) : float.PositiveInfinity;

    bool IsPutBack(Ray ray) => WayFromOrigin(ray) < Slip;

    static float DistanceTo(Vector3 foot, Ray ray) => Vector3.Distance(foot, PlaceBeside(foot, ray));

    /// <summary>Where an orc would have to stand for the pointer to lie right on him.</summary>
    static Vector3 PlaceBeside(Vector3 foot, Ray ray) => ray.Origin + ray.Direction * Vector3.Dot(foot + chest - ray.Origin, ray.Direction) - chest;

    /// <summary>Lets go. Says whether the orc has found a new place; otherwise it is back in its old one.</summary>
    public bool Release(Ray? pointer)
    {
        Carry(pointer);
        var dropped = Held;
        var level = LevelShown;
        var equal = Target;
        var goal = Area;
        var from = Hanging;
        var ground = place;
        var unequal = pointer is { } ray && !IsPutBack(ray) && FindAt(ray) is { } other && other.Level != dropped?.Level ? other : null;
        bool isAtHome = pointer is { } line && IsAtHome(line);
        var refusing = pointer is { } path ? Game.Pickables.Under<ResourceArea>(path) : null;
        bool merges = level > dropped?.Level;
        bool moves = dropped != null && goal?.SpawnWorker(dropped.Level, ground) != null;
        LetGo(isGone: merges || moves);
        if (merges) merging.Merge(equal!, from, dropped is Worker ? MergeType.World : MergeType.Hybrid);
        else if (equal != null) messages.PlayRequireLevelEffect(equal.Owner.Position);
        else if (moves) goal!.OnWorkerBrought();
        else if (goal != null) messages.PlayFullEffect(ground!.Value, goal.MaxWorker);
        else if (unequal != null) messages.PlayUnequalEffect(unequal.Owner.Position);
        else if (ground is { } grass && !isAtHome) TurnDown(refusing, grass);
        return merges || moves;
    }

    void TurnDown(ResourceArea? area, Vector3 ground) =>
        messages.PlayNoWorkEffect(ground, tutorials.StageToAllowDropping != null ? "Not here, for now" : area?.WhyNotHere);

    /// <summary>Whether an orc is held where he was taken on the map, or over the area where he works.</summary>
    bool IsAtHome(Ray pointer) =>
        IsPutBack(pointer) || Held is Worker { ResourceArea: var own } && Game.Pickables.Under<ResourceArea>(pointer, area => area == own) != null;

    /// <summary>Breaks a drag off, as when the focus is lost, a view opens, or the orc is gone.</summary>
    public void Cancel()
    {
        Game.Screen.Pointer.Cancel();
        Release(null);
    }

    void IWorldHand.Aim(Ray pointer)
    {
        aim = FindAt(pointer);
        aimedAt = aim.Target is { } worker ? PlaceBeside(worker.Owner.Position, pointer) : null;
    }

    bool IWorldHand.Grab(Ray pointer)
    {
        if ((aim.Target ?? FindAt(pointer)) is not { } worker || !Lift(worker)) return false;
        origin = aimedAt ?? worker.Owner.Position;
        return true;
    }

    /// <summary>Empties the hand. An orc that is not gone is put back.</summary>
    void LetGo(bool isGone)
    {
        if (held is not { } dropped) return;
        bool isLost = Held == null;
        held = null;
        orc = null;
        target = null;
        screenTarget = null;
        area = null;
        place = null;
        if (isGone) dropped.Leave();
        else if (!isLost) dropped.PutBack();
        Publish(new MsgOnDropWorker(dropped));
    }

    protected override void LateUpdate(float seconds)
    {
        if (!IsOverWorld) return;
        var goal = Target is { } equal ? equal.Owner.Position + overHead : place!.Value + lifted;
        Hanging += (goal - Hanging) * (1 - MathF.Exp(-Weight * Game.InterfaceClock.Passed));
        if (orc.Target is { } worker) worker.Owner.Position = Hanging;
    }
}
