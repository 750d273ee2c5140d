using Qel.Data;

namespace Qel.Shop;

/// <summary>The balloon that brings supplies.</summary>
sealed class EmergencySupplyConfig
{
    public int UnlockAtUserLevel { get; init; } = 9;
    /// <summary>Counted from 0.</summary>
    public int UnlockAtWorld { get; init; } = 1;
    /// <summary>Seconds until a box comes again that nobody has taken.</summary>
    public float UnclaimedRewardCooldown { get; init; } = 30;
    /// <summary>Seconds between two boxes.</summary>
    public float Cooldown { get; init; } = 300;
    /// <summary>Seconds until the first box.</summary>
    public float StartDelay { get; init; } = 30;
    /// <summary>How many short orders a box is worth, by world. In the mine: cash, by player level.</summary>
    public float[] BaseReward { get; init; } = [];

    [Unused] public float MoveSpeed { get; init; }
    [Unused] public int ResourceTime { get; init; } = 180;

    [Folder("Map_World_Caravan_01")] public EmergencySupplyConfig? EventEmergencySupplyConfig { get; init; }
    /// <summary>The supplies that come to the beanstalk.</summary>
    public EmergencySupplyConfig? Beanstalk { get; init; }
    [Folder("Map_World_Miner")] public EmergencySupplyConfig? MinerEmergencySupplyConfig { get; init; }

    public float GetBaseRewardByWorld(int worldId) => BaseReward.Nearest(worldId);
    public float GetMinerValueByUserLevel(int level) => BaseReward.Nearest(level);
}
