using Qel.Data;

namespace Qel.Gacha;

/// <summary>The levels of the great god, who adds to what orders pay.</summary>
sealed class GodConfig
{
    [Sheet("GodConfigSheet")] public Table<int, GodConfigData> Collection { get; init; } = new();

    public int MaxLevel => Collection.Values.Max(row => row.Id);

    public GodConfigData? GetConfig(int id) => Collection.GetValueOrDefault(id);
}

/// <param name="Id">The level.</param>
/// <param name="GodNeed">Points for the next level.</param>
/// <param name="Att">What he adds to gold and to elixir.</param>
sealed record GodConfigData(int Id, [Column("ExpRequired")] int GodNeed, float[] Att)
{
    public (float Gold, float Elixir) BonusValues() => (Att[0], Att[1]);
}
