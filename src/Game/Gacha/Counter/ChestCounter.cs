using Qel.Analytics;
using Qel.Data;
using Qel.Rewards;

namespace Qel.Gacha;

/// <summary>Sells chests: each is paid, drawn and saved in one step. It also sees to it that the free ones come back.</summary>
sealed class ChestCounter : Component
{
    static readonly RewardSource shop = new("Shop", GachaSource.Shop);
    [Inject] readonly UserData userData = null!;
    [Inject] readonly ChestRewards chests = null!;
    [Inject] readonly IRewardedAds ads = null!;
    float untilRefill;

    /// <summary>What the store has to say under the preview of a chest.</summary>
    public Dictionary<GachaSet, Func<Element>> Banners { get; } = [];
    /// <summary>Tells that banners have changed. Tell it after a purchase, too, which may have changed what an ad costs.</summary>
    public Subject<Unit> BannersChanged { get; } = new();

    protected override void Update(float seconds)
    {
        if ((untilRefill -= Game.InterfaceClock.Passed) > 0) return;
        untilRefill = 1;
        userData.FreeChests.LoadShopData();
    }

    public bool CanOpen(GachaConfigData chest) => chest.CurrencyType switch
    {
        CurrencyType.Free => userData.FreeChests.DailyFreeSetCount > 0,
        CurrencyType.RewardedAds => userData.FreeChests.CurrentAdvanceSetCount > 0,
        var currency => userData.AmountOf(currency) >= chest.PriceAt(userData.Level),
    };

    /// <param name="opened">Told when the chest is the player's. After an ad that is broken off, that is never.</param>
    public void Buy(GachaConfigData chest, Action opened)
    {
        if (!CanOpen(chest)) return;
        if (chest.CurrencyType == CurrencyType.RewardedAds) ads.Watch(AdPlacement, PayAndOpen);
        else PayAndOpen();

        void PayAndOpen()
        {
            Pay(chest);
            chests.Open(chest.GachaSet, shop);
            Publish(new PlayerDid(QuestKey.OpenXOfSetTypeY, new() { GachaSet = chest.GachaSet }));
            userData.SaveNow();
            opened();
        }
    }

    void Pay(GachaConfigData chest)
    {
        if (chest.CurrencyType == CurrencyType.Free) userData.FreeChests.TakeOfToday();
        else if (chest.CurrencyType == CurrencyType.RewardedAds) userData.FreeChests.TakeFromStore();
        else userData.ChangeResource(chest.CurrencyType, -chest.PriceAt(userData.Level), NameInReports(chest.GachaSet));
    }

    string NameInReports(GachaSet set) => set == GachaSet.Monk ? "OpenChestNormal" : userData.CurrentMapType switch
    {
        MapType.Event => $"OpenChestCaravan{set}",
        MapType.Miner => $"OpenChestMiner{set}",
        _ => $"OpenChest{set}",
    };

    string AdPlacement => userData.CurrentMapType switch
    {
        MapType.Event => userData.IsInCaravanEvent ? "DailyAdvanceSetCaravan" : "DailyAdvanceSetFiesta",
        MapType.Miner => "DailyAdvanceSetMiner",
        _ => "DailyAdvanceSet",
    };
}
