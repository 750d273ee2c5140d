using System.Collections.Concurrent;
using Art.Figures;
using Art.Pictures;
using Engine.Interface;

namespace Art.Battle;

/// <summary>The kinds of fighters, under the names that the tables use.</summary>
public enum Calling { Swordsman, Archer, Knight, Catapult, BatteringRam, FortDefender }

/// <summary>Everybody who fights. Orcs keep their own looks and carry red; the islanders are wooden soldiers in blue.</summary>
public static class Fighters
{
    static readonly ConcurrentDictionary<(Calling, int, int), Fighter> orcs = [];
    static readonly ConcurrentDictionary<Calling, Fighter> islanders = [];
    static readonly ConcurrentDictionary<string, Picture> pictures = [];

    /// <param name="weapon">The level of his weapon, from 1 on.</param>
    public static Fighter Orc(Calling calling, int level, int weapon = 1) => orcs.GetOrAdd(
        (calling, level, Math.Clamp(weapon, 1, Weapons.Grades)),
        static key => Arm(key.Item1, Orcs.Of(key.Item2), Weapons.Of(key.Item1, key.Item3, isOrc: true, Orcs.SizeOf(key.Item2)), isOrc: true));

    public static Fighter Islander(Calling calling) =>
        islanders.GetOrAdd(calling, static calling => Arm(calling, ToySoldiers.Of(calling), Weapons.Of(calling, grade: 1, isOrc: false), isOrc: false));

    /// <summary>An orc warrior by the name of his calling, or "Islander". They are drawn when they are first asked for.</summary>
    internal static Picture? PictureOf(string name) => name switch
    {
        nameof(Calling.Swordsman) or nameof(Calling.Archer) or nameof(Calling.Knight) or nameof(Calling.Catapult) or nameof(Calling.BatteringRam) =>
            pictures.GetOrAdd(name, static name => Paint(name, Orc(Enum.Parse<Calling>(name), level: 5))),
        "Islander" => pictures.GetOrAdd(name, static name => Paint(name, Islander(Calling.Swordsman) with { Gear = null })),
        _ => null,
    };

    static Picture Paint(string name, Fighter fighter)
    {
        var place = Matrix4x4.CreateRotationY(fighter.Vehicle == null ? 0 : fighter.Vehicle.HasWheels ? 0.7f : 0.3f) * Matrix4x4.CreateRotationX(-0.2f);
        return Portrait.Of(name, Snapshot.Of(view => fighter.Draw(view, place)), outline: 3);
    }

    static Fighter Arm(Calling calling, Model figure, Model gear, bool isOrc) => calling switch
    {
        Calling.Swordsman => new(figure, gear, Drill.Shoulder, Drill.Thrust),
        Calling.Knight when isOrc => new(figure, gear, Drill.Ride, Drill.Slash) { Vehicle = Vehicles.Piggy },
        Calling.Knight => new(figure, gear, Drill.HobbyHorse, Drill.Slash),
        Calling.Catapult => new(figure, gear, Drill.Push, Drill.Fire) { Vehicle = isOrc ? Vehicles.OrcCatapult : Vehicles.ToyCatapult },
        Calling.BatteringRam => new(figure, gear, Drill.Push, Drill.Fire) { Vehicle = Vehicles.RollingPin },
        _ => new(figure, gear, Drill.Shoulder, Drill.Shoot),
    };
}
