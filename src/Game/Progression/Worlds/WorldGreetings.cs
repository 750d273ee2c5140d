using Qel.Data;

namespace Qel.Progression;

/// <summary>Greets the player with the rent that is due, once after each start, and with the reward for a new star.</summary>
sealed class WorldGreetings : Component
{
    [Inject] readonly UserData userData = null!;
    [Inject] readonly Archipelago archipelago = null!;
    [Inject] readonly Rent rent = null!;
    [Inject] readonly WorldNews news = null!;
    [Inject] readonly ViewManager views = null!;
    [Inject] readonly StartupPopups startupPopups = null!;

    protected override void Wake()
    {
        startupPopups.Add(StartupPopup.OfflineReward, OfferRent);
        startupPopups.Add(StartupPopup.PrestigeReward, OfferStar);
    }

    void OfferRent()
    {
        if (news.HasShownPopupOfflineReward) return;
        news.HasShownPopupOfflineReward = true;
        if (userData.HasUnlockedWorldMap && archipelago.All.Any(rent.IsDue)) views.Enqueue(views.Get<PopupOfflineRewardView>());
    }

    void OfferStar()
    {
        if (archipelago.Here.Record.HasUnclaimedPrestigeReward) views.Enqueue(views.Get<PopupPrestigeRewardView>());
    }
}
