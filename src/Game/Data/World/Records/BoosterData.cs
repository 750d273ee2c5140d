using System.Text.Json;

namespace Qel.Data;

/// <summary>The player has sent the witch to an area.</summary>
readonly record struct DoubleSpeedBoosted(ResourceType Product);

/// <summary>What the witch of a world is doing, and since when, in <see cref="UserData.HomeTime"/>.</summary>
[CamelCase]
sealed class BoosterData
{
    public bool IsActiveBooster { get; set; }
    public string? CurrentCoolDownTime { get; set; }
    public string? CurrentDoubleSpeedTime { get; set; }
    public ResourceType ResourceType { get; set; }
}

partial class UserData
{
    public BoosterData ReadBoosterData()
    {
        try { return RecordText.Read<BoosterData>(MapData.BoosterData) ?? new(); }
        catch (JsonException problem)
        {
            game.Log.Error($"The witch of this world cannot be read ({problem.GetType().Name}). She is put aside, and begins anew.");
            values.Set(PreferenceKey.BOOSTER_DATA, MapData.BoosterData!);
            return new();
        }
    }

    public void SaveBoosterData(BoosterData data)
    {
        MapData.BoosterData = RecordText.Of(data);
        SaveMapData();
    }
}
