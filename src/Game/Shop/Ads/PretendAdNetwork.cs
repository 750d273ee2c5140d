using Qel.Analytics;
using Qel.Data;
using Qel.Online;

namespace Qel.Shop;

/// <summary>Stands in for an ad network. It shows the clan's own posters, knows nothing of the player and earns nothing.</summary>
sealed class PretendAdNetwork : Component, IAdNetwork
{
    [Inject] readonly DeveloperMode developerMode = null!;
    [Inject] readonly UserData userData = null!;

    readonly ViewStack screen = new();
    readonly HashSet<AdFormat> loaded = [];
    int shownCount;

    public string Name => "Pretend";
    /// <summary>Guessed from the time zone.</summary>
    public bool IsInConsentRegion { get; set; } = GUtils.GetUserRegion() == "EU";
    public bool NeedsConsent => false;

    /// <summary>Whether it behaves as if online. It needs no connection itself.</summary>
    public bool IsOnline { get; set; } = true;
    public bool FailsToDisplay { get; set; }

    public void AskForConsent(Action<string?> done) => screen.Show(new PretendConsentView(() => done(null)));
    public bool IsReady(AdFormat format) => loaded.Contains(format);

    public void Load(AdFormat format, Action<string?> done)
    {
        if (IsOnline) loaded.Add(format);
        done(IsOnline ? null : "no connection");
    }

    public void Show(AdFormat format, string placement, Action<AdInfo> displayed, Action<AdOutcome> ended)
    {
        if (!loaded.Remove(format) || FailsToDisplay)
        {
            ended(AdOutcome.FailedToDisplay);
            return;
        }
        bool isSpared = developerMode.IsOn && format == AdFormat.Rewarded && !userData.ShowFakeRewardedAds;
        if (!isSpared) screen.Show(new FakeRewardedAds(Poster.All[shownCount++ % Poster.All.Length], ended));
        displayed(new(Name, $"{format}", Revenue: 0));
        if (isSpared) ended(AdOutcome.Watched);
    }

    protected override void Start()
    {
        Owner.Components.Add(new Foreground(screen)); // only now, so that it lies on the loading popup
        Game.Clock.Hold(this, () => screen.UIViewList.Count > 0);
    }
}
