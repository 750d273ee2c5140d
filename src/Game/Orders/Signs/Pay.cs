using Qel.Data;

namespace Qel.Orders;

/// <summary>How signs and cards write what a customer pays.</summary>
static class Pay
{
    public static string Money(CurrencyType currency, float amount) =>
        $"<sprite name={(currency == CurrencyType.Elixir ? "elixir" : "coin")}> {Utility.MoneyToString(amount)}";
    public static string Xp(int amount) => $"<sprite name=xp> {Utility.WriteInFull(amount)}";

    /// <summary>Writes money and experience side by side, in colours for paper.</summary>
    public static Label Label(OrderFacts facts) => Heading($"{Money(facts.Currency, facts.Pay)}   {Xp(facts.Xp)}")
        .Sized(32).In(facts.PayFactor > 1 ? GameDefine.TEXT_MARKET_FEST : GameDefine.GRAY);

    /// <summary>Praises what a market fest has done to the pay.</summary>
    public static Element FestTag(OrderFacts facts) => Ornaments.Tag($"x{facts.PayFactor}").If(facts.PayFactor > 1);

    /// <summary>What the great god adds; empty while he adds nothing.</summary>
    public static string GodsShare((float Gold, float Elixir) share) => share == default
        ? ""
        : $"+{Utility.WriteInFull(share.Gold)}<sprite name=coin> +{Utility.WriteInFull(share.Elixir)}<sprite name=elixir>";
}
