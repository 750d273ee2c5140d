using Engine.Tools;
using Qel.Data;

namespace Qel.Orders;

/// <summary>The kind of an order that is still to be written: how long it is, what it pays in and what it pays well.</summary>
/// <param name="Rate">The row of the player's level.</param>
readonly record struct OrderGenerator(
    OrderRate Rate, OrderDifficultyType Difficulty, OrderCurrencyType Currency, OrderRewardType RewardType, OrderType OrderType)
{
    static readonly OrderRewardType[] rewardTypes = [OrderRewardType.BalanceRate, OrderRewardType.GoldFocusRate, OrderRewardType.XPFocusRate];
    static readonly OrderType[] orderTypes = [OrderType.StockRate, OrderType.UnlockRate];

    /// <summary>Leaves to chance what is not given.</summary>
    public static OrderGenerator Draw(RandomSource random, OrderRate rate, OrderDifficultyType difficulty, OrderCurrencyType currency) => new(
        rate, difficulty, currency,
        random.Pick(rewardTypes, [rate.BalanceRate, rate.GoldFocusRate, rate.XPFocusRate]),
        random.Pick(orderTypes, [rate.StockRate, rate.UnlockRate]));

    public Term Term => Rate.TermOf(Difficulty);

    /// <summary>What all products of the order are worth together, each time another sum.</summary>
    public float DrawValue(RandomSource random, OrderRateConfig config) =>
        MathF.Round(random.Number(Term.Min, Term.Max) * Rate.Base) * config.GetCoefficient(Difficulty);
}
