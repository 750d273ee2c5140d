namespace Qel.Data;

/// <summary>What a reward list can hold. A Gacha kind is a chest of that set, a Token cards for an elder.</summary>
enum QuestRewardType
{
    Gold, Gem, GachaNormal, GachaAdvance, GachaPremium, GachaExpert,
    Elixir, AdTicket, Token, BeanstalkNormalFruit, BeanstalkPolychromeFruit, CaravanPoint,
    Avatar, InventoryItem, MinerCurrency, Exp,
}
