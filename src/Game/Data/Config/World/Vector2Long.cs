namespace Qel.Data;

/// <summary>Two large whole numbers, as where a level begins and ends.</summary>
readonly record struct Vector2Long(long X, long Y)
{
    [Unused] public static Vector2Long operator +(Vector2Long one, Vector2Long other) => new(one.X + other.X, one.Y + other.Y);
    [Unused] public static Vector2Long operator -(Vector2Long one, Vector2Long other) => new(one.X - other.X, one.Y - other.Y);

    public override string ToString() => $"({X}, {Y})";
}
