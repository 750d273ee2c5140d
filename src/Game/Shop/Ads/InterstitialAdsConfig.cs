using Qel.Data;

namespace Qel.Shop;

/// <summary>When ads come by themselves.</summary>
sealed class InterstitialAdsConfig
{
    /// <summary>Counted from 0.</summary>
    public int MinWorld { get; init; }
    public int MinLevel { get; init; }
    /// <summary>How many supplies must have come before the first ad, unless the player is far enough.</summary>
    public int RequiredEmergencySupply { get; init; }
    [Sheet("InterstitialAds")] public InterstitialAdsConfigData[] DefaultData { get; init; } = [];
}

/// <param name="SessionPlayingTime">Seconds of playing from which this row holds.</param>
/// <param name="InterstitialAdsGem">Gems for each ad.</param>
/// <param name="SafeTime">Seconds after an ad in which none can come.</param>
/// <param name="MaxFreeTime">Seconds after which the next one comes.</param>
sealed record InterstitialAdsConfigData(
    float SessionPlayingTime = 0,
    int InterstitialAdsGem = 0,
    bool UseUnlockStagePlacement = true,
    bool UseUpgradeStagePlacement = true,
    bool UseUnlockMapPlacement = true,
    bool UseTimePlacement = true,
    bool UseFreeTimeAfterRV = true,
    float SafeTime = 30,
    float MaxFreeTime = 90);
