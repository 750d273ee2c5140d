/*
 * Fits the shared supply box to the mine: it offers only the mine's currency, keeps its trigger
 * time and use count in userData, and reads the mine's section of EmergencySupplyConfig.
 * SupplyManager does the rest, but its Update gets no time until the first stage is unlocked.
 */
using Qel.Data;
using Qel.Shop;

namespace Qel.Miner;

/// <summary>The mine's own box, full of its cash. It comes once the first area is open.</summary>
sealed class MinerEmergencySupplyManager : SupplyManager
{
    [Inject] readonly EmergencySupplyConfig config = null!;
    [Inject] readonly EventMinerManager mine = null!;

    public override CurrencyType[] Choices { get; } = [CurrencyType.MinerCurrency];
    public override bool IsBlessed => Blessing > 0;
    protected override EmergencySupplyConfig Config => config.MinerEmergencySupplyConfig!;
    protected override string Source => "MinerEmergencySupply";
    protected override bool MeetsUnlockCondition => userData.Level >= Config.UnlockAtUserLevel;

    protected override long NextTriggerTime
    {
        get => userData.NextMinerEmergencySupplyTriggerTime;
        set => userData.NextMinerEmergencySupplyTriggerTime = value;
    }

    float Blessing => userData.GetBuff(PantheonType.AddFlashSupplyValue);

    /// <summary>
    /// A value of 100 with a blessing of 0.25 gives 125. Halves go to the even neighbour, so 12.5
    /// becomes 12.
    /// </summary>
    public override float CalculateRewardAmount() => MathF.Round(Config.GetMinerValueByUserLevel(userData.Level) * (1 + Blessing));

    protected override string PlacementOf(CurrencyType currency) => "MinerEmergencySupplyElixir";

    protected override void AcceptProcess(CurrencyType currency)
    {
        base.AcceptProcess(currency);
        userData.MinerEmergencySupplyUsedCount++;
    }

    protected override void Update(float seconds)
    {
        // Stages is filled when EventMinerManager wakes, so that has to happen before the first
        // update.
        if (mine.Stages[0].HasUnlocked) base.Update(seconds);
    }
}
