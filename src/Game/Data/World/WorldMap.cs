using static Qel.Data.PreferenceKey;

namespace Qel.Data;

/// <summary>What is known of each world, whether it is open or not.</summary>
partial class UserData
{
    readonly PreferenceProperty<List<WorldData>> worlds = values.Json<List<WorldData>>(WORLD_DATA);
    /// <summary>How many stars older versions have given to each world.</summary>
    readonly PreferenceProperty<Dictionary<int, int>> earlyStars = values.Json<Dictionary<int, int>>("EARLY_STARS");

    /// <summary>Tells the id of a world whose data have changed.</summary>
    public Subject<int> OnUpdateWorldDataEvent { get; } = new();
    public IReadOnlyList<WorldData> WorldData => worlds.Value;
    public WorldData? GetWorldData(int id)
    {
        foreach (var world in worlds.Value) // prices ask for it in every frame
            if (world.Id == Math.Max(0, id)) return world;
        return null;
    }

    /// <summary>What the prestiges of a world have changed. Without any it changes nothing.</summary>
    public PrestigeLevelConfig GetCurrentPrestigeConfig(int worldId) =>
        GetPrestigeConfig(worldId, GetWorldData(worldId)?.PrestigeLevel ?? 0);

    /// <summary>What holds in a world with so many stars.</summary>
    public PrestigeLevelConfig GetPrestigeConfig(int worldId, int stars) =>
        prestigeConfig.GetPrestigeLevelConfig(worldId, stars, isEarly: stars <= earlyStars.Value.GetValueOrDefault(worldId));

    /// <summary>Whether the world from which stars are offered is still to be bought.</summary>
    public bool HasOnlyEarlyStars => GetWorldData(prestigeConfig.UnlockMap) is { HasUnlocked: false };

    /// <summary>Whether any star is worth more than in older versions.</summary>
    public bool HasLaterStars => worlds.Value.Exists(world => world.PrestigeLevel > earlyStars.Value.GetValueOrDefault(world.Id));

    /// <summary>False for a world that there is not.</summary>
    public bool ChangeWorld(int id, Action<WorldData> change)
    {
        if (GetWorldData(id) is not { } world) return false;
        change(world);
        SaveWorldData();
        OnUpdateWorldDataEvent.OnNext(id);
        return true;
    }

    /// <summary>To be called after a change to a world.</summary>
    void SaveWorldData() => worlds.Save();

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

    /// <summary>Lets all stars that the player has be worth what they were in older versions.</summary>
    public void NoteEarlyStars() => earlyStars.Value = worlds.Value.ToDictionary(world => world.Id, world => world.PrestigeLevel);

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
            var known = world.MilestoneRewards?.Count == row.Rewards.Length ? world.MilestoneRewards : null; // one that was moved stays claimed
            world.MilestoneRewards =
                [.. row.Rewards.Select((milestone, i) => new MilestoneRewardClaimState(milestone.TargetPercentage, known?[i].HasClaimed == true))];
            world.HasMaxedOutAllStages |= world.CurrentProgressPoint >= row.MaxProgressPoint;
        }
        SaveWorldData();
    }
}
