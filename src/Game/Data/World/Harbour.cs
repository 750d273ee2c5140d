using static Qel.Data.PreferenceKey;

namespace Qel.Data;

/// <summary>The boats of the present world. Each world has its own, as they ask for what is made there.</summary>
partial class UserData
{
    readonly PreferenceProperty<Dictionary<int, List<TradingBoatData?>>> boats = values.PackedByWorld<List<TradingBoatData?>>(TRADING_DOCK_BOAT);
    readonly PreferenceProperty<Dictionary<int, int>> boatCounts = values.Json<Dictionary<int, int>>(GENERATED_TRADING_DOCK_ORDER_COUNT);
    readonly PreferenceProperty<Dictionary<string, int>> boatWaits = values.Json<Dictionary<string, int>>(TRADING_DOCK_BOAT_WAITS);

    /// <summary>By their berths; an empty one is null. Call <see cref="SaveBoatData"/> after a change.</summary>
    public List<TradingBoatData?> TradingBoats => boats.Value.GetValueOrDefault(CurrentWorld) ?? (boats.Value[CurrentWorld] = []);

    /// <summary>How many boats have set out for this world.</summary>
    public int GeneratedOrderCount
    {
        get => boatCounts.Value.GetValueOrDefault(CurrentWorld);
        set
        {
            boatCounts.Value[CurrentWorld] = value;
            boatCounts.Save();
        }
    }

    /// <summary>Seconds of play for which the boat at a berth has found no room for what it brings.</summary>
    public int GetBoatWait(int berth) => boatWaits.Value.GetValueOrDefault($"{CurrentWorld}.{berth}");

    public void SetBoatWait(int berth, int seconds)
    {
        if (seconds == GetBoatWait(berth)) return;
        boatWaits.Value[$"{CurrentWorld}.{berth}"] = seconds;
        boatWaits.Save();
    }

    public void SaveBoatData() => boats.Save();
}
