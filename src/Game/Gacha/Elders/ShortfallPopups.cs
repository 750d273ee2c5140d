using Qel.App;
using Qel.Data;

namespace Qel.Gacha;

/// <summary>Offers for gems what an elder still lacks, and the way to the chests.</summary>
/// <param name="occasion">What reports call the purchase.</param>
abstract class ShortfallPopup(string title, string occasion) : PopupView(title, "ribbon_purple")
{
    public const string BuyId = "BuyMissingCards";
    [field: Inject] protected UserData Player { get; } = null!;
    [Inject] readonly ElderCouncil council = null!;
    [Inject] readonly AudioManager audio = null!;
    readonly Element page = new();

    protected override void OnInit() => Hold(page);

    protected void Offer(Shortfall missing, Element subject, string words)
    {
        var buy = new PriceButton("gem", missing.Gems, () => Player.Gem, () => OnPurchase(missing), text: "BUY") { WorksOnce = true };
        var shop = Buttons.Blue("Find in chests", Views.VisitShop, "chest").If(Player.HasUnlockedShop);
        var later = Hint($"Chests hold such cards. Their shop opens when you reach level {GameDefine.SHOP_ACTIVATION_LEVEL}.").Middle().If(!Player.HasUnlockedShop);
        KeepFromPointer(buy);
        page.Children.Clear();
        Fill(page, Column(30, subject, Note(words).Middle(), later, Row(24, shop.Growing(), buy.WithId(BuyId).Growing())));
        Show();
    }

    void OnPurchase(Shortfall missing)
    {
        if (!council.Buy(missing, occasion)) return;
        audio.PlaySFX("CardTurns");
        Close();
    }
}

/// <summary>The elder's own next level takes more cards or gold than there are.</summary>
sealed class PopupNotEnoughResourcesView() : ShortfallPopup("Not quite enough", "UpgradeOrcElder")
{
    public void Open(Shortfall missing)
    {
        var cards = new RewardCell(new(missing.Elder.Icon, missing.Cards, missing.Elder.Rarity), 220).If(missing.Cards > 0);
        var gold = new RewardCell(new(Player.RewardIconDictionary[QuestRewardType.Gold], missing.Gold), 220).If(missing.Gold > 0);
        Offer(missing, Row(30, cards, gold).Centered(), $"{missing.Elder.Name} still needs this for the next level.");
    }

    public static IEnumerable<Exhibit> Exhibits()
    {
        yield return new("Not quite enough", "", stand =>
        {
            var elder = stand.WithChests().Collection[2];
            stand.Layers.Views.Get<PopupNotEnoughResourcesView>().Open(new(elder, Cards: 3, Gold: 1000));
        });
    }
}

/// <summary>A stage is to evolve, and there are too few cards of its elder.</summary>
sealed class PopupPreviewElderView() : ShortfallPopup("Elder wanted", "UnlockOrcElder")
{
    public void Open(ElderConfigData elder, int needed)
    {
        int held = Player.GetElderCardCount(elder.Id), missing = needed - held;
        var card = new ElderCardItem(elder, size: 1.25f).ShowPreview(Player.GetElderLevel(elder.Id), held);
        card.ShowCards(held, needed);
        Offer(new(elder, missing), card, $"The next level needs {elder.Name}: {missing} more {(missing == 1 ? "card" : "cards")}.");
    }

    public static IEnumerable<Exhibit> Exhibits()
    {
        yield return new("Elder wanted", "", stand =>
        {
            var elder = stand.WithChests(met: 3).Collection[1];
            stand.Layers.Views.Get<PopupPreviewElderView>().Open(elder, needed: 9);
        });
    }
}
