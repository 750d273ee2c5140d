using Importer.Reading;

namespace Importer.Rules;

/// <summary>The list of worlds, and what one gets for a new or finished one.</summary>
sealed class WorldRules(SheetTables tables) : RuleSet(tables)
{
    const int OrcsInGift = 20, OrcsInPrestige = 10, FirstElixir = 10;

    readonly WorldConfig worlds = tables.Read<WorldConfig>();

    public void Check()
    {
        var mains = Each(worlds.Collection).Where(world => world.Row.MapType == MapType.Normal);
        ExpectNoFall(mains, row => new { row.MaxGoldIncome, row.MaxElixirIncome, row.NewWorldGoldReward, row.NewWorldElixirReward });
        long price = -1;
        foreach (var (row, at) in Each(worlds.Collection))
        {
            var type = row.Id < WorldConfig.EVENT_MAP_ID ? MapType.Normal : row.Id < WorldConfig.MINER_MAP_ID ? MapType.Event : MapType.Miner;
            at.Expect(row.MapType, row.MapType == type, "Normal below 1000, Event below 2000, then Miner, like the Id");
            at.Expect(row.MaxProgressPoint, row.MaxProgressPoint > 0, "more than 0");
            at.Expect(row.PrestigeCompletionCondition, row.PrestigeCompletionCondition <= 1, "1 at most, since it is a share");
            CheckMilestones(row.Rewards);
            if (row.MapType != MapType.Normal) continue;
            at.Expect(row.UnlockPrice, row.UnlockPrice > price && row.UnlockPrice < StageMap.MostGold,
                $"more than the world before, and below {StageMap.MostGold:N0}");
            price = row.UnlockPrice;
            var map = new StageMap(Tables, row.SceneName);
            float most = worlds.StageFactor * map.Graph.Nodes.Keys.Sum(map.LevelsOf) + worlds.WorkerFactor * map.Places;
            at.Expect(row.MaxProgressPoint, row.MaxProgressPoint <= most, $"{most} at most, for all levels of its places with the best orcs");
            long orc = OrcPrice(row.Id);
            at.Expect(row.NewWorldElixirReward, row.Id == 0 || row.NewWorldElixirReward >= OrcsInGift * orc,
                $"{OrcsInGift * orc} or more, for {OrcsInGift} orcs");
        }
        foreach (var (row, at) in Each(Read<UserLevelConfig>(worlds.GetSceneName(0)).Datas).Take(2))
            at.Expect(row.WorkerPrice, row.WorkerPrice <= FirstElixir, $"{FirstElixir} at most, the elixir of a new player");
        var start = Read<UserDataConfig>();
        SettingsOf(start).Expect(start.OfflineRewardInterval, start.OfflineRewardInterval > 0, "more than 0");
        CheckPrestige();
        CheckBeginnings();
    }

    /// <summary>What begins at some level or in some world is named after it, as UnlockLevel and MinWorld. Beyond the last it would never begin.</summary>
    void CheckBeginnings()
    {
        int levels = Tables.Worlds.Max(world => Read<UserLevelConfig>(world.SceneName).MaxLevel);
        foreach (var (config, field) in Tables.Origins.Settings)
        {
            if (config.GetType().GetProperty(field)!.GetValue(config) is not int number) continue;
            bool isLevel = field.EndsWith("Level"), isWorld = field.EndsWith("World") || field.EndsWith("Map") || field.EndsWith("MapId");
            SettingsOf(config).Expect(number, !isLevel || number <= levels, $"{levels} at most, the last level of players", field);
            SettingsOf(config).Expect(number, !isWorld || number <= worlds.TotalWorld, $"{worlds.TotalWorld} at most, the number of worlds", field);
        }
    }

    long OrcPrice(int world) => Read<UserLevelConfig>(worlds.GetSceneName(world)).Datas[0].WorkerPrice;

    void CheckMilestones(WorldMilestoneRewardConfigData[] milestones)
    {
        ExpectRising(milestones, row => row.TargetPercentage);
        ExpectSome(Each(milestones), row => new { row.RewardAmount });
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
            CheckStars(world);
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
        {
            CheckStars(world);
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

    /// <summary>With each star all becomes more: what is paid, what is earned, and what the elders must know.</summary>
    void CheckStars(WorldPrestigeConfig world)
    {
        ExpectNumbered(world.PrestigeLevels, row => row.PrestigeLevel);
        ExpectSome(Each(world.PrestigeLevels), row => row with { TokenLevelIncrease = 1 });
        ExpectNoFall(Each(world.PrestigeLevels), row => row);
    }
}
