namespace Qel.Features;

/// <summary>The witch who doubles the speed of all for a while.</summary>
sealed class BoostDataConfig
{
    public bool IsDisabled { get; init; }
    /// <summary>Seconds.</summary>
    public int DoubleSpeedDuration { get; init; } = 60;
    /// <summary>Seconds.</summary>
    public int CoolDownTime { get; init; } = 20;
    /// <summary>The player level from which she is there.</summary>
    public int UnlockedLevel { get; init; }
}
