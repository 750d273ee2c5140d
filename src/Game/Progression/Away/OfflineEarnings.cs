using Qel.Data;
using Qel.Production;

namespace Qel.Progression;

/// <summary>Puts on the piles what the orcs have made while the player was away, and tells him.</summary>
sealed class OfflineEarnings : Component
{
    const string Why = "time away";
    [Inject] readonly UserData userData = null!;
    [Inject] readonly UserDataConfig config = null!;
    [Inject] readonly IdleManager idle = null!;
    [Inject] readonly StageManager stages = null!;
    [Inject] readonly StartupPopups startupPopups = null!;
    [Inject] readonly ViewManager views = null!;

    IEnumerable<ResourceArea> Makers => stages.UnlockedProductionStages.Select(stage => stage.ResourceArea)
        .Where(area => area is ResourceAreaUseHand or ResourceAreaUseMachine);

    /// <summary>How many of a product could be added.</summary>
    public int RoomFor(ResourceType product) => PilesOf(product)?.Storages.Sum(pile => Math.Max(0, pile.StorageValue - pile.ProductCount)) ?? 0;

    /// <summary>Adds products as far as there is room, and says how many that were.</summary>
    public int Add(ResourceType product, int count)
    {
        int added = 0;
        foreach (var pile in PilesOf(product)?.Storages ?? [])
            for (; added < count && !pile.IsFull2; added++) pile.ChangeCount(1, Why);
        return added;
    }

    StorageController? PilesOf(ResourceType product) => Makers.FirstOrDefault(area => area.ProductType == product)?.GetStorage();

    protected override void Wake() => startupPopups.Add(StartupPopup.TimeAway, PayAbsence);

    protected override void Start()
    {
        userData.OnLevelChanged.Subscribe(_ => UnlockAtLevel()).UntilDestroyed(this);
        UnlockAtLevel();
    }

    void UnlockAtLevel() => idle.HasUnlockedIdle |= userData.Level >= config.IdleBeginAtLevel;

    protected override void Update(float seconds)
    {
        if (startupPopups.IsSetupComplete) PayAbsence();
    }

    /// <summary>Pays for the time away once, when the world has opened.</summary>
    void PayAbsence()
    {
        if (idle.TimeAway is not { } away) return;
        idle.Settle();
        var rewards = Pay(Math.Min(away.TotalMinutes, idle.MostTime.TotalMinutes));
        userData.SaveNow();
        if (rewards.Count > 0) views.Enqueue(new IdleRewardView(away, idle.MostTime, rewards), QueuePlace.First);
    }

    List<(ResourceType Product, int Count)> Pay(double minutes)
    {
        var rewards = new List<(ResourceType, int)>();
        foreach (var (product, change) in OfflineWork.Calculate([.. Makers.Where(area => area.WorkerCount > 0).Select(Describe)], minutes))
            if (change < 0) Remove(product, -change);
            else if (Add(product, RewardFor(change)) is > 0 and var added) rewards.Add((product, added));
        return rewards;
    }

    int RewardFor(int gain) => gain * config.IdleRewardPercent / 100.0 is var share && share is > 0 and < 1 ? 1 : (int)Math.Round(share);

    void Remove(ResourceType product, int count)
    {
        foreach (var pile in PilesOf(product)!.Storages)
        {
            int taken = Math.Clamp((int)pile.AvailableProduct, 0, count);
            pile.ChangeCount(-taken, Why);
            count -= taken;
        }
    }

    static IdleStage Describe(ResourceArea area)
    {
        var piles = area.GetStorage()!;
        int stock = Math.Max(0, (int)(piles.TotalProductCountCurrent - piles.BusyProductCount));
        int room = Math.Max(0, piles.TotalStorageValue - piles.TotalProductCount);
        var stage = new IdleStage(area.ProductType, area.CalculateProductCount(), stock, room, Output: 1);
        if (area is not ResourceAreaUseMachine workshop) return stage;
        var batch = workshop.ProductionStage!.MachineOf(workshop.MachineController.Machines[0].Level);
        var inputs = batch.InputType.Zip(batch.InputPerMachine).Where(input => workshop.SupplyOf(input.First) == null);
        return stage with { Output = batch.OutputPerMachine[0], Inputs = [.. inputs] };
    }
}
