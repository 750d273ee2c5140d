using Art.Stages;
using Engine.World;
using Qel.Data;
using Qel.Production;

namespace Qel.Features;

/// <summary>
/// Shows the pile of pigs, who will not lie in a pile: each strolls to a free spot, eats, drinks or dozes there, and finds another one.
/// Where there are more than fit, the rest are taken on trust.
/// </summary>
sealed class Pigsty(StorageController pigs) : Look
{
    enum PigBehaviour { EatVeggie, EatFood, DrinkWater, Shelter }

    const int MostShown = 9;
    const float Speed = 0.7f, Size = 1.65f, PenSize = 0.85f, DoorTime = 0.5f, DoorAngle = 1.7f, Doorway = 2.2f;
    const float North = MathF.PI, West = -MathF.PI / 2, East = -West;

    static readonly (PigBehaviour Behaviour, Vector3 Point, float Yaw)[] slots =
    [
        (PigBehaviour.EatVeggie, new(-1.45f, 0, -0.65f), North), (PigBehaviour.EatVeggie, new(-0.85f, 0, -0.65f), North),
        (PigBehaviour.EatFood, new(-1.1f, 0, 0.05f), West), (PigBehaviour.EatFood, new(-1.1f, 0, 0.55f), West),
        (PigBehaviour.EatFood, new(-1.1f, 0, 1.05f), West), (PigBehaviour.DrinkWater, new(1.1f, 0, 0.05f), East),
        (PigBehaviour.DrinkWater, new(1.1f, 0, 0.55f), East), (PigBehaviour.DrinkWater, new(1.1f, 0, 1.05f), East),
        (PigBehaviour.Shelter, new(0.95f, 0, -0.7f), 0), (PigBehaviour.Shelter, new(1.5f, 0, -0.7f), 0),
        (PigBehaviour.Shelter, new(0, 0, 0.8f), 0.5f), (PigBehaviour.Shelter, new(0, 0, -0.1f), -0.6f),
    ];

    readonly List<Pig> shown = [];
    float last, door;

    protected override void Draw(View view)
    {
        float seconds = Math.Clamp(view.Time - last, 0, 0.1f);
        last = view.Time;
        if (!view.Camera.Sees(Owner.Position, 2 * Pen.HalfWidth)) return;
        Count(Math.Min(pigs.TotalProductCount, MostShown));
        door = Math.Clamp(door + (HasVisitor ? seconds : -seconds) / DoorTime, 0, 1);
        var place = Matrix4x4.CreateScale(PenSize) * Owner.Place;
        view.Draw(Pen.Yard, place);
        view.Draw(Pen.Door, Matrix4x4.CreateRotationY(-DoorAngle * Ease.OutQuad(door)) * Matrix4x4.CreateTranslation(Pen.Hinge) * place);
        foreach (var pig in shown) view.Draw(ResourceType.Pig.Ware.Mesh, Live(pig, seconds, view.Time + pig.Slot) * place);
    }

    bool HasVisitor
    {
        get
        {
            foreach (var worker in pigs.Area.Workers)
                if (worker.StorageTarget?.Group == pigs && Vector3.Distance(worker.Owner.Position, Owner.Position + Pen.Hinge) < Doorway) return true;
            return pigs.Storages[0].AvailableProduct < pigs.TotalProductCount; // somebody has come for one
        }
    }

    void Count(int count)
    {
        if (shown.Count > count) shown.RemoveRange(count, shown.Count - count);
        while (shown.Count < count)
        {
            int slot = GetAvailableActivity();
            shown.Add(new() { Slot = slot, Place = door > 0 ? Pen.Hinge + new Vector3(0.5f, 0, 0.3f) : slots[slot].Point, Stay = NextStay() });
        }
    }

    float NextStay() => Game.LooksRandom.Number(3, 9);

    int GetAvailableActivity()
    {
        while (true) // there are more spots than pigs
        {
            int slot = Game.LooksRandom.Whole(0, slots.Length);
            if (!IsOccupied(slot)) return slot;
        }
    }

    bool IsOccupied(int slot)
    {
        foreach (var pig in shown)
            if (pig.Slot == slot) return true;
        return false;
    }

    /// <summary>Lets a pig go on with its day, and says how it stands.</summary>
    Matrix4x4 Live(Pig pig, float seconds, float time)
    {
        var (behaviour, point, yaw) = slots[pig.Slot];
        var way = point - pig.Place;
        bool isWalking = way.Length() > Speed * seconds + 0.01f;
        if (isWalking) pig.Place += Vector3.Normalize(way) * Speed * seconds;
        else if ((pig.Stay -= seconds) < 0)
        {
            pig.Slot = GetAvailableActivity();
            pig.Stay = NextStay();
        }
        pig.Yaw += MathF.IEEERemainder((isWalking ? MathF.Atan2(way.X, way.Z) : yaw) - pig.Yaw, MathF.Tau) * MathF.Min(1, 5 * seconds);
        bool dozes = !isWalking && behaviour == PigBehaviour.Shelter;
        float nod = isWalking || dozes ? 0 : 0.25f + 0.12f * MathF.Sin(time * (behaviour == PigBehaviour.DrinkWater ? 5 : 11));
        return Matrix4x4.CreateScale(Size, Size * (dozes ? 0.85f + 0.05f * MathF.Sin(time * 2) : 1), Size)
            * Matrix4x4.CreateFromYawPitchRoll(pig.Yaw, nod, isWalking ? 0.14f * MathF.Sin(time * 12) : 0)
            * Matrix4x4.CreateTranslation(pig.Place with { Y = 0.07f });
    }

    sealed class Pig
    {
        public int Slot;
        public Vector3 Place;
        public float Yaw, Stay;
    }
}
