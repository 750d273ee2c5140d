using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Newtonsoft.Json.Serialization;

namespace Qel.Data;

/// <summary>The mine of the running event. Stored fields that are not named here are preserved.</summary>
[JsonObject(NamingStrategyType = typeof(CamelCaseNamingStrategy))]
sealed class MinerData
{
    public float CurrencyAmount { get; set; }
    /// <summary>All that was ever earned.</summary>
    public float CurrencyCumulativeAmount { get; set; }
    public MinerStarterPackData? StarterPackData { get; set; } = new();
    [JsonExtensionData] public Dictionary<string, JToken> Rest { get; } = [];
}

/// <summary>Whether the pack for newcomers is still to be had.</summary>
[JsonObject(NamingStrategyType = typeof(CamelCaseNamingStrategy))]
sealed class MinerStarterPackData
{
    public bool IsTriggered { get; set; }
    /// <summary>In ticks of local time.</summary>
    public long ExpiryTime { get; set; }
    public bool HasPendingLastChance { get; set; }
    public bool IsDone { get; set; }
}
