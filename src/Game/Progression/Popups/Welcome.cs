using Qel.App;
using Qel.Data;
using Qel.Shop;

namespace Qel.Progression;

/// <summary>Every map has it: without it, those of events would have no money.</summary>
sealed class WelcomeInstaller : IInstaller
{
    public void InstallBindings(SceneBuilder world) => world.Bind(new Welcome());
}

/// <summary>The gift for whoever sets foot on a world for the first time.</summary>
sealed class Welcome : Component
{
    const int WorldOfOffers = 1;
    [Inject] readonly UserData userData = null!;
    [Inject] readonly WorldConfig worlds = null!;
    [Inject] readonly NoAdsOffer noAds = null!;
    [Inject] readonly ViewManager views = null!;
    [Inject] readonly StartupPopups startupPopups = null!;

    public bool IsWaiting => userData.GetWorldData(userData.CurrentWorld) is { HasClaimedNewWorldReward: false };

    /// <summary>Money for a start. The feature of a map where another currency counts gives that.</summary>
    public (CurrencyType Currency, float Amount)[] Gifts { get => field ?? UsualGifts(worlds.GetWorldConfigData(userData.CurrentWorld)); set; }

    static (CurrencyType, float)[] UsualGifts(WorldConfigData world) =>
        [(CurrencyType.Gold, world.NewWorldGoldReward), (CurrencyType.Elixir, world.NewWorldElixirReward)];

    /// <summary>Takes the gift. False if it has been taken already.</summary>
    public bool Claim()
    {
        if (!IsWaiting) return false;
        userData.SetClaimNewWorldReward(userData.CurrentWorld, true);
        foreach (var (currency, amount) in Gifts) userData.ChangeResource(currency, amount, "WelcomeMap");
        userData.SaveNow();
        return true;
    }

    /// <summary>Lines the card up behind the gift, for the same players who are shown the pack against ads.</summary>
    [Unused]
    public void ShowVipCardOffer()
    {
        if (userData.CurrentWorld == WorldOfOffers && noAds.IsAvailable) views.Enqueue(views.Get<PopupVipCardView>(), QueuePlace.Last);
    }

    protected override void Wake() => startupPopups.Add(StartupPopup.NewWorldReward, Offer);

    void Offer()
    {
        if (!IsWaiting) return;
        views.Enqueue(views.Get<PopupNewWorldRewardView>());
        if (userData.CurrentWorld == WorldOfOffers) views.Enqueue(views.Get<PopupNoAdsView>(), QueuePlace.Last); // it refuses unless it is on offer
    }
}
