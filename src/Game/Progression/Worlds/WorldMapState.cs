using Qel.Data;
using static Qel.Data.PreferenceKey;

namespace Qel.Progression;

/// <summary>Tells of changes to the world map. <see cref="WorldMapState"/> gives them to everybody.</summary>
sealed class WorldMapPart(UserData player) : PlayerPart(player)
{
    public Subject<Unit> Unlocked { get; } = new();
    public Subject<Unit> HandMoved { get; } = new();
    public Subject<Unit> PrestigeUnlocked { get; } = new();
    [Unused] public Subject<int> WorldUnlocked { get; } = new();

    /// <summary>The ids of the worlds that the player knows to be ready for a star.</summary>
    public PreferenceProperty<HashSet<int>> ReadyForStar { get; } = player.Values.Json<HashSet<int>>("READY_FOR_STAR");
}

/// <summary>What the player's state tells of the world map, and the steps of a world's progress on it.</summary>
static class WorldMapState
{
    extension(UserData player)
    {
        public Subject<Unit> OnUnlockedMapView => player.Part<WorldMapPart>().Unlocked;
        public Subject<Unit> OnHasHandTutorialMapView => player.Part<WorldMapPart>().HandMoved;
        public Subject<Unit> OnUnlockedPrestige => player.Part<WorldMapPart>().PrestigeUnlocked;

        public bool HasUnlockedWorldMap
        {
            get => player.Values.Get(HAS_UNLOCKED_WORLD_MAP, false);
            set => player.Values.Set(HAS_UNLOCKED_WORLD_MAP, value, value ? player.OnUnlockedMapView : null);
        }

        /// <summary>A hand points at the button of the world map.</summary>
        public bool HasTutorialHandWorldMap
        {
            get => player.Values.Get(HAS_TUTORIAL_HAND_WORLD_MAP, false);
            set => player.Values.Set(HAS_TUTORIAL_HAND_WORLD_MAP, value, player.OnHasHandTutorialMapView);
        }

        /// <summary>Whether worlds can be begun anew. One flag for all of them.</summary>
        public bool IsUnlockedPrestige
        {
            get => player.Values.Get(IS_UNLOCKED_PRESTIGE, false);
            set => player.Values.Set(IS_UNLOCKED_PRESTIGE, value, player.OnUnlockedPrestige);
        }

        public void UnlockWorld(int id)
        {
            if (player.ChangeWorld(id, world => world.HasUnlocked = true)) player.OnUnlockWorld.OnNext(id);
        }

        /// <summary>Puts the world after this one on sale.</summary>
        public void UnlockNextWorld(int id) => player.ChangeWorld(id, world => world.CanUnlockNextWorld = true);

        public void UpdateWorldProgress(int id, int progressPoint) => player.ChangeWorld(id, world => world.CurrentProgressPoint = progressPoint);
        public void UpdateWorldClaimRewardTime(int id, long ticks) => player.ChangeWorld(id, world => world.NextClaimRewardTime = ticks);
        public void SetClaimNewWorldReward(int id, bool hasClaimed) => player.ChangeWorld(id, world => world.HasClaimedNewWorldReward = hasClaimed);
        public void SetHasMaxedAllStages(int id, bool hasMaxed) => player.ChangeWorld(id, world => world.HasMaxedOutAllStages = hasMaxed);
        public void SetHasUnclaimedPrestigeReward(int id, bool waits) => player.ChangeWorld(id, world => world.HasUnclaimedPrestigeReward = waits);

        public void UpdateWorldMilestoneRewardData(int id, int index, bool hasClaimed) =>
            player.ChangeWorld(id, world => world.MilestoneRewards[index] = world.MilestoneRewards[index] with { HasClaimed = hasClaimed });

        [Unused] public Subject<int> OnUnlockWorld => player.Part<WorldMapPart>().WorldUnlocked;
        /// <summary>Only kept. Whether a world's gift still waits is in that world's own record.</summary>
        [Unused]
        public bool HasUnlockWorldReward
        {
            get => player.Values.Get(TRIGGER_UNLOCK_WORLD_REWARD, false);
            set => player.Values.Set(TRIGGER_UNLOCK_WORLD_REWARD, value);
        }
    }
}
