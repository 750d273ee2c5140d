using System.Globalization;
using Qel.Data;
using Qel.Production;
using Qel.Workers;

namespace Qel.Features;

enum WitchStatus { Idle, Boosting, Sleep }

/// <summary>The player has sent the witch to an area.</summary>
readonly record struct DoubleSpeedBoosted(ResourceType Product);

/// <summary>The witch's round: ready, doubling the speed of one area, asleep. It goes by the wall clock, so also while the player is away.</summary>
sealed class BoosterArea : Component
{
    public const string Pattern = "MM/dd/yyyy HH:mm:ss";
    [Inject] readonly BoostDataConfig config = null!;
    [Inject] readonly UserData userData = null!;
    [Inject] readonly ResourceAreaManager areas = null!;
    [Inject] readonly StageSitesConfig sites = null!;
    BoosterData data = new();
    ResourceArea[] currentAreasHasBuff = [];
    /// <summary>When the boost, or the sleep after it, ends, in universal time.</summary>
    DateTime end;

    public ReactiveProperty<WitchStatus> Status { get; } = new();
    /// <summary>Null where there is no witch.</summary>
    public Vector3? CampPlace => !config.IsDisabled && sites.Landmarks.TryGetValue(Landmark.BoosterCamp, out var place) ? place : null;
    /// <summary>Whether she can be asked in: from her level on, and then on each island, however low its level is.</summary>
    public bool CanUnlock => userData.IsUnlockedBooster || userData.Level >= config.UnlockedLevel;
    public bool IsActiveBooster => Status.Value == WitchStatus.Boosting;
    public bool IsCooldownTime => Status.Value == WitchStatus.Sleep;
    /// <summary>Whether a market fest runs, to which she leaves the hurrying.</summary>
    public bool IsOnHoliday => userData.MapData.MarketFestData is { IsActive: true, IsStartPending: false };
    public bool IsReady => CampPlace != null && userData.IsUnlockedBooster && Status.Value == WitchStatus.Idle && !IsOnHoliday;

    public ResourceType BuffedArea => IsActiveBooster ? data.ResourceType : ResourceType.None;
    /// <summary>Where she stands to conjure.</summary>
    public ResourceArea? CurrentAreaHasBuff => currentAreasHasBuff.LastOrDefault();
    /// <summary>Time left of the boost, or of the witch's sleep after it. Zero while she is ready.</summary>
    public TimeSpan RemainingTime => Status.Value == WitchStatus.Idle ? TimeSpan.Zero : end - Game.Wall.Utc;
    /// <summary>Open areas that make something.</summary>
    public IEnumerable<ResourceArea> Candidates => areas.ResourceAreas.Where(area => !area.IsSpecialStage && area.ProductType != ResourceType.None);
    IEnumerable<ResourceArea> Wells => areas.ResourceAreas.Where(area => area.Stage is { TakesOrders: true });

    /// <summary>False while she is not ready, and for a product that no open area makes.</summary>
    public bool LetWitchGotoAreaToBoost(ResourceType product) => product != ResourceType.None && Boost(product, AreasOf(product));

    [Unused] public bool BoostWell() => Boost(ResourceType.None, [.. Wells]);

    /// <summary>Doubles the speed of all areas. The record has room for one, so after a load only the well is still fast.</summary>
    [Unused] public bool BoostAllArea() => Boost(ResourceType.None, [.. Wells, .. Candidates]);

    /// <param name="product">None stands for the well.</param>
    bool Boost(ResourceType product, ResourceArea[] targets)
    {
        if (Status.Value != WitchStatus.Idle || targets.Length == 0) return false;
        data.IsActiveBooster = true;
        data.ResourceType = product;
        data.CurrentDoubleSpeedTime = TextOf(userData.Clocks.Latest(userData.HomeTime));
        userData.SaveBoosterData(data);
        TriggerBooster(targets);
        Publish(new DoubleSpeedBoosted(product));
        return true;
    }

    protected override void Start()
    {
        Load();
        Listen<GameResumed>(_ => SetEnd());
    }

    public void Load()
    {
        if (CampPlace == null) return;
        data = userData.ReadBoosterData();
        TriggerBooster();
    }

    ResourceArea[] AreasOf(ResourceType product) =>
        product == ResourceType.None ? [.. Wells] : [.. Candidates.Where(area => area.ProductType == product).Take(1)];

    /// <summary>Takes up what the record says.</summary>
    void TriggerBooster(ResourceArea[]? targets = null)
    {
        bool isActive = data.IsActiveBooster;
        SetEnd();
        currentAreasHasBuff = isActive ? targets ?? AreasOf(data.ResourceType) : [];
        foreach (var area in currentAreasHasBuff) area.ActiveDoubleSpeedBuff(true);
        if (isActive && Game.Wall.Utc >= end) EndBoost();
        else Status.Value = isActive ? WitchStatus.Boosting : Game.Wall.Utc < end ? WitchStatus.Sleep : WitchStatus.Idle;
    }

    protected override void Update(float seconds)
    {
        if (Status.Value == WitchStatus.Idle || Game.Wall.Utc < end) return;
        if (IsActiveBooster) EndBoost();
        else Status.Value = WitchStatus.Idle;
    }

    void EndBoost()
    {
        var fest = userData.MapData.MarketFestData;
        foreach (var area in currentAreasHasBuff)
            if (!fest.IsActive || fest.PromotedProduct != area.ProductType) area.ActiveDoubleSpeedBuff(false);
        var now = userData.HomeTime;
        bool hasSlept = (Game.Wall.Utc - end).TotalSeconds >= config.CoolDownTime;
        data.IsActiveBooster = false;
        data.CurrentCoolDownTime = TextOf(hasSlept ? now.AddSeconds(-config.CoolDownTime) : now);
        userData.SaveBoosterData(data);
        TriggerBooster();
    }

    static string TextOf(DateTime home) => home.ToString(Pattern, CultureInfo.InvariantCulture);

    /// <summary>Works out when the boost, or the sleep after it, ends. A start that cannot be read was long ago.</summary>
    void SetEnd()
    {
        string? text = data.IsActiveBooster ? data.CurrentDoubleSpeedTime : data.CurrentCoolDownTime;
        bool isKnown = DateTime.TryParseExact(text, Pattern, CultureInfo.InvariantCulture, default, out var start);
        var now = data.IsActiveBooster ? userData.Clocks.For(userData.HomeTime, start) : userData.HomeTime;
        if (start.IsAstray(now)) NoteStart(start = now);
        int seconds = data.IsActiveBooster ? config.DoubleSpeedDuration : config.CoolDownTime;
        end = isKnown ? Game.Wall.Utc + (start - now).Add(TimeSpan.FromSeconds(seconds)) : DateTime.MinValue;
    }

    void NoteStart(DateTime home)
    {
        if (data.IsActiveBooster) data.CurrentDoubleSpeedTime = TextOf(home);
        else data.CurrentCoolDownTime = TextOf(home);
        userData.SaveBoosterData(data);
    }
}
