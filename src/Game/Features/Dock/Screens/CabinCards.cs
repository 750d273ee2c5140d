using Qel.Data;

namespace Qel.Features;

/// <summary>A cabin on the pier's screen: a product, a number, and below them a button or a mark.</summary>
abstract class CabinCard : Button
{
    readonly Image mark = Icon("check", 54).Centered();
    readonly Label amount = Heading("").Sized(30).Middle();
    readonly Button button;

    protected CabinCard(ResourceType product, string verb, string id)
    {
        Width = 132;
        button = Fill(new Button { Clicked = Act, Invites = true }, Line(verb, Theme.ButtonText).Sized(30).Middle()).On(Theme.Green).WithId(id);
        button.Padding = new(3, 0, 3, 6);
        this.On(Theme.Row, 6, 9);
        Fill(this, Column(0, Icon($"{product}", 90).Centered(), amount.High(42), Overlay(button, mark).High(66)));
    }

    public abstract void Refresh();
    protected abstract void Act();

    /// <summary>While it cannot be done the button is grey, and a press does something else instead.</summary>
    protected void DoOnlyIf(Func<bool> condition, Action otherwise) => button.Require(condition, otherwise);

    /// <param name="icon">Stands in place of the button, once that has been pressed.</param>
    protected void Show(string text, string? icon)
    {
        amount.Text = text;
        button.IsVisible = icon == null;
        mark.IsVisible = icon != null;
        if (icon == null || mark.Picture == Icons.Get(icon)) return;
        mark.Picture = Icons.Get(icon);
        mark.Bump();
    }
}

/// <summary>What a cabin asks for, and how much of it is there.</summary>
sealed class TradingRequireItem : CabinCard
{
    readonly (int Berth, int Cabin) place;
    readonly ResourceData wanted;
    readonly ITrade trade;
    readonly Till till;

    public TradingRequireItem(TradingBoatData boat, int cabin, DockDesk desk, Till till)
        : base(boat.Cabins[cabin].Wanted.ResourceType, "Load", LoadId(boat.Index, cabin))
    {
        place = (boat.Index, cabin);
        wanted = boat.Cabins[cabin].Wanted;
        trade = desk.Trade;
        this.till = till;
        Clicked = () =>
        {
            if (!wanted.IsLoaded) desk.Asked(wanted.ResourceType);
        };
        DoOnlyIf(() => trade.Available(wanted.ResourceType) >= wanted.Count, OfferProduct);
    }

    public static string LoadId(int berth, int cabin) => $"LoadBoat{berth}Cabin{cabin}";

    public override void Refresh()
    {
        int available = trade.Available(wanted.ResourceType);
        if (!wanted.IsLoaded) Show($"<color={(available >= wanted.Count ? Theme.Completed : GameDefine.TEXT_RED)}>{available}</color>/{wanted.Count}", null);
        else if (wanted.CurrentValue < wanted.Count) Show($"<color={Theme.Completed}>{wanted.CurrentValue}</color>/{wanted.Count}", "clock");
        else Show($"<color={Theme.Loaded}>{wanted.Count}</color>", "check");
    }

    protected override void Act() => trade.Load(place.Berth, place.Cabin);

    void OfferProduct() => till.OfferProduct(wanted, trade.Config.BuyResourceMissingPrice, () => trade.BuyItemByGem(place.Berth, place.Cabin));
}

/// <summary>What a cabin has brought. It stands askew until the player has claimed it.</summary>
sealed class TradingRewardItem(TradingBoatData boat, int cabin, ITrade trade)
    : CabinCard(boat.Cabins[cabin].Reward.ResourceType, "Claim", ClaimId(boat.Index, cabin))
{
    const float Askew = -0.06f;

    public static string ClaimId(int berth, int cabin) => $"ClaimBoat{berth}Cabin{cabin}";

    public override void Refresh()
    {
        var wanted = boat.Cabins[cabin].Wanted;
        var reward = boat.Cabins[cabin].Reward;
        Show(reward.IsProvideProduct ? "" : $"x{(int)reward.RewardCount}", wanted.IsClaimed ? "check" : null);
        Turn = wanted.IsClaimed ? 0 : Askew;
    }

    protected override void Act() => trade.ClaimRewardItem(boat.Index, cabin);
}
