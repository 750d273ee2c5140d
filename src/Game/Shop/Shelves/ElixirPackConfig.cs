using Qel.Data;

namespace Qel.Shop;

/// <summary>Elixir for gems, more in later worlds.</summary>
sealed class ElixirPackConfig
{
    [Sheet("ElixirPackConfigSheet")] public ElixirPackConfigData[] Collection { get; init; } = [];

    public ElixirPackConfigData GetConfig(int id) => Collection.Nearest(id);

    /// <param name="mapId">The world, counted from 1.</param>
    public int GetElixirAmount(int packId, int mapId) => GetConfig(packId).RewardData.Find(mapId, (reward, map) => reward.Map == map).Amount;
}

readonly record struct ElixirPackConfigData(int Price, ElixirRewardData[] RewardData);

/// <param name="Map">The world, counted from 1.</param>
readonly record struct ElixirRewardData(int Map, int Amount);
