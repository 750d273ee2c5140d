using Qel.Data;
using Qel.Locks;
using Qel.Rewards;

namespace Qel.Shop;

/// <summary>A box that comes now and then with a gift for an ad. Taken or not, it goes and stays away for a while.</summary>
abstract class SupplyManager : Component
{
    [Inject] protected readonly UserData userData = null!;
    [Inject] readonly DataFlow dataFlow = null!;
    [Inject] readonly IRewardedAds ads = null!;
    [Inject] readonly ViewManager views = null!;
    [Inject] readonly ResourcesBar resourcesBar = null!;
    [Inject] readonly FloatingTextEffectManager floatingTexts = null!;
    [Inject] readonly TutorialManager tutorials = null!;
    float waited;

    /// <summary>The player takes the amount in one of these.</summary>
    public abstract CurrencyType[] Choices { get; }
    /// <summary>A god makes it larger.</summary>
    public virtual bool IsBlessed => false;
    /// <summary>Whether the box is out, and the offer stands.</summary>
    public bool HasTrigger { get; private set; }
    /// <summary>The place on the screen from where the gift flies. Set by whoever shows the box.</summary>
    public Func<Vector2>? BoxOnScreen { get; set; }

    protected abstract EmergencySupplyConfig Config { get; }

    /// <summary>What reports call the gift.</summary>
    protected virtual string Source => "EmergencySupply";
    /// <summary>When the box comes next, in ticks of <see cref="UserData.HomeTime"/>.</summary>
    protected abstract long NextTriggerTime { get; set; }
    protected abstract bool MeetsUnlockCondition { get; }
    /// <summary>Whether a gift was taken here. Until then the box comes back sooner.</summary>
    protected virtual bool HasClaimed
    {
        get => userData.MapData.HasClaimedEmergencySupplyReward;
        set
        {
            userData.MapData.HasClaimedEmergencySupplyReward = value;
            userData.SaveMapData();
        }
    }

    public abstract float CalculateRewardAmount();
    protected abstract string PlacementOf(CurrencyType currency);
    protected virtual void OnBoxCame() { }

    /// <summary>Shows the offer, as after a tap on the box.</summary>
    public void Open()
    {
        if (HasTrigger && !tutorials.IsActive && views.AllViewsClosed()) views.Show(new PopupEmergencySupplyView(this));
    }

    public void OnAccept(CurrencyType currency) => ads.Watch(PlacementOf(currency), () => AcceptProcess(currency));

    public void OnReject()
    {
        if (HasTrigger) TriggerCooldown();
    }

    public void TriggerEmergencySupply()
    {
        if (HasTrigger) return;
        HasTrigger = true;
        OnBoxCame();
    }

    protected virtual void AcceptProcess(CurrencyType currency)
    {
        HasClaimed = true;
        TriggerCooldown();
        float amount = CalculateRewardAmount();
        var from = BoxOnScreen?.Invoke() ?? Game.Screen.Size / 2;
        floatingTexts.SpawnRewardTextEffect(from, currency, amount);
        resourcesBar.PlayGainResourceEffect(from, amount, currency);
        userData.ChangeResource(currency, amount, Source);
    }

    void TriggerCooldown()
    {
        HasTrigger = false;
        NextTriggerTime = userData.HomeTime.AddSeconds(HasClaimed ? Config.Cooldown : Config.UnclaimedRewardCooldown).Ticks;
    }

    protected override void Update(float seconds)
    {
        if (HasTrigger || !dataFlow.IsMapDataReady || (waited += seconds) < Config.StartDelay) return;
        waited = Config.StartDelay - 1; // from now on it looks once a second
        if (tutorials.IsActive) return;
        var longest = TimeSpan.FromSeconds(MathF.Max(Config.Cooldown, Config.UnclaimedRewardCooldown));
        if (NextTriggerTime.IsAstray(userData.HomeTime, longest, out long latest)) NextTriggerTime = latest;
        if (!userData.HasUnlockedEmergencySupply && MeetsUnlockCondition) userData.HasUnlockedEmergencySupply = true;
        if (userData.HasUnlockedEmergencySupply && userData.HomeTime.Ticks >= NextTriggerTime) TriggerEmergencySupply();
    }
}
