using Qel.Analytics;

namespace Qel.Shop;

enum AdFormat { Rewarded, Interstitial }

/// <summary>How one showing of an ad has ended.</summary>
enum AdOutcome { FailedToDisplay, BrokenOff, Watched }

/// <summary>Whoever supplies ads. It answers on the game's thread.</summary>
interface IAdNetwork
{
    string Name { get; }
    bool IsOnline { get; }
    /// <summary>The law of the player's country gives him a say about his data.</summary>
    bool IsInConsentRegion { get; }
    /// <summary>Whether the player must be asked for consent before the first ad, and has not answered yet.</summary>
    bool NeedsConsent { get; }

    /// <param name="done">Told what went wrong, or null.</param>
    void AskForConsent(Action<string?> done);

    /// <param name="done">Told what went wrong, or null.</param>
    void Load(AdFormat format, Action<string?> done);
    bool IsReady(AdFormat format);

    /// <summary>Uses up the ad that is ready. <paramref name="ended"/> is told exactly once.</summary>
    void Show(AdFormat format, string placement, Action<AdInfo> displayed, Action<AdOutcome> ended);
}
