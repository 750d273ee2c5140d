using Qel.App;
using Qel.Data;
using Qel.Orders;

namespace Qel.Gacha;

/// <summary>What the gods add to orders: now and then a lucky one pays more, and the great god adds his share to each.</summary>
sealed class OrderBlessings : Component
{
    /// <summary>Oomla alone finds one order in four; Tikk alone adds half.</summary>
    const float BaseChance = 0.25f, BaseValue = 0.5f;
    [Inject] readonly UserData userData = null!;
    [Inject] readonly KnownGods gods = null!;
    [Inject] readonly PantheonManager pantheon = null!;
    [Inject] readonly AudioManager audio = null!;
    [Inject] readonly FloatingTextEffectManager floatingTexts = null!;

    /// <summary>How many orders are lucky, with the boons of Oomla and Tikk; 0 for one who is not here.</summary>
    public static float ChanceWith(float oomla, float tikk) => oomla > 0 ? MathF.Max(BaseChance, tikk) : tikk;

    /// <summary>How much more a lucky order pays.</summary>
    public static float BonusWith(float oomla) => oomla > 0 ? oomla : BaseValue;

    protected override void Wake()
    {
        Listen<ClaimOrderMessage>(HandleClaimOrder);
        Listen<OrderUpdatedMessage>(HandleOrderUpdatedMessage);
    }

    void HandleClaimOrder(ClaimOrderMessage claim)
    {
        float value = userData.GetBuff(PantheonType.MultiplyOrderRewardValue), chance = userData.GetBuff(PantheonType.MultiplyOrderRewardChance);
        if (value == 0 && chance == 0) return;
        bool isLucky = userData.LuckyHitMarbleBagState.Try(ChanceWith(value, chance), Game.Random);
        userData.SaveMarbleBagState();
        if (!isLucky && !pantheon.CheatTriggerAllChance) return;

        float bonus = MathF.Ceiling(BonusWith(value) * claim.Order.GoldReward);
        var god = value > 0 ? PantheonType.MultiplyOrderRewardValue : PantheonType.MultiplyOrderRewardChance;
        userData.AddPantheonReward(god, claim.Order.Currency == CurrencyType.Elixir ? PantheonRewardType.Elixir : PantheonRewardType.Gold, bonus);
        userData.ClaimRewards(god);
        audio.PlaySFX("RareCard", 0.45f);
        floatingTexts.SpawnLuckyHitFx(claim.Position + 2 * Vector3.UnitY);
        floatingTexts.SpawnRewardTextEffectWorldPos(claim.Position, claim.Order.Currency, bonus);
        Publish(claim.Order.Currency == CurrencyType.Elixir ? new OrderBlessed(0, bonus) : new OrderBlessed(bonus, 0));
    }

    void HandleOrderUpdatedMessage(OrderUpdatedMessage message)
    {
        if (message.State != OrderState.Completed) return;
        if (message.Order.Requirements.Exists(wanted => wanted.ResourceType == ResourceType.Bread)) gods.HasUnlockedPantheon = true;
        var (gold, elixir) = userData.GetGodReward(message.Order.GoldReward);
        userData.AddPantheonReward(PantheonType.God, PantheonRewardType.Elixir, elixir);
        userData.AddPantheonReward(PantheonType.God, PantheonRewardType.Gold, gold);
        userData.ClaimRewards(PantheonType.God);
        Publish(new OrderBlessed(gold, elixir));
    }
}

/// <summary>The gods have added this to what a customer pays.</summary>
readonly record struct OrderBlessed(float Gold, float Elixir);
