namespace Qel.Data;

/// <summary>One reward of a list.</summary>
/// <param name="TokenType">Whose elder the cards are for; None for everything but cards.</param>
readonly record struct RewardData(QuestRewardType RewardType, int Amount, StageType TokenType = StageType.None)
{
    public bool IsToken => RewardType == QuestRewardType.Token;

    /// <summary>Null for what goes into no purse.</summary>
    public CurrencyType? Currency => RewardType switch
    {
        QuestRewardType.Gold => CurrencyType.Gold,
        QuestRewardType.Gem => CurrencyType.Gem,
        QuestRewardType.Elixir => CurrencyType.Elixir,
        QuestRewardType.AdTicket => CurrencyType.Ticket,
        QuestRewardType.CaravanPoint => CurrencyType.CaravanPoint,
        QuestRewardType.MinerCurrency => CurrencyType.MinerCurrency,
        _ => null,
    };

    /// <summary>Null for everything but chests.</summary>
    public GachaSet? ChestSet => RewardType switch
    {
        QuestRewardType.GachaNormal => GachaSet.Normal,
        QuestRewardType.GachaAdvance => GachaSet.Advance,
        QuestRewardType.GachaPremium => GachaSet.Premium,
        QuestRewardType.GachaExpert => GachaSet.Expert,
        _ => null,
    };

    /// <summary>What is of the same kind becomes one. An avatar's amount is his number, so each stays alone.</summary>
    public static RewardData[] AddUp(IEnumerable<RewardData> rewards) =>
    [
        .. rewards.GroupBy(reward => reward.RewardType == QuestRewardType.Avatar ? reward : reward with { Amount = 0 })
            .Select(same => same.Key.RewardType == QuestRewardType.Avatar ? same.Key : same.Key with { Amount = same.Sum(reward => reward.Amount) }),
    ];
}
