using Qel.Battle;
using Qel.Data;
using static Qel.Data.WarriorType;

namespace Tests.Battle;

/// <summary>The chart says what army an island takes, and warns of a weaker one. Both must be true.</summary>
public class IslandTests
{
    public static TheoryData<int> Levels => [.. new Tables().Read<BattleConfig>().Islands.Keys];

    [Theory]
    [MemberData(nameof(Levels))]
    public void TheArmyThatItTakesWinsTwoStarsAndAThirdLessNone(int level)
    {
        var island = new Tables().Read<BattleConfig>().Islands[level];
        Assert.InRange(Stars(level, (island.ArmySize, Swordsman, island.ArmyLevel)), 2, 3);
        Assert.Equal(0, Stars(level, (island.ArmySize * 2 / 3, Swordsman, island.ArmyLevel)));
    }

    [Theory]
    [InlineData(10, 11, 10, 5, 4)]
    [InlineData(16, 12, 10, 8, 5)]
    public void TheHardestGiveAMixedArmyTwoStars(int island, int level, int swordsmen, int knights, int archers) =>
        Assert.InRange(Stars(island, (swordsmen, Swordsman, level), (knights, Knight, level), (archers, Archer, level), (1, Catapult, level)), 2, 3);

    static int Stars(int level, params (int, WarriorType, int)[] army)
    {
        using var campaign = new Campaign(army);
        campaign.SailTo(level);
        return campaign.FightToTheEnd().FinalRating;
    }
}
