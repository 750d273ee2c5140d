using Qel.Data;

namespace Qel.Ui;

/// <summary>Knows the pictures of what the player earns where he is. Events have gold and elixir of their own.</summary>
sealed class SpriteUtil(UserData userData, UserDataConfig config, ElderConfig elders)
{
    /// <param name="avatar">Its id.</param>
    public static string FaceOf(int avatar) => $"avatar_{avatar}";

    public string GetSprite(CurrencyType currency)
    {
        if (currency == CurrencyType.CaravanPoint) return config.GetEventPointIcon(userData.CurrentEventSkin);
        return Enum.TryParse($"{currency}", out QuestRewardType reward) ? userData.RewardIconDictionary[reward] : $"{currency}";
    }

    /// <summary>A reward of the tables, as its card shows it.</summary>
    public Reward GetReward(RewardData reward) => reward switch
    {
        { IsToken: true } when elders.GetElderConfigDataFromStage(reward.TokenType) is { } elder => new(elder.Icon, reward.Amount, elder.Rarity),
        { RewardType: QuestRewardType.Avatar } => new(FaceOf(reward.Amount), 1, ElderRarity.Legendary),
        _ => new(userData.RewardIconDictionary[reward.RewardType], reward.Amount),
    };
}
