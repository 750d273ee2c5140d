namespace Qel.Data;

/// <summary>One reward of a list.</summary>
/// <param name="TokenType">Whose elder the cards are for; None for everything but cards.</param>
readonly record struct RewardData(QuestRewardType RewardType, int Amount, StageType TokenType = StageType.None)
{
    public bool IsToken => RewardType == QuestRewardType.Token;
}
