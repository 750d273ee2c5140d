using Qel.Data;
using static Qel.Data.PreferenceKey;

namespace Qel.Features;

/// <summary>What is kept of boats. Each world has its own, as they ask for what is made there.</summary>
sealed class Harbour(UserData player) : PlayerPart(player)
{
    readonly PreferenceProperty<Dictionary<int, List<TradingBoatData?>>> boats = player.Values.PackedByWorld<List<TradingBoatData?>>(TRADING_DOCK_BOAT);
    readonly PreferenceProperty<Dictionary<int, int>> boatCounts = player.Values.Json<Dictionary<int, int>>(GENERATED_TRADING_DOCK_ORDER_COUNT);

    /// <summary>The boats of this world, by their berths; an empty one is null. Call <see cref="SaveBoatData"/> after a change.</summary>
    public List<TradingBoatData?> TradingBoats => boats.Value.GetValueOrDefault(Player.CurrentWorld) ?? (boats.Value[Player.CurrentWorld] = []);

    /// <summary>How many boats have set out for this world.</summary>
    public int GeneratedOrderCount
    {
        get => boatCounts.Value.GetValueOrDefault(Player.CurrentWorld);
        set
        {
            boatCounts.Value[Player.CurrentWorld] = value;
            boatCounts.Save();
        }
    }

    /// <summary>How many boats have been unloaded in this world.</summary>
    public int TradeCount => GeneratedOrderCount - TradingBoats.Count(boat => boat is { TradingBoatStatus: not TradingBoatStatus.Disappearing });

    public void SaveBoatData() => boats.Save();
}
