using Qel.Data;

namespace Qel.Gacha;

/// <summary>What the first chests of each set hold.</summary>
sealed class GachaFTUEConfig
{
    [Sheet("GachaFTUEConfigSheet", IsPartial = true)] public Table<GachaSet, GachaFTUEConfigData[]> Collection { get; init; } = new();

    public bool HasFTUEData(GachaSet set, int number) => Row(set, number) != null;

    /// <summary>The cards of the chest with this number, as "Wheat:2|Flour:1".</summary>
    public string GetRewardString(GachaSet set, int number) => Row(set, number)?.GuaranteedCard ?? "";

    GachaFTUEConfigData? Row(GachaSet set, int number) => Collection.GetValueOrDefault(set)?.Find(number, (row, number) => row.Number == number);
}

sealed record GachaFTUEConfigData(int Number, string GuaranteedCard);
