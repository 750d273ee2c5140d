/*
 * Turns messages about orders, blessings and ads into log entries and into the sums in Data, which
 * the closing popup reads. ListenForReports subscribes to them, Follow sorts orders by state, and
 * Accumulate and CountIn add up. The sums are not saved here; the manager's Update does that as
 * its clock runs.
 */
using Qel.Account;
using Qel.Analytics;
using Qel.Data;
using Qel.Gacha;
using Qel.Orders;
using Qel.Shop;

namespace Qel.Events;

/// <summary>What a fest counts and reports.</summary>
partial class MarketFestManager
{
    public const string Placement = "MarketFest";
    [Inject] readonly LogManager log = null!;
    [Inject] readonly Faces faces = null!;

    float SecondsLeft => (float)RemainingActiveTime.TotalSeconds;

    /// <summary>The player has pressed the fest's button.</summary>
    public void CountClick()
    {
        // Counted before logging, so that the report includes this press.
        Data.IncreaseUIButtonClick();
        userData.SaveMapData();
        log.LogMarketFestIconClick(Data.PromotedProduct, Data.ActivationCount, SecondsLeft, Data.UIButtonClickCount);
    }

    void ListenForReports()
    {
        Listen<OrderUpdatedMessage>(Follow);
        Listen<OrderBlessed>(blessing => { if (IsActiveAndStarted) CountIn(blessing.Gold, blessing.Elixir); });
        // Needs only IsActive, so ads are reported even before the player has started the fest,
        // unlike orders and blessings.
        Listen<RewardedAdPaid>(ad => { if (IsActive) ReportAd(ad.Placement); });
    }

    /// <summary>
    /// The click count goes along only for the fest's own ad; other placements send an empty text.
    /// </summary>
    void ReportAd(string placement) => log.LogMarketFestAdClick(
        Data.PromotedProduct, placement, Data.ActivationCount, SecondsLeft, placement == Placement ? $"{Data.UIButtonClickCount}" : "");

    void Follow(OrderUpdatedMessage message)
    {
        if (!IsActiveAndStarted) return;
        if (message.State == OrderState.New) Report(message.Order, log.LogMarketFestOrder);
        if (message.State == OrderState.Confirmed) Report(message.Order, log.LogMarketFestOrderAccept);
        if (message.State == OrderState.Completed) Accumulate(message.Order);
    }

    void Accumulate(Order order)
    {
        Report(order, log.LogMarketFestOrderComplete);
        Data.AccumulatedOrders++;
        Data.AccumulatedExp += order.XpReward;
        // GoldReward holds the amount in the order's own currency, so whatever is not gold is
        // counted as elixir.
        if (order.Currency == CurrencyType.Gold) CountIn(order.GoldReward, 0);
        else CountIn(0, order.GoldReward);
        faces.CheckAvatarCompleteOrderMarketFestUnlockCondition(Data.AccumulatedOrders);
    }

    void CountIn(float gold, float elixir)
    {
        // Each payment is rounded by itself, with halves going to the even number: 2.5 adds 2 and
        // 3.5 adds 4.
        Data.AccumulatedGold += (int)MathF.Round(gold);
        Data.AccumulatedElixir += (int)MathF.Round(elixir);
    }

    void Report(Order order, Action<string, int, int, float, string> report) =>
        report(OrderConfig.RequirementsToString(order.Requirements), order.XpReward, Data.ActivationCount, SecondsLeft, order.RewardToString());
}
