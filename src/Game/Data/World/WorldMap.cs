using static Qel.Data.PreferenceKey;

namespace Qel.Data;

/// <summary>All worlds, as the map shows them.</summary>
partial class UserData
{
    readonly PreferenceProperty<List<WorldData>> worlds = values.Json<List<WorldData>>(WORLD_DATA);

    /// <summary>Tells the id of a world whose data have changed.</summary>
    public Subject<int> OnUpdateWorldDataEvent { get; } = new();
    public Subject<int> OnUnlockWorld { get; } = new();
    public IReadOnlyList<WorldData> WorldData => worlds.Value;
    public WorldData? GetWorldData(int id)
    {
        foreach (var world in worlds.Value) // prices ask for it in every frame
            if (world.Id == Math.Max(0, id)) return world;
        return null;
    }

    /// <summary>To be called after a change to a world.</summary>
    public void SaveWorldData() => worlds.Save();

    /// <summary>What the prestiges of a world have changed. Without any it changes nothing.</summary>
    public PrestigeLevelConfig GetCurrentPrestigeConfig(int worldId) =>
        prestigeConfig.GetPrestigeLevelConfig(worldId, GetWorldData(worldId)?.PrestigeLevel ?? 0);

    /// <summary>Whether worlds can be begun anew. One flag for all of them.</summary>
    public bool IsUnlockedPrestige { get => values.Get(IS_UNLOCKED_PRESTIGE, false); set => values.Set(IS_UNLOCKED_PRESTIGE, value); }
    /// <summary>Only kept. Whether a world's gift still waits is in that world's own record.</summary>
    public bool HasUnlockWorldReward { get => values.Get(TRIGGER_UNLOCK_WORLD_REWARD, false); set => values.Set(TRIGGER_UNLOCK_WORLD_REWARD, value); }

    public void UnlockWorld(int id)
    {
        if (ChangeWorld(id, world => world.HasUnlocked = true)) OnUnlockWorld.OnNext(id);
    }

    /// <summary>Puts the world after this one on sale.</summary>
    public void UnlockNextWorld(int id) => ChangeWorld(id, world => world.CanUnlockNextWorld = true);

    public void UpdateWorldProgress(int id, int progressPoint) => ChangeWorld(id, world => world.CurrentProgressPoint = progressPoint);
    public void UpdateWorldClaimRewardTime(int id, long ticks) => ChangeWorld(id, world => world.NextClaimRewardTime = ticks);
    public void SetClaimNewWorldReward(int id, bool hasClaimed) => ChangeWorld(id, world => world.HasClaimedNewWorldReward = hasClaimed);
    public void SetHasMaxedAllStages(int id, bool hasMaxed) => ChangeWorld(id, world => world.HasMaxedOutAllStages = hasMaxed);
    public void SetHasUnclaimedPrestigeReward(int id, bool waits) => ChangeWorld(id, world => world.HasUnclaimedPrestigeReward = waits);

    public void UpdateWorldMilestoneRewardData(int id, int index, bool hasClaimed) =>
        ChangeWorld(id, world => world.MilestoneRewards[index] = world.MilestoneRewards[index] with { HasClaimed = hasClaimed });

    /// <summary>False for a world that there is not.</summary>
    bool ChangeWorld(int id, Action<WorldData> change)
    {
        if (GetWorldData(id) is not { } world) return false;
        change(world);
        SaveWorldData();
        OnUpdateWorldDataEvent.OnNext(id);
        return true;
    }

    /// <summary>Forgets how far the player had come in a world that he begins anew. There is a star for it, and a reward.</summary>
    void RestartWorld(int id) => ChangeWorld(id, world =>
    {
        if (world.PrestigeLevel < prestigeConfig.GetConfig(id)?.MaxStars) world.PrestigeLevel++;
        world.CurrentProgressPoint = 0;
        world.NextClaimRewardTime = 0;
        world.HasMaxedOutAllStages = false;
        world.HasUnclaimedPrestigeReward = true;
        world.MilestoneRewards = [.. world.MilestoneRewards.Select(milestone => milestone with { HasClaimed = false })];
    });

    /// <summary>Takes up worlds and milestones that are new in the tables.</summary>
    public void LoadWorldData()
    {
        foreach (var row in worldConfig.Collection)
        {
            var world = GetWorldData(row.Id);
            if (world == null)
            {
                bool isFirst = row.Id == worldConfig.Collection[0].Id;
                worlds.Value.Add(world = new() { Id = row.Id, HasUnlocked = isFirst, HasClaimedNewWorldReward = isFirst });
            }
            if (world.MilestoneRewards?.Count != row.Rewards.Length)
                world.MilestoneRewards = [.. row.Rewards.Select(milestone => new MilestoneRewardClaimState(milestone.TargetPercentage, false))];
            world.HasMaxedOutAllStages |= world.CurrentProgressPoint >= row.MaxProgressPoint;
        }
        SaveWorldData();
    }
}
