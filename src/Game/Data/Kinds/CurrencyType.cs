namespace Qel.Data;

/// <summary>What prices and rewards are counted in.</summary>
enum CurrencyType
{
    Free, RewardedAds, Gold, Gem, Xp, Elixir,
    Ticket, Flowers, BeanstalkNormalFruit, BeanstalkPolychromeFruit, BeanstalkPiggyNormalFruit, BeanstalkPiggyPolychromeFruit,
    CaravanPoint, IAP, InventoryItem, MinerCurrency, MinerPoint, FiestaPoint,
}
