/*
 * Lets an AutoPlayer with only three habits, forging, training and calling the witch, play 300
 * seconds from a stocked and restarted world, and then counts what is left.
 */
using Qel.Data;
using Qel.DevTools;
using Qel.Ui;

namespace Tests.Features;

public sealed class ArmyBotTests
{
    [Fact]
    public void TheMouseAloneForgesSpearsFillsTheBarracksAndCallsTheWitch()
    {
        using var clan = new Armourers();
        clan.World.Staff(StageType.MilitaryHouse, level: 6);
        clan.World.Staff(StageType.Wheat, level: 1);
        clan.Lodge(5, 5, 5, 5);
        clan.Give(ResourceType.Flour, 20);
        clan.Give(ResourceType.String, 5);
        clan.Restart();
        clan.World.Get<HUDView>().ShowHUD();
        var bot = new AutoPlayer(clan.World.Game) { Habits = () => [new ForgingWeapons(), new TrainingWarriors(), new CallingTheWitch()] };
        bot.Play(300);
        Assert.Contains("first boost", bot.Milestones.Keys);
        Assert.Equal((4, 0), (clan.Garrison.ArmyCount, clan.Garrison.WorkerCount));
        // Four spears use 16 of 20 flour and 4 of 5 twine, and four warriors take all the spears.
        // A busy count of 0 shows that nothing stays reserved.
        foreach (var (type, left) in new[] { (ResourceType.Flour, 4), (ResourceType.String, 1), (ResourceType.Spear, 0) })
            Assert.Equal((left, 0f), (clan.PilesOf(type).TotalProductCount, clan.PilesOf(type).BusyProductCount));
    }
}
