using Qel.App;
using Qel.Data;
using Qel.Orders;

namespace Qel.Gacha;

/// <summary>What the gods add to orders: now and then a lucky one pays more, and the great god adds his share to each.</summary>
sealed class OrderBlessings : Component
{
    /// <summary>Oomla alone finds one order in four; Tikk alone adds half.</summary>
    public const float BaseChance = 0.25f, BaseValue = 0.5f;
    [Inject] readonly UserData userData = null!;
    [Inject] readonly PantheonManager pantheon = null!;
    [Inject] readonly AudioManager audio = null!;
    [Inject] readonly FloatingTextEffectManager floatingTexts = null!;

    protected override void Wake()
    {
        Listen<ClaimOrderMessage>(HandleClaimOrder);
        Listen<OrderUpdatedMessage>(HandleOrderUpdatedMessage);
    }

    void HandleClaimOrder(ClaimOrderMessage claim)
    {
        float value = userData.GetBuff(PantheonType.MultiplyOrderRewardValue), chance = userData.GetBuff(PantheonType.MultiplyOrderRewardChance);
        if (value == 0 && chance == 0) return;
        bool isLucky = userData.LuckyHitMarbleBagState.Try(value > 0 ? MathF.Max(BaseChance, chance) : chance, Game.Random);
        userData.SaveMarbleBagState();
        if (!isLucky && !pantheon.CheatTriggerAllChance) return;

        float bonus = MathF.Ceiling((value > 0 ? value : BaseValue) * claim.Order.GoldReward);
        var god = value > 0 ? PantheonType.MultiplyOrderRewardValue : PantheonType.MultiplyOrderRewardChance;
        userData.AddPantheonReward(god, claim.Order.Currency == CurrencyType.Elixir ? PantheonRewardType.Elixir : PantheonRewardType.Gold, bonus);
        userData.ClaimRewards(god);
        audio.PlaySFX("RareCard", 0.45f);
        floatingTexts.SpawnLuckyHitFx(claim.Position + 2 * Vector3.UnitY);
        floatingTexts.SpawnRewardTextEffectWorldPos(claim.Position, claim.Order.Currency, bonus);
    }

    void HandleOrderUpdatedMessage(OrderUpdatedMessage message)
    {
        if (message.State != OrderState.Completed) return;
        var (gold, elixir) = userData.GetGodReward(message.Order.GoldReward);
        userData.AddPantheonReward(PantheonType.God, PantheonRewardType.Elixir, elixir);
        userData.AddPantheonReward(PantheonType.God, PantheonRewardType.Gold, gold);
        userData.ClaimRewards(PantheonType.God);
    }
}
