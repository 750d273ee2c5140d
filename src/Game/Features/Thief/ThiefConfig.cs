using Qel.Data;

namespace Qel.Features;

/// <summary>The thieves and their habits.</summary>
sealed class ThiefConfig
{
    /// <summary>The world, counted from 1, from which they come.</summary>
    public int UnlockMap { get; init; }
    public int UnlockLevel { get; init; }
    /// <summary>Seconds of play between two visits.</summary>
    public float Cooldown { get; init; }
    public HeistData LoneWolf { get; init; } = new();

    /// <summary>A second heist, which no rule picks yet.</summary>
    [Column(MayBeEmpty = true)] public HeistData ThievesTrio { get; init; } = new();
    /// <summary>What each kind wears, by what it pays.</summary>
    [Sheet("ThiefType", "Skin", IsPartial = true)] public Table<CurrencyType, string> SkinMapping { get; init; } = new();
}

/// <param name="AppearPercentage">Its weight among the others.</param>
sealed record ThiefTypeData(float AppearPercentage, [Column("Id")] CurrencyType RewardType, float RewardAmount);
