using Qel.Data;

namespace Qel.Progression;

/// <summary>The season pass.</summary>
sealed class KelvraPassConfig
{
    /// <summary>The player level from which it is there.</summary>
    public int MapLevel { get; init; } = 6;
    /// <summary>Days.</summary>
    public int DurationPass { get; init; } = 3;
    /// <summary>The start of the season, see <see cref="SeasonDate"/>.</summary>
    public string DateTimeString { get; init; } = "";
    /// <summary>Each player has a season of his own, beginning when he opens it.</summary>
    public bool UseLocalTime { get; init; }
    /// <summary>How many of a hundred customers leave a flower.</summary>
    public int FlowerDropPercent { get; init; } = 60;
    /// <summary>The levels of the pass, level 0 included.</summary>
    [Sheet("KelvraPass")] public KelvraPassConfigData[] KelvraPassConfigDatas { get; init; } = [];

    public DateTime DateTimeValue => SeasonDate.Read(DateTimeString);
}
