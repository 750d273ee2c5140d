namespace Qel.Data;

/// <summary>Says what the gods do for the player. How he has come by them is kept where the chests are.</summary>
interface IGods
{
    /// <summary>The shares of each order that the great god adds.</summary>
    (float Gold, float Elixir) GetCurrentLevelBonus();

    /// <summary>How strong a god's boon is: a share, or for carriers a number of products. 0 without him.</summary>
    float BoonOf(PantheonType god);
}

/// <summary>What the gods do for the player, for all who work out a price, a load or a reward. Event maps are beyond them, except for Wub.</summary>
partial class UserData
{
    IGods? gods;

    /// <summary>To be called once. Until then there are no boons.</summary>
    public void TakeBoonsFrom(IGods gods) => this.gods = gods;

    /// <inheritdoc cref="IGods.BoonOf"/>
    public float GetBuff(PantheonType pantheonType) =>
        IsInMapEvent && pantheonType != PantheonType.SpawnHigherWorkerChance ? 0 : gods?.BoonOf(pantheonType) ?? 0;

    /// <summary>The price of a stage, an upgrade or a world, after Saint Discount has had a word.</summary>
    public float GetReducePrice(float price) =>
        GetBuff(PantheonType.UnlockUpgradePriceReduce) is > 0 and var share ? MathF.Round(price * (1 - share)) : price;

    /// <summary>What the great god adds to an order that pays so much, of either currency.</summary>
    public (float Gold, float Elixir) GetGodReward(float origin)
    {
        var (gold, elixir) = IsInMapEvent ? default : gods?.GetCurrentLevelBonus() ?? default;
        return (MathF.Ceiling(gold * origin), MathF.Ceiling(elixir * origin));
    }
}
