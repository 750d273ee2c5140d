using Engine.World;

namespace Qel.Ui;

/// <summary>The plates with numbers that orcs and piles wear.</summary>
static class Plates
{
    public static readonly PlateStyle
        Level = new(Theme.Chip with { Radius = 9 }, Height: 27, LetterSize: 24, 0xFFFFFF),
        /// <summary>A small plate for warriors, who stand close to their neighbours.</summary>
        Warrior = Level with { Box = Level.Box with { Top = 0xC8402E, Bottom = 0xA82A22, Border = 0x7A1C1C, BorderWidth = 2 }, Height = 23 },
        /// <summary>The plate of orcs who only help out.</summary>
        Porter = Level with { Box = Level.Box with { Top = 0x3F8FD0, Bottom = 0x2C6CA6 } },
        Islander = Porter,
        Count = Level with { Box = Level.Box with { Top = 0x5E3722, Bottom = 0x4A2A18, Border = 0x2E180E } };

    static readonly PlateStyle rising = Level with { Box = Level.Box with { Top = 0x6CC93E, Bottom = 0x43A32C, Border = 0x2C5E1E } };
    static readonly Picture arrow = Icons.Get("up");

    /// <summary>The level of an orc.</summary>
    /// <param name="rises">Whether it could be one more.</param>
    public static Plate OfLevel(Vector3 at, int level, bool rises) => rises ? new(at, level, rising, arrow) : new(at, level, Level);
}
