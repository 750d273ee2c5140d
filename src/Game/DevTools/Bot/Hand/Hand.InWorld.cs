using Engine.Geometry;
using Engine.Input;
using Engine.World;
using Qel.App;
using Qel.Workers;

namespace Qel.DevTools;

/// <summary>How it moves the map, and taps and carries what stands on it.</summary>
partial class Hand
{
    /// <summary>Seconds: of the longest tour of the camera, and of the longest way across a map with something in the hand.</summary>
    const float LongestTour = 60, LongestWay = 20;
    const int Spots = 150;
    /// <summary>How far from its foot a thing is looked for, in units of the world.</summary>
    const float Reaching = 4;

    Camera Camera => game.Scope.Get<Camera>();

    /// <summary>Taps something that has a <see cref="Pickable"/> on its object or below it.</summary>
    public void Tap<T>(T thing, Func<bool> until) where T : Component
    {
        Click(Reach(thing, ray => game.Pickables.Under<Pickable>(ray, item => item.Tapped != null)?.Owner.FindAbove<T>() == thing));
        Expect($"A tap on {thing.Owner.Name}", until);
    }

    /// <summary>Carries a card to a place in the world.</summary>
    /// <param name="isRight">Whether the game shows that it would land where it should. The places around the goal are tried until it does.</param>
    public void Carry(Element card, Func<Vector3> goal, Func<bool> isRight, Func<bool> until)
    {
        if (!IsWorldAt(Camera.Project(goal()))) LookAt(goal());
        Grab(Reach(() => card, Describe(card), isDrag: true).At);
        Drop(Describe(card), goal, isRight, until);
    }

    /// <summary>Carries an orc to another place in the world.</summary>
    public void Carry(Worker orc, Func<Vector3> goal, Func<bool> isRight, Func<bool> until)
    {
        Grab(Reach(orc, ray => game.Scope.Get<WorkerDrag>().FindAt(ray) == orc));
        Drop(orc.Owner.Name, goal, isRight, until);
    }

    /// <summary>Presses on a place of the world, and stays there until something has come of it.</summary>
    public void Hold(Vector3 place, Func<bool> until, float seconds)
    {
        if (!WaitUntil(() => IsWorldAt(Camera.Project(place)))) throw new OutOfReachException($"{place} cannot be touched.");
        var at = Camera.Project(place);
        game.Handle(new PointerPressed(InPixels(at)));
        bool hasWorked = WaitUntil(until, seconds);
        Release(at);
        if (!hasWorked) throw new DeadPressException($"Holding on {place} has had no effect.");
    }

    /// <summary>Drags the map until a place is in the middle of the screen, or as near to it as it can come.</summary>
    public void LookAt(Vector3 place)
    {
        WaitForCamera();
        var middle = game.Screen.Size / 2;
        var way = middle - Camera.Project(place);
        if (way.Length() < 1) return;
        var start = PointNear(Camera.Target, Camera.Size, ray => game.Pickables.Under<Pickable>(ray) == null)
            ?? throw new OutOfReachException($"The map lies under {Describe(Root.FindAt(middle) ?? Root)}.");
        Grab(start);
        Move(start + way);
        Wait(0.3f); // let go at once, it would glide on
        Release(start + way);
    }

    /// <summary>Waits while the game leads the camera.</summary>
    public void WaitForCamera()
    {
        if (game.Scope.Find<CameraController>() is not { } controller) return;
        bool hasStopped = WaitUntil(() => !controller.IsBusy && !controller.PlayingStartSequence, LongestTour);
        if (!hasStopped) throw new OutOfReachException("The camera does not come to rest.");
    }

    Vector2 Reach(Component thing, Predicate<Ray> hits)
    {
        WaitForCamera();
        for (int tries = 0; tries < 8 && thing.IsAlive; tries++)
        {
            if (PointNear(thing.Owner.Position, Reaching, hits) is not { } at) LookAt(thing.Owner.Position);
            else if (!game.Screen.Pointer.Misses(Root.FindAt(at), at)) return at;
            Wait(Glance); // somebody may stand before it
        }
        throw new OutOfReachException($"{thing.Owner.Name} cannot be touched.");
    }

    void Drop(string name, Func<Vector3> goal, Func<bool> isRight, Func<bool> until)
    {
        if (game.Screen.Pointer.Dragged is null or WorldTouch { IsCarrying: false })
        {
            game.Screen.Pointer.Cancel();
            throw new OutOfReachException($"{name} cannot be lifted.");
        }
        for (float waited = 0; waited < LongestWay && game.Screen.Pointer.Dragged != null; waited += 2 * Glance)
        {
            if (PointNear(goal(), Reaching, ray => Hover(ray.Origin)) is { } at)
            {
                Release(at);
                Expect($"Dropping {name}", until);
                return;
            }
            Move(EdgeTowards(goal()));
            Wait(2 * Glance);
        }
        game.Screen.Pointer.Cancel();
        throw new OutOfReachException($"{name} cannot be dropped at {goal()}.");

        bool Hover(Vector3 over)
        {
            Move(Camera.Project(over));
            return isRight();
        }
    }

    /// <summary>Where something has to be held for the map to scroll to a place.</summary>
    Vector2 EdgeTowards(Vector3 place)
    {
        var share = Camera.Project(place) / game.Screen.Size;
        return new Vector2(Side(share.X), Side(share.Y)) * game.Screen.Size;

        static float Side(float share) => share < 0.4f ? 0.01f : share > 0.6f ? 0.99f : 0.5f;
    }

    /// <summary>The first point that fits on a spiral round a place, among those where the interface leaves the world free.</summary>
    Vector2? PointNear(Vector3 place, float radius, Predicate<Ray> fits)
    {
        const float GoldenAngle = 2.4f;
        if (IsSurprised) return null;
        var middle = Camera.Project(place);
        for (int i = 0; i < Spots; i++)
        {
            var (sin, cos) = MathF.SinCos(i * GoldenAngle);
            var at = middle + new Vector2(cos, sin) * (radius * Camera.Scale * i / Spots);
            if ((game.Screen.Pointer.Dragged != null ? CanDropAt(at) : IsWorldAt(at)) && fits(Camera.RayAt(at))) return at;
        }
        return null;
    }

    bool IsWorldAt(Vector2 at) => IsOnScreen(at) && Root.FindAt(at) is WorldTouch;
    bool CanDropAt(Vector2 at) => IsOnScreen(at) && game.Scope.Get<WorldFrame>().World.RayAt(at) != null; // also through signs
}
