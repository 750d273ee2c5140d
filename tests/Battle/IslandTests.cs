using Qel.Battle;
using Qel.Data;
using static Qel.Data.WarriorType;

namespace Tests.Battle;

/// <summary>The islands against the armies that they are made for.</summary>
public class IslandTests
{
    public static TheoryData<int> Levels => [.. Enumerable.Range(1, 10)];

    [Theory]
    [MemberData(nameof(Levels))]
    public void ItsPlainArmyWinsTwoStarsOrOneOnTheLast(int level)
    {
        var island = new Tables().Read<BattleConfig>().Islands[level];
        Assert.InRange(Stars(level, (island.ArmySize, Swordsman, island.ArmyLevel)), level == 10 ? 1 : 2, 3);
    }

    [Fact]
    public void TheLastGivesAMixedArmyItsSecondStar() =>
        Assert.InRange(Stars(10, (10, Swordsman, 10), (6, Knight, 10), (7, Archer, 10), (1, Catapult, 10)), 2, 3);

    static int Stars(int level, params (int, WarriorType, int)[] army)
    {
        using var campaign = new Campaign(army);
        campaign.SailTo(level);
        return campaign.FightToTheEnd().FinalRating;
    }
}
