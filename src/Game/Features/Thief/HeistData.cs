using Qel.Data;

namespace Qel.Features;

/// <summary>How a visit of thieves goes.</summary>
sealed class HeistData
{
    public bool IsEnabled { get; init; } = true;
    public int UnlockLevel { get; init; }
    [Unused] public int EndEventGemReward { get; init; }
    /// <summary>How many thieves come. Each goes to another stage.</summary>
    public int ThiefAmount { get; init; }
    public float Speed { get; init; }
    /// <summary>Taps that he bears.</summary>
    public int Hp { get; init; }
    public SpawnLocation SpawnLocation { get; init; }
    [Sheet("ThiefType")] public ThiefTypeData[] Types { get; init; } = [];
    public float MinScale { get; init; } = 1;
    /// <summary>How large a thief is with a full sack.</summary>
    public float MaxScale { get; init; } = 1;
    /// <summary>The part of a pile that he takes, up to 1.</summary>
    public float StolenProductPercentage { get; init; }
    public float MinDistanceToStorage { get; init; }
    public float MaxDistanceToStorage { get; init; }
    /// <summary>Seconds, like all that follow.</summary>
    public float ChangeDirectionInterval { get; init; }
    public float StealDuration { get; init; }
    public float EscapeDuration { get; init; }
    public EscapeLocation EscapeLocation { get; init; }
    /// <summary>A factor on his speed while he is hit.</summary>
    public float BeHitSpeedReduction { get; init; }
    public float BeHitDuration { get; init; }
    public bool PlayBeHitEffect { get; init; }
    public ProductDroppingTiming ProductDroppingTiming { get; init; }
    public ThiefTiming WarningTiming { get; init; }
    public ThiefTiming IndicatorTiming { get; init; }
    public bool ShowThiefEscapedPopup { get; init; }
    public float EmergencySupplyRewardMultiplier { get; init; } = 1.5f;
    public ThiefTiming HandHintTiming { get; init; }
    public float HandHintOnDuration { get; init; } = 2;
    public float HandHintOffDuration { get; init; } = 3;
    /// <summary>Thieves to catch before the hand with the hint no longer appears.</summary>
    public int HandHintKillThreshold { get; init; } = 5;
}

enum SpawnLocation { NearStorage, RandomOnMap }

enum EscapeLocation { Random, AtWell }

enum ProductDroppingTiming { OnDead, OnBeHit }

enum ThiefTiming { Off, Spawn, StealStarted, StealFinished, End }
