namespace Engine.Tools;

/// <summary>An amount of real money, in whole cents.</summary>
public readonly record struct Money
{
    public Money(decimal value) => Value = decimal.Round(value, 2, MidpointRounding.AwayFromZero);

    public decimal Value { get; }

    public static implicit operator Money(decimal value) => new(value);
}
