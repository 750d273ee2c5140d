using Qel.App;
using Qel.Data;
using Qel.Features;
using Qel.Orders;
using Qel.Production;
using Qel.Workers;
using static Qel.Data.PreferenceKey;

namespace Qel.Events;

/// <summary>
/// Now and then one product of a main world is in fashion for some minutes. Whoever comes for it pays more.
/// Its clock runs only while that world is played; a new fest waits until the player has seen its popup.
/// </summary>
sealed partial class MarketFestManager : Component
{
    /// <summary>Seconds of its clock that a killed game may lose.</summary>
    const float SavePause = 30;
    [Inject] readonly UserData userData = null!;
    [Inject] readonly MarketFestConfig config = null!;
    [Inject] readonly StageManager stages = null!;
    [Inject] readonly ResourceAreaManager areas = null!;
    [Inject] readonly OrderManager orders = null!;
    [Inject] readonly BoosterArea booster = null!;
    [Inject] readonly ViewManager views = null!;
    [Inject] readonly MusicManager music = null!;
    float unsaved;
    bool isInitialized, waitsForDrop;

    /// <summary>A fest has come, or has ended.</summary>
    public Subject<bool> OnActivated { get; } = new();
    public MarketFestData Data => userData.MapData.MarketFestData;
    /// <summary>Whether the player has come far enough for fests.</summary>
    public bool IsUnlockedMarketFest { get => userData.Values.Get(IS_UNLOCKED_MARKET_FEST, false); set => userData.Values.Set(IS_UNLOCKED_MARKET_FEST, value); }
    public bool IsActive => !config.IsDisabled && IsUnlockedMarketFest && Data is { IsUnlocked: true, IsActive: true };
    public bool IsPaused => IsActive && Data.IsStartPending;
    public bool IsActiveAndStarted => IsActive && !Data.IsStartPending;
    public bool IsBoostActive => IsActive && Data.IsBoostActive;
    public TimeSpan RemainingActiveTime => TimeSpan.FromSeconds(IsActive ? MathF.Max(0, config.Duration - Data.CurrentProgress) : 0);
    /// <summary>Null while the promoted product is not made here.</summary>
    public ResourceArea? PromotedArea => areas.FindResourceArea(Data.PromotedProduct, includeLockedArea: false);
    OrderFest Terms => new(Data.PromotedProduct, config.Multiplier);

    /// <summary>The player has seen what the fest is about.</summary>
    public void StartMarketFest()
    {
        if (!IsPaused) return;
        waitsForDrop = false;
        Data.StartEvent();
        orders.OnMarketFestStarted(Terms);
        userData.SaveMapData();
        foreach (var order in orders.Orders.Where(order => order.IsRewardMultiplied)) Report(order, log.LogMarketFestOrder);
    }

    public void ActivateBoost()
    {
        if (!IsActive) return;
        Data.IsBoostActive = true;
        userData.SaveMapData();
        PromotedArea?.ActiveDoubleSpeedBuff(true);
    }

    protected override void Wake()
    {
        if (IsActiveAndStarted) orders.Fest = Terms;
        if (config.IsDisabled)
        {
            Data.Activate(false, Game.Wall.Local); // or the witch would wait for its end
            return;
        }
        Listen<WorldStarted>(_ => Resume());
        Listen<MsgOnDropWorker>(_ => { if (waitsForDrop) Announce(); });
        Listen<StageUnlocked>(_ => { if (IsBoostActive) ActivateBoost(); });
        ListenForReports();
    }

    protected override void Destroyed() => music.PlayMarketFestBGM(false);

    protected override void Update(float seconds)
    {
        if (!isInitialized || !Data.IsUnlocked || IsPaused) return;
        Data.CurrentProgress += seconds;
        if ((unsaved += seconds) > SavePause)
        {
            unsaved = 0;
            userData.SaveMapData();
        }
        if (Data.CurrentProgress < (Data.IsActive ? config.Duration : config.Cooldown) || !views.AllFullScreenViewsAreOff()) return;
        if (Data.IsActive) Deactivate();
        else Activate(byLevelUp: false);
    }

    void Resume()
    {
        isInitialized = true;
        music.PlayMarketFestBGM(IsActive);
        if (IsBoostActive) ActivateBoost();
        StartMarketFest();
        userData.OnLevelChanged.Subscribe(_ => CheckUnlock(byLevelUp: true)).UntilDestroyed(this);
        userData.OnLoadWorld.Subscribe(_ => userData.SaveMapData()).UntilDestroyed(this);
        CheckUnlock(byLevelUp: false);
    }

    void CheckUnlock(bool byLevelUp)
    {
        int map = userData.CurrentWorld + 1;
        bool hasLevel = userData.Level >= config.UnlockLevel;
        if (map > config.UnlockMap || map == config.UnlockMap && hasLevel) IsUnlockedMarketFest = true;
        if (!IsUnlockedMarketFest || !hasLevel || Data.IsUnlocked) return;
        Data.IsUnlocked = true;
        userData.SaveMapData();
        Activate(byLevelUp);
    }

    /// <param name="byLevelUp">The player has enough to look at then, so the popup waits until he has put an orc down.</param>
    void Activate(bool byLevelUp)
    {
        if (ChooseProduct() is not { } product) return;
        Data.Activate(true, Game.Wall.Local, product);
        if (booster.BuffedArea == product) ActivateBoost();
        userData.SaveMapData();
        if (byLevelUp) waitsForDrop = true;
        else Announce();
    }

    /// <summary>Each product that is made here and that customers buy is as likely as the others. Null while there is none.</summary>
    ResourceType? ChooseProduct()
    {
        ResourceType[] products = [.. stages.UnlockedProductionStages.Where(stage => stage.ProductValue > 0).Select(stage => stage.ResourceArea.ProductType)];
        var first = config.FirstPromotedProduct.ElementAtOrDefault(userData.CurrentWorld);
        if (Data.ActivationCount == 0 && products.Contains(first)) return first;
        return products.Length == 0 ? null : Game.Random.Pick<ResourceType>(products);
    }

    void Announce()
    {
        waitsForDrop = false;
        music.PlayMarketFestBGM(true);
        OnActivated.OnNext(true);
    }

    void Deactivate()
    {
        if (Data.IsBoostActive && booster.BuffedArea != Data.PromotedProduct) PromotedArea?.ActiveDoubleSpeedBuff(false);
        Data.Activate(false, Game.Wall.Local);
        orders.Fest = null;
        userData.ChangeResource(CurrencyType.Gem, config.EndEventGemReward, "MarketFest");
        userData.SaveMapData();
        userData.SaveNow();
        music.PlayMarketFestBGM(false);
        OnActivated.OnNext(false);
    }
}
