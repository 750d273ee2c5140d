namespace Qel.Battle;

/// <summary>What lies about on an island.</summary>
readonly record struct Loot(int Gold, int Elixir)
{
    public static Loot operator +(Loot a, Loot b) => new(a.Gold + b.Gold, a.Elixir + b.Elixir);
    public static Loot operator -(Loot a, Loot b) => new(a.Gold - b.Gold, a.Elixir - b.Elixir);

    /// <summary>What is more than the other.</summary>
    public Loot Beyond(Loot other) => new(Math.Max(0, Gold - other.Gold), Math.Max(0, Elixir - other.Elixir));
}
