using Art.Worlds;
using Qel.App;
using Qel.Data;
using Qel.Production;

namespace Qel.Features;

/// <summary>Where a thief comes from and goes to. All of it is ground on which he can stand.</summary>
sealed class ThiefPlaces(HeistData heist, Storage pile) : Component
{
    const int MostTries = 100;
    const float Reach = 1, Margin = 10;
    static readonly Vector3 besideWell = new(2.6f, 0, 1.4f), intoWell = new(0, 1.1f, 0), ahead = new(1.5f, 0, 0);

    [Inject] readonly WalkGround ground = null!;
    [Inject] readonly CameraController camera = null!;
    [Inject] readonly StageManager stages = null!;

    /// <summary>Where a thief stands at the pile: at its side, where no orc queues.</summary>
    public Vector3 AtPile => OnGround(pile.Owner.Position + new Vector3(1.9f, 0, 0.4f)) ?? pile.CollectPositionAtStorageByIndex(0);

    public Vector3 OfPile => pile.Owner.Position;
    public Vector3 OfLastPortal => Well is { } well ? well + intoWell : Owner.Position + ahead;

    Vector3? Well => heist.EscapeLocation == EscapeLocation.AtWell ? stages.FindAnyStage(StageType.Order)?.Owner.Position : null;

    public Vector3 GetSpawnPosition() => Find(AtPile, heist.SpawnLocation == SpawnLocation.RandomOnMap ? Anywhere : NearPile);
    public Vector3 GetZigZagPosition() => Find(Owner.Position, NextTurn);
    public Vector3 GetEscapePosition() => Well + besideWell ?? Owner.Position;

    Vector3 Anywhere() => camera.GetRandomPositionWithinBound(0);
    Vector3 NearPile() => AtPile + Game.Random.OnCircle(Game.Random.Number(heist.MinDistanceToStorage, heist.MaxDistanceToStorage));

    /// <summary>The next point of his way: as far as he gets towards some place on the map before he changes his mind.</summary>
    Vector3 NextTurn()
    {
        var way = (camera.GetRandomPositionWithinBound(Margin) - Owner.Position) with { Y = 0 };
        return Owner.Position + way * MathF.Min(1, heist.Speed * heist.ChangeDirectionInterval / way.Length());
    }

    /// <summary>A place with a straight way from the start, as some level ground lies behind hills where no way leads.</summary>
    Vector3 Find(Vector3 start, Func<Vector3> guess)
    {
        for (int tries = 0; tries < MostTries; tries++)
            if (OnGround(guess()) is { } place && ground.Grid.IsClear(new(start.X, start.Z), new(place.X, place.Z))) return place;
        return AtPile;
    }

    Vector3? OnGround(Vector3 place) => ground.Grid.NearestOpen(new(place.X, place.Z), Reach) is { } open ? new(open.X, Island.Meadow, open.Y) : null;
}
