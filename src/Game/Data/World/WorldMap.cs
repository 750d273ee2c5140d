using static Qel.Data.PreferenceKey;

namespace Qel.Data;

/// <summary>All worlds, as the map shows them.</summary>
partial class UserData
{
    readonly PreferenceProperty<List<WorldData>> worlds = values.NamedJson<List<WorldData>>(WORLD_DATA);

    public IReadOnlyList<WorldData> WorldData => worlds.Value;
    public WorldData? GetWorldData(int id) => worlds.Value.Find(world => world.Id == Math.Max(0, id));
    /// <summary>To be called after a change to a world.</summary>
    public void SaveWorldData() => worlds.Save();

    /// <summary>What the prestiges of a world have changed. Without any it changes nothing.</summary>
    public PrestigeLevelConfig GetCurrentPrestigeConfig(int worldId) => prestigeConfig.GetPrestigeLevelConfig(worldId, GetWorldData(worldId)?.PrestigeLevel ?? 0);

    /// <summary>Takes up worlds and milestones that are new in the tables.</summary>
    void LoadWorldData()
    {
        foreach (var row in worldConfig.Collection)
        {
            var world = GetWorldData(row.Id);
            if (world == null)
            {
                bool isFirst = row.Id == worldConfig.Collection[0].Id;
                worlds.Value.Add(world = new() { Id = row.Id, HasUnlocked = isFirst, HasClaimedNewWorldReward = isFirst });
            }
            if (world.MilestoneRewards?.Count != row.Rewards.Length) world.MilestoneRewards = [.. row.Rewards.Select(milestone => new MilestoneRewardClaimState(milestone.TargetPercentage, false))];
            world.HasMaxedOutAllStages |= world.CurrentProgressPoint >= row.MaxProgressPoint;
        }
        SaveWorldData();
    }
}
