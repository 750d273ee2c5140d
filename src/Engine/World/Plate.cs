using System.Numerics;
using Engine.Geometry;
using Engine.Interface;

namespace Engine.World;

/// <summary>A small plate with a number that somebody or something in the world wears, such as a level. It always faces the player.</summary>
/// <param name="At">Its middle.</param>
/// <param name="Icon">What is counted, if that does not go without saying.</param>
public readonly record struct Plate(Vector3 At, int Number, PlateStyle Style, Picture? Icon = null)
{
    /// <summary>How far in front of it things may stand without hiding it. It should clear its wearer, but not his neighbours.</summary>
    public float Ahead { get; init; } = 1.1f;
}

/// <summary>How plates of a kind look. They have the size of signs, which grow and shrink with the world only as far as they stay readable.</summary>
public sealed record PlateStyle(BoxStyle Box, float Height, float LetterSize, Color Letters);
