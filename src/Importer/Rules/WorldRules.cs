using Importer.Reading;

namespace Importer.Rules;

/// <summary>The list of worlds, and what one gets for a new or finished one.</summary>
sealed class WorldRules(SheetTables tables) : RuleSet(tables)
{
    const int OrcsInGift = 20, OrcsInPrestige = 10, FirstElixir = 10;

    readonly WorldConfig worlds = tables.Read<WorldConfig>();

    public void Check()
    {
        long price = -1;
        foreach (var (row, at) in Each(worlds.Collection))
        {
            var type = row.Id < WorldConfig.EVENT_MAP_ID ? MapType.Normal : row.Id < WorldConfig.MINER_MAP_ID ? MapType.Event : MapType.Miner;
            at.Expect(row.MapType, row.MapType == type, "Normal below 1000, Event below 2000, then Miner, like the Id");
            at.Expect(row.MaxProgressPoint, row.MaxProgressPoint > 0, "more than 0");
            CheckMilestones(row.Rewards);
            if (row.MapType != MapType.Normal) continue;
            at.Expect(row.UnlockPrice, row.UnlockPrice > price && row.UnlockPrice < StageMap.MostGold,
                $"more than the world before, and below {StageMap.MostGold:N0}");
            price = row.UnlockPrice;
            long orc = OrcPrice(row.Id);
            at.Expect(row.NewWorldElixirReward, row.Id == 0 || row.NewWorldElixirReward >= OrcsInGift * orc,
                $"{OrcsInGift * orc} or more, for {OrcsInGift} orcs");
        }
        foreach (var (row, at) in Each(Read<UserLevelConfig>(worlds.GetSceneName(0)).Datas).Take(2))
            at.Expect(row.WorkerPrice, row.WorkerPrice <= FirstElixir, $"{FirstElixir} at most, the elixir of a new player");
        CheckPrestige();
    }

    long OrcPrice(int world) => Read<UserLevelConfig>(worlds.GetSceneName(world)).Datas[0].WorkerPrice;

    void CheckMilestones(WorldMilestoneRewardConfigData[] milestones)
    {
        ExpectRising(milestones, row => row.TargetPercentage);
        foreach (var (row, at) in Each(milestones))
        {
            at.Expect(row.TargetPercentage, row.TargetPercentage is > 0 and <= 1, "above 0 and up to 1");
            at.Expect(row.RewardType, row.RewardType is not (WorldMilestoneRewardType.eGold or WorldMilestoneRewardType.eElixir),
                "something else, since worlds pay no money of events");
        }
    }

    void CheckPrestige()
    {
        var prestige = Read<PrestigeConfig>();
        SettingsOf(prestige).Expect(prestige.UnlockMap, prestige.UnlockMap >= 1, "1 or more: nobody begins anew in the first world");
        foreach (var (world, at) in Each(prestige.Collection))
        {
            bool isThere = worlds.GetWorldConfigData(world.WorldId).SceneName != null;
            at.Expect(world.WorldId, isThere, "the Id of a world");
            ExpectNumbered(world.PrestigeLevels, row => row.PrestigeLevel);
            float before = 1;
            foreach (var (row, level) in Each(world.PrestigeLevels))
            {
                float orcs = isThere ? OrcsInPrestige * OrcPrice(world.WorldId) * row.ElixirSpendMultiplier : 0;
                level.Expect(row.ElixirReward, row.ElixirReward >= orcs, $"{orcs} or more, for {OrcsInPrestige} orcs");
                level.Expect(row.TokenLevelIncrease, row.TokenLevelIncrease <= row.PrestigeLevel, $"{row.PrestigeLevel} at most");
                level.Expect(row.GoldEarnMultiplier, row.GoldEarnMultiplier > before, $"more than {before}, or nobody would want the star");
                before = row.GoldEarnMultiplier;
            }
        }
        foreach (var (world, _) in Each(prestige.Early))
            foreach (var (row, level) in Each(world.PrestigeLevels))
            {
                var later = prestige.GetPrestigeLevelConfig(world.WorldId, row.PrestigeLevel);
                bool isKept = later.GoldEarnMultiplier >= row.GoldEarnMultiplier
                    && later.ElixirEarnMultiplier >= row.ElixirEarnMultiplier
                    && later.EmergencySupplyMultiplier >= row.EmergencySupplyMultiplier;
                level.Expect(row.GoldEarnMultiplier, isKept, "a star that earns as much or more in Prestige, or whoever has it would lose by the next one");
            }
    }
}
