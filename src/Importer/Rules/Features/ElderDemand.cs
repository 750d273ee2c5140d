using Importer.Reading;
using Qel.Events;
using Qel.Features;
using Qel.Miner;

namespace Importer.Rules;

/// <summary>How far each elder is ever asked to come: by his place, by weapons, and by places on islands that are built anew for a star.</summary>
sealed class ElderDemand : RuleSet
{
    readonly Dictionary<StageType, int> highest = [];

    public ElderDemand(SheetTables tables) : base(tables)
    {
        foreach (var world in tables.Worlds.Where(world => world.MapType != MapType.Miner)) Note(world);
        var carnival = Read<CaravanRateConfig>();
        foreach (var hall in new[] { carnival, carnival.FiestaRateConfig! })
            foreach (var row in hall.Levels) Note(StageType.Caravan, row.RequiredTokenLevel);
    }

    void Note(WorldConfigData world)
    {
        int more = Read<PrestigeConfig>().MostTokenLevelIncrease(world.Id);
        foreach (var (stage, data) in Read<ProductionStageConfig>(world.SceneName).Dict)
            Note(stage, data.MaxElderLevel > 0 ? data.MaxElderLevel + more : 0);
        foreach (var weapon in Read<MilitaryHouseConfig>(world.SceneName).Codex.Values)
            foreach (var wanted in weapon.OrcManagerRequirements.SelectMany(elders => elders)) Note(wanted.StageType, wanted.Level);
    }

    void Note(StageType stage, int level) => highest[stage] = Math.Max(level, highest.GetValueOrDefault(stage));

    /// <summary>Nobody pays cards for a level that nothing asks for, and no place waits for one that there is not.</summary>
    public void Check(ElderConfigData elder, Place at)
    {
        if (elder.TargetMapType == MapType.Miner) CheckMiner(elder, at);
        else
        {
            int wanted = highest.GetValueOrDefault(elder.StageType);
            at.Expect(elder, elder.MaxLevel >= wanted, $"followed by {wanted} levels, since so many are asked for");
            foreach (var (level, line) in Each(elder.Stats))
                line.Expect(level.Level, level.Level <= wanted, $"{wanted} at most: nothing asks for more of {elder.Name}");
        }
    }

    /// <summary>
    /// Expects as many cards for an elder of the mine as his station takes. An elder of an area joins when it opens, as if his first ones were spent.
    /// </summary>
    void CheckMiner(ElderConfigData elder, Place at)
    {
        int spent = elder.StageType < StageType.EventMinerElevator ? elder.GetRequiredCardToUpgrade(1) : 0;
        int wanted = spent + Read<MinerConfig>().GetTotalRequiredToken(elder.StageType);
        at.Expect(elder, elder.GetTotalCardRequired() == wanted, $"followed by levels that take {wanted} cards in all, as his station does");
    }
}
