/*
 * Makes new habit objects at each call, so what a habit keeps in its own fields, such as the time
 * of the next beanstalk visit, starts over with a new list. The position in the array is the
 * priority. BuildingStages thus comes before UpgradingStages, and SailingToBattle before
 * FightingAgain, so a new island is tried before an old one is repeated.
 */
namespace Qel.DevTools;

static class HabitList
{
    /// <summary>All that the bot does, the most urgent first: who comes earlier in a round gets the money.</summary>
    public static Habit[] Create() =>
    [
        new WatchingAds(),
        new CatchingThieves(),
        new ClimbingBeanstalk(),
        new TravellingOn(),
        new CollectingRent(),
        new CollectingPay(),
        new TrainingWarriors(),
        new AnsweringOrders(),
        new Trading(),
        new PlacingCards(),
        new SharingOneOrc(),
        new SharingOrcs(),
        new BuyingOrcs(),
        new BuildingStages(),
        new OpeningChests(),
        new WelcomingElders(),
        new PromotingElders(),
        new Worshipping(),
        new UpgradingStages(),
        new ClaimingQuests(),
        new KeepingCalendar(),
        new FollowingQuests(),
        new TakingSupplies(),
        new TakingOffers(),
        new KeepingProfile(),
        new NotingProgress(),
        new ForgingWeapons(),
        new CallingTheWitch(),
        new Feasting(),
        new Dealing(),
        new Mining(),
        new VisitingEvents(),
        new SailingToBattle(),
        new FightingAgain(),
        new Fighting(),
    ];
}
