/*
 * Fills in what SupplyManager leaves open, while the timer, the offer and the payout run there:
 * which config holds, when the box unlocks, where its next time is kept and how large the gift is.
 */
using Qel.Data;

namespace Qel.Shop;

/// <summary>The supplies of the main worlds and of the caravan's maps: gold or elixir, as much as some short orders pay.</summary>
sealed class EmergencySupplyManager : SupplyManager
{
    [Inject] readonly EmergencySupplyConfig config = null!;
    [Inject] readonly OrderRateConfig rates = null!;

    public override CurrencyType[] Choices { get; } = [CurrencyType.Gold, CurrencyType.Elixir];
    public override bool IsBlessed => Blessing > 0;

    protected override EmergencySupplyConfig Config => userData.IsInMapEvent ? config.EventEmergencySupplyConfig! : config;
    protected override long NextTriggerTime { get => userData.NextEmergencySupplyTriggerTime; set => userData.NextEmergencySupplyTriggerTime = value; }
    /// <summary>
    /// Asked only until HasUnlockedEmergencySupply is set, so leaving that world later takes
    /// nothing back.
    /// </summary>
    protected override bool MeetsUnlockCondition => userData.CurrentWorld == Config.UnlockAtWorld && userData.Level >= Config.UnlockAtUserLevel;

    float Blessing => userData.GetBuff(PantheonType.AddFlashSupplyValue);

    /// <summary>
    /// With a rate of 40, a base of 3, a blessing of 0.1 and a prestige multiplier of 2 it gives
    /// 1.1 * 120 * 2 = 264.
    /// </summary>
    public override float CalculateRewardAmount()
    {
        int world = userData.CurrentWorld;
        float orders = rates.GetMultiplier(userData.Level) * Config.GetBaseRewardByWorld(world);
        return MathF.Round((1 + Blessing) * orders * userData.GetCurrentPrestigeConfig(world).EmergencySupplyMultiplier);
    }

    protected override string PlacementOf(CurrencyType currency) => $"EmergencySupply{currency}{(userData.IsInMapEvent ? userData.CurrentEventSkin : null)}";

    protected override void OnBoxCame() => userData.EmergencySupplySpawned++;
}
