using System.Text.Json.Serialization;
using Qel.Data;

namespace Qel.Shop;

/// <summary>The packs that are on offer today. Call <see cref="PreferenceProperty{T}.Save"/> after a change.</summary>
sealed class DrawnPacks(UserData player) : PlayerPart(player)
{
    public PreferenceProperty<List<DailyOffersData>> All { get; } = player.Values.Json<List<DailyOffersData>>(PreferenceKey.DAILY_OFFERS_DATA);
}

/// <summary>One of the packs that are on offer today.</summary>
/// <param name="PackId">Its row in the table.</param>
/// <param name="HighestWorldId">When it was drawn, which settles what it holds.</param>
sealed record DailyOffersData(
    [property: JsonPropertyName("packId")] int PackId,
    [property: JsonPropertyName("highestWorldId")] int HighestWorldId,
    [property: JsonPropertyName("hasPurchased")] bool HasPurchased = false);
