using Qel.Data;
using Qel.Rewards;

namespace Qel.Gacha;

/// <summary>What a chest holds at the player's chest level, and the button that opens it.</summary>
sealed class PopupPreviewGachaView() : PopupView("", "ribbon_gold")
{
    public const string OpenId = "OpenChest";
    [Inject] readonly UserData userData = null!;
    [Inject] readonly GachaUtilities gacha = null!;
    [Inject] readonly ChestCounter counter = null!;
    [Inject] readonly IRewardedAds ads = null!;
    readonly Element page = new();
    GachaConfigData chest = null!;

    public void Open(GachaSet set)
    {
        chest = userData.Chests.GachaConfig.GetGachaSetConfig(set)!;
        Show();
    }

    protected override void OnInit() => Hold(page);

    protected override void OnShow()
    {
        Title = chest.Name;
        WhileOpen(userData.FreeChests.OnUpdateAdvanceSetCount.Subscribe(_ => MarkStale()));
        WhileOpen(userData.OnLevelChanged.Subscribe(_ => MarkStale())); // what costs gold costs more then
        WhileOpen(counter.BannersChanged.Subscribe(_ => MarkStale()));
    }

    protected override void OnRefresh()
    {
        var set = chest.GachaSet;
        var row = userData.Chests.GachaConfig.GetGachaLevelData(set, userData.Chests.GachaLevel);
        int cards = gacha.Draw.CountNext(set);
        var picture = Icon(chest.SetIcon, 300).Centered();
        picture.Rock(0.06f);
        var contents = Column(12,
            new StatLine("card", "Elder cards", $"x{cards}").If(cards > 0),
            new StatLine(userData.RewardIconDictionary[QuestRewardType.Elixir], "Elixir, at least", Utility.WriteInFull(row.ElixirMin)),
            new StatLine("temple", "Card of a god", "x1").If(gacha.Draw.HoldsRelics(set)));
        var promises = Row(15, [.. gacha.Draw.Promises(row).Select(promise => Promise(promise.Rarity, promise.Count))]);
        page.Children.Clear();
        Fill(page, Column(24,
            Ornaments.Poster(picture),
            contents.On(Theme.Inset, 30, 24),
            promises.Centered().If(promises.Children.Count > 0),
            PurchaseButton().WithId(OpenId).Wide(460).Centered().If(cards > 0),
            NextRefill().If(set == GachaSet.Advance && userData.FreeChests.CurrentAdvanceSetCount < userData.Chests.GachaConfig.MaxStackChest),
            counter.Banners.GetValueOrDefault(set)?.Invoke() ?? new Element().If(false)));
    }

    static Element Promise(ElderRarity rarity, int count) =>
        Overlay(Number($"<sprite name=card> {count} {rarity}")).On(RewardCell.BoxOf(rarity), 24, 18);

    Button PurchaseButton() => chest.CurrencyType switch
    {
        CurrencyType.Free => Buttons.Green("FREE", OnClick).Shining().OnlyIf(() => counter.CanOpen(chest), "One a day. Tomorrow is another."),
        CurrencyType.RewardedAds => new AdsButtonComponent(ads, AdText, OnClick).OnlyIf(() => counter.CanOpen(chest), "The next one is being packed."),
        var currency => new PriceButton(userData.Chests.CoinOf(chest), chest.PriceAt(userData.Level), () => userData.AmountOf(currency), OnClick, text: "OPEN"),
    };

    string AdText => ads.Cost == AdCost.Ad ? $"{userData.FreeChests.CurrentAdvanceSetCount}/{userData.Chests.GachaConfig.MaxStackChest}" : "CLAIM";

    Columns NextRefill() =>
        Row(9, Heading($"Next <color={Theme.AdvanceSet}>ADVANCE SET</color> in:"), Countdown(() => userData.FreeChests.SecondsToNext, Theme.Heading)).Centered();

    void OnClick()
    {
        if (!HasClosed) counter.Buy(chest, opened: Close);
    }

    public static IEnumerable<Exhibit> Exhibits() => Enum.GetValues<GachaSet>().Select(set => new Exhibit("Chest preview", $"{set}", stand =>
    {
        stand.WithChests(met: 50);
        stand.Player.FreeChests.TakeFromStore();
        stand.Layers.Views.Get<PopupPreviewGachaView>().Open(set);
    }));
}
