using Engine.Tools;

namespace Qel.Analytics;

/// <summary>What a report says about one thing: a text or a whole number.</summary>
readonly record struct Fact(string? Text, int Number)
{
    public static Fact Of(string text) => new(text, 0);
    public static Fact Of(int number) => new(null, number);
    public static Fact Of(float number) => new(NumberText.Of(number), 0);
    public static Fact Of(double number) => new(NumberText.Of(number), 0);
    /// <summary>A kind as a fact, by its name.</summary>
    public static Fact Of<T>(T kind) where T : struct, Enum => new($"{kind}", 0);
}
