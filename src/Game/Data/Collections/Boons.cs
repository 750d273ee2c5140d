namespace Qel.Data;

/// <summary>What the gods do for the player, for all who work out a price, a load or a reward. Event maps are beyond them, except for Wub.</summary>
partial class UserData
{
    static readonly string[] godIds = Enum.GetNames<PantheonType>();

    /// <summary>How strong a god's boon is here: a share, or for carriers a number of products. 0 without him.</summary>
    public float GetBuff(PantheonType pantheonType) =>
        CurBuffLevel(pantheonType) is > 0 and var level ? pantheonConfig.GetStatAtLevel(godIds[(int)pantheonType], level).Att1 : 0;

    int CurBuffLevel(PantheonType type) =>
        IsInMapEvent && type != PantheonType.SpawnHigherWorkerChance ? 0 : PantheonData.PantheonOwned.GetValueOrDefault(godIds[(int)type]);

    /// <summary>The price of a stage, an upgrade or a world, after Saint Discount has had a word.</summary>
    public float GetReducePrice(float price) =>
        GetBuff(PantheonType.UnlockUpgradePriceReduce) is > 0 and var share ? MathF.Round(price * (1 - share)) : price;

    /// <summary>The shares of each order that the great god adds.</summary>
    public (float Gold, float Elixir) GetCurrentLevelBonus() => PantheonData.GodLevel > 0 ? GodRow.BonusValues() : default;

    /// <summary>What the great god adds to an order that pays so much, of either currency.</summary>
    public (float Gold, float Elixir) GetGodReward(float origin)
    {
        var (gold, elixir) = IsInMapEvent ? default : GetCurrentLevelBonus();
        return (MathF.Ceiling(gold * origin), MathF.Ceiling(elixir * origin));
    }
}
