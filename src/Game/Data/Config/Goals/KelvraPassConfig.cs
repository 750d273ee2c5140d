using System.Globalization;

namespace Qel.Data;

/// <summary>The season pass.</summary>
sealed class KelvraPassConfig
{
    const string DatePattern = "yyyy-MM-dd HH:mm:ss";

    /// <summary>The player level from which it is there.</summary>
    public int MapLevel { get; init; } = 6;
    /// <summary>Days.</summary>
    public int DurationPass { get; init; } = 3;
    /// <summary>The start of the season, as "2026-01-31 18:00:00".</summary>
    public string DateTimeString { get; init; } = "";
    /// <summary>Each player has a season of his own, beginning when he opens it.</summary>
    public bool UseLocalTime { get; init; }
    /// <summary>How many of a hundred customers leave a flower.</summary>
    public int FlowerDropPercent { get; init; } = 60;
    /// <summary>Its levels, level 0 included.</summary>
    [Sheet("KelvraPass")] public KelvraPassConfigData[] KelvraPassConfigDatas { get; init; } = [];

    /// <summary>The earliest date when the text cannot be read.</summary>
    public DateTime DateTimeValue => DateTime.TryParseExact(DateTimeString, DatePattern, CultureInfo.InvariantCulture, DateTimeStyles.None, out var date) ? date : default;
}
