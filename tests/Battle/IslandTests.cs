using Qel.Battle;
using Qel.Data;
using static Qel.Data.WarriorType;

namespace Tests.Battle;

/// <summary>The chart says what army an island takes, and warns of a weaker one. Both must be true.</summary>
public class IslandTests
{
    public static TheoryData<int> Levels => [.. Enumerable.Range(1, 10)];

    [Theory]
    [MemberData(nameof(Levels))]
    public void TheArmyThatItTakesWinsTwoStarsAndAThirdLessNone(int level)
    {
        var island = new Tables().Read<BattleConfig>().Islands[level];
        Assert.InRange(Stars(level, (island.ArmySize, Swordsman, island.ArmyLevel)), 2, 3);
        Assert.Equal(0, Stars(level, (island.ArmySize * 2 / 3, Swordsman, island.ArmyLevel)));
    }

    [Fact]
    public void TheLastGivesAMixedArmyTwoStars() =>
        Assert.InRange(Stars(10, (10, Swordsman, 11), (5, Knight, 11), (4, Archer, 11), (1, Catapult, 11)), 2, 3);

    static int Stars(int level, params (int, WarriorType, int)[] army)
    {
        using var campaign = new Campaign(army);
        campaign.SailTo(level);
        return campaign.FightToTheEnd().FinalRating;
    }
}
