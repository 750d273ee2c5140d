using Qel.Data;
using Qel.Production;
using Qel.Workers;

namespace Qel.Features;

/// <summary>Keeps a boat for each berth of the pier, and does what the player decides about them.</summary>
sealed class TradingDockManager : Component, ITrade
{
    const float BeforeNextTry = 10;

    [Inject] readonly UserData userData = null!;
    [Inject] readonly Harbour harbour = null!;
    [Inject] readonly StageManager stages = null!;
    [Inject] readonly ResourceAreaManager areas = null!;
    readonly Boat?[] boats = new Boat?[Berths.Count];
    Tween? nextTry;

    [field: Inject] public TradingDockConfig Config { get; } = null!;
    public TradingDockStage Stage => field ??= (TradingDockStage)areas.GetResourceAreaByType(StageType.TradingDock)!.Stage!;

    /// <summary>The boats, by their berths. An empty one is null.</summary>
    public ReadOnlySpan<Boat?> Boats => boats;

    /// <summary>A boat has come that the player has not looked at.</summary>
    public bool HasNews => Array.Exists(boats, boat => boat?.Data is { IsMoored: true, IsClicked: false });

    public TradingBoatData? GetBoatDataByIndex(int berth) => boats.ElementAtOrDefault(berth)?.Data;
    public double SecondsLeft(int berth) => boats[berth]?.SecondsLeft ?? 0;
    public float WayDone(int berth) => boats[berth]?.Helm.WayDone ?? 0;

    public int Available(ResourceType product) => PilesOf(product) is { } piles ? (int)MathF.Max(0, piles.TotalProductCount - piles.BusyProductCount) : 0;
    public bool HasRoomFor(ResourceType reward) => PilesOf(reward) is { IsAllStoragesFull: false };
    public StorageController? PilesOf(ResourceType product) => areas.FindResourceArea(product, includeLockedArea: false)?.GetStorage(product);

    public void Load(int berth, int cabin)
    {
        if (OpenCabin(berth, cabin) is not { } open || Available(open.Data.Wanted.ResourceType) < open.Data.Wanted.Count) return;
        open.Data.Wanted.IsLoaded = true;
        open.SetAside(PilesOf(open.Data.Wanted.ResourceType));
        SaveBoatData(berth);
    }

    public void BuyItemByGem(int berth, int cabin)
    {
        if (OpenCabin(berth, cabin)?.Data.Wanted is not { } wanted || userData.Gem < Config.BuyResourceMissingPrice) return;
        wanted.IsLoaded = true;
        wanted.CurrentValue = wanted.Count;
        PayFor(berth, Config.BuyResourceMissingPrice, "BuyTradingProduct");
    }

    public void ChooseReward(int berth, ResourceType reward)
    {
        if (GetBoatDataByIndex(berth) is not { IsLoading: true } boat) return;
        foreach (var cabin in boat.Cabins) cabin.SelectRewardIndex = Math.Max(0, cabin.RewardDatas.FindIndex(offer => offer.ResourceType == reward));
        SaveBoatData(berth);
    }

    public void ClaimRewardItem(int berth, int cabin)
    {
        if (GetBoatDataByIndex(berth) is not { IsUnloading: true } boat) return;
        boat.Cabins[cabin].Wanted.IsClaimed = true;
        SaveBoatData(berth);
    }

    public void SkipBoatReturn(int berth)
    {
        if (boats[berth] is not { Data.TradingBoatStatus: TradingBoatStatus.Pending, SecondsLeft: > 0 } boat) return;
        if (userData.Gem < Config.SkipBoatReturnPrice) return;
        boat.CountFrom(userData.HomeTime.AddSeconds(-boat.Data.LeaveTime));
        PayFor(berth, Config.SkipBoatReturnPrice, "SkipBoatReturn");
    }

    /// <summary>The player sees the boats that lie at the pier.</summary>
    public void UpdateClickedVariable()
    {
        foreach (var boat in boats)
        {
            if (boat?.Data is not { IsMoored: true, IsClicked: false } unseen) continue;
            unseen.IsClicked = true;
            SaveBoatData(unseen.Index);
        }
    }

    public void SaveBoatData(int berth)
    {
        harbour.SaveBoatData();
        Publish(new BoatChanged(berth));
    }

    public void OnBoatDisappeared(Boat boat)
    {
        int berth = boat.Data.Index;
        boat.Owner.Destroy();
        boats[berth] = null;
        harbour.TradingBoats[berth] = null;
        SaveBoatData(berth);
        FillBerths();
    }

    protected override void Start()
    {
        if (!Stage.HasUnlocked && harbour.TradingBoats.Count > 0) ForgetBoats();
        foreach (var record in harbour.TradingBoats.Take(Berths.Count).OfType<TradingBoatData>()) SpawnBoat(record, isNew: false);
        Listen<StageUnlocked>(_ => FillBerths());
        Listen<StageUpgraded>(_ => FillBerths());
        After(0, FillBerths); // when all stages are known
    }

    /// <summary>Drops all boats after a prestige, which has wiped their piles.</summary>
    void ForgetBoats()
    {
        harbour.TradingBoats.Clear();
        harbour.GeneratedOrderCount = 0;
        harbour.SaveBoatData();
    }

    void FillBerths()
    {
        if (!Stage.HasUnlocked) return;
        for (int berth = 0; berth < Stage.MaxOrderSlotCount; berth++)
            if (boats[berth] == null && !GenerateBoat(berth) && nextTry is not { IsPlaying: true }) nextTry = After(BeforeNextTry, TryAgain);
    }

    void TryAgain()
    {
        nextTry = null;
        FillBerths();
    }

    bool GenerateBoat(int berth)
    {
        var goods = stages.ProductionStages.Select(stage =>
            new TradeGood(stage.ResourceArea.ProductType, stage.ProductValue, stage.ProductElixirValue, stage.HasUnlocked));
        var record = new BoatWriter(Config, Game.Random).Write(harbour.GeneratedOrderCount, Stage.CurrentLevel, userData.Level, [.. goods]);
        if (record == null) return false;
        record.Index = berth;
        record.Start = userData.HomeTime;
        while (harbour.TradingBoats.Count <= berth) harbour.TradingBoats.Add(null);
        harbour.TradingBoats[berth] = record;
        harbour.GeneratedOrderCount++;
        SpawnBoat(record, isNew: true);
        SaveBoatData(berth);
        return true;
    }

    void SpawnBoat(TradingBoatData record, bool isNew)
    {
        var boat = boats[record.Index] = new(record, this, isNew);
        Scene.Objects.Add(boat.Build());
    }

    /// <summary>A cabin that the player has not decided about.</summary>
    Cabin? OpenCabin(int berth, int cabin) =>
        boats[berth] is { Data.IsLoading: true } boat && !boat.Data.Cabins[cabin].Wanted.IsLoaded ? boat.Cabins[cabin] : null;

    void PayFor(int berth, int gems, string source)
    {
        userData.ChangeResource(CurrencyType.Gem, -gems, source);
        SaveBoatData(berth);
        userData.SaveNow();
    }
}
