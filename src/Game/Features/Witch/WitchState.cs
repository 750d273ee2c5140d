using System.Text.Json;
using Qel.Data;
using static Qel.Data.PreferenceKey;

namespace Qel.Features;

/// <summary>What the witch of a world is doing, and since when, in <see cref="UserData.HomeTime"/>.</summary>
[CamelCase]
sealed class BoosterData
{
    public bool IsActiveBooster { get; set; }
    public string? CurrentCoolDownTime { get; set; }
    public string? CurrentDoubleSpeedTime { get; set; }
    public ResourceType ResourceType { get; set; }
}

/// <summary>What the player's state tells of witches.</summary>
static class WitchState
{
    extension(UserData player)
    {
        public bool IsUnlockedBooster { get => player.Values.Get(BOOSTER_UNLOCKED, 0) == 1; set => player.Values.Set(BOOSTER_UNLOCKED, value); }

        /// <summary>The player has come far enough for her, and has not asked her in yet.</summary>
        public bool IsWitchOutside { get => player.Values.Get("WITCH_IS_OUTSIDE", false); set => player.Values.Set("WITCH_IS_OUTSIDE", value); }

        public BoosterData ReadBoosterData()
        {
            try { return RecordText.Read<BoosterData>(player.MapData.BoosterData) ?? new(); }
            catch (JsonException problem)
            {
                player.Values.PutAside(BOOSTER_DATA, player.MapData.BoosterData!, problem);
                return new();
            }
        }

        public void SaveBoosterData(BoosterData data)
        {
            player.MapData.BoosterData = RecordText.Of(data);
            player.SaveMapData();
        }
    }
}
