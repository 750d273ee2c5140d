using Qel.Data;
using Qel.Shop;

namespace Qel.Beanstalk;

/// <summary>The beanstalk's own box of gold or elixir. It never offers less than it once did.</summary>
sealed class BeanstalkEmergencySupplyManager : SupplyManager
{
    [Inject] readonly EmergencySupplyConfig config = null!;
    [Inject] readonly OrderRateConfig rates = null!;
    [Inject] readonly BeanstalkEventManager events = null!;

    public override CurrencyType[] Choices { get; } = [CurrencyType.Gold, CurrencyType.Elixir];
    public override bool IsBlessed => Blessing > 0;

    protected override EmergencySupplyConfig Config => config.Beanstalk!;
    protected override bool MeetsUnlockCondition => events.HasReached(Config.UnlockAtWorld + 1, Config.UnlockAtUserLevel);

    protected override long NextTriggerTime
    {
        get => userData.NextBeanstalkEmergencySupplyTriggerTime;
        set => userData.NextBeanstalkEmergencySupplyTriggerTime = value;
    }

    float Blessing => userData.GetBuff(PantheonType.AddFlashSupplyValue);

    public override float CalculateRewardAmount()
    {
        int world = userData.CurrentWorld;
        float orders = MathF.Round((1 + Blessing) * rates.GetMultiplier(userData.Level) * Config.GetBaseRewardByWorld(world));
        float amount = orders * userData.GetCurrentPrestigeConfig(world).EmergencySupplyMultiplier;
        return userData.HighestBeanstalkSupply = MathF.Max(amount, userData.HighestBeanstalkSupply);
    }

    protected override string PlacementOf(CurrencyType currency) => "BeanstalkEmergencySupplyElixir";

    protected override void AcceptProcess(CurrencyType currency)
    {
        base.AcceptProcess(currency);
        userData.BeanstalkEmergencySupplyUsedCount++;
    }

    protected override void Update(float seconds)
    {
        if (events.IsActivated && !events.PlayingIntro) base.Update(seconds);
    }
}
