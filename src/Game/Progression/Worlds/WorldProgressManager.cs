using Qel.Data;
using Qel.Production;
using Qel.Workers;

namespace Qel.Progression;

/// <summary>Tells the world map how far this world is built. That puts the next one on sale, and raises the rent.</summary>
sealed class WorldProgressManager : Component
{
    [Inject] readonly UserData userData = null!;
    [Inject] readonly WorldConfig worlds = null!;
    [Inject] readonly PrestigeConfig prestige = null!;
    [Inject] readonly WorkerLevelConfig orcLevels = null!;
    [Inject] readonly StageManager stages = null!;
    [Inject] readonly WorkerManager clan = null!;

    public int GetCurrentProgress()
    {
        int topOrcs = clan.Workers.Count(worker => worker.Level == orcLevels.MaxOrcLevel);
        int levels = stages.UpgradableStages.Where(stage => stage.HasUnlocked).Sum(stage => stage.CurrentLevel);
        return (int)(worlds.WorkerFactor * topOrcs + worlds.StageFactor * levels);
    }

    protected override void Start()
    {
        Listen<StageUnlocked>(_ => MarkStale());
        Listen<StageUpgraded>(_ => MarkStale());
        Listen<MsgOnMergeWorker>(_ => MarkStale());
        clan.Workers.Changes.Subscribe(_ => MarkStale()).UntilDestroyed(this);
        clan.OnSpawnLevelChanged.Subscribe(_ => MarkStale()).UntilDestroyed(this); // weaker orcs rise to it
        userData.OnLevelChanged.Subscribe(_ => MarkStale()).UntilDestroyed(this);
        MarkStale();
    }

    protected override void Refresh()
    {
        CheckUnlockPrestige();
        UpdateProgress();
    }

    /// <summary>Notes how far the world is built. Only a prestige takes anything back.</summary>
    void UpdateProgress()
    {
        if (userData.GetWorldData(userData.CurrentWorld) is not { } world) return;
        int points = GetCurrentProgress();
        if (points > world.CurrentProgressPoint) userData.UpdateWorldProgress(world.Id, points);
        if (!world.CanUnlockNextWorld && stages.HasUnlockedAllStage) userData.UnlockNextWorld(world.Id);
        bool isMaxed = stages.UpgradableStages.All(stage => stage is { HasUnlocked: true, HasNextLevel: false });
        if (isMaxed && !world.HasMaxedOutAllStages) userData.SetHasMaxedAllStages(world.Id, true);
    }

    /// <summary>
    /// Lets worlds be begun anew once the last one is built so far. Older versions did so earlier, which by now would lead back whoever still builds it.
    /// </summary>
    void CheckUnlockPrestige()
    {
        int world = userData.CurrentWorld;
        bool isReached = world > prestige.UnlockMap || (world == prestige.UnlockMap && userData.Level >= prestige.UnlockLevel);
        bool isTooEarly = userData.HasOnlyEarlyStars || (world == prestige.UnlockMap && !isReached && userData.GetWorldData(world) is { PrestigeLevel: 0 });
        if (userData.IsUnlockedPrestige ? isTooEarly : isReached) userData.IsUnlockedPrestige = isReached;
    }
}
