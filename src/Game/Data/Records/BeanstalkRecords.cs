using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Qel.Data;

/// <summary>How far the player has climbed. Stored fields that are not named here are preserved.</summary>
sealed class BeanstalkMainData
{
    /// <summary>From the ground up.</summary>
    public List<BeanstalkFloorData> FloorData { get; init; } = [];
    public float NormalAmount { get; set; }
    public float PolychromeAmount { get; set; }
    public BeanstalkPigData? Pig { get; set; } = new();
    [JsonExtensionData] public Dictionary<string, JToken> Rest { get; } = [];
}

sealed class BeanstalkFloorData
{
    /// <summary>Of its two branches.</summary>
    public BeanstalkFloorStatus[] Status2 { get; init; } = new BeanstalkFloorStatus[2];
    [JsonExtensionData] public Dictionary<string, JToken> Rest { get; } = [];
}

enum BeanstalkFloorStatus { Locked, Opened, Cleared }

/// <summary>What the pig has saved.</summary>
sealed class BeanstalkPigData
{
    public float NormalAmount { get; set; }
    public float PolychromeAmount { get; set; }
}

/// <summary>When the beanstalk grows.</summary>
sealed class BeanstalkScheduleData
{
    public bool IsActivated { get; set; }
    /// <summary>It was there at least once.</summary>
    public bool IsUnlocked { get; set; }
    [JsonExtensionData] public Dictionary<string, JToken> Rest { get; } = [];
}
