using Qel.Data;
using Qel.DevTools;
using Qel.Production;

namespace Play;

/// <summary>What is printed while the game plays itself.</summary>
/// <param name="traces">Also tells how each stage has fared, whenever a level is over, and each long wait.</param>
sealed class AutoReport(bool traces)
{
    /// <summary>Seconds after which a wait is worth a line of its own.</summary>
    const float LongWait = 600;
    (int World, int Level) traced;
    Dictionary<StageType, OrcTime> before = [];
    CustomerTime customersBefore;

    public static void Milestone(string milestone, double seconds) => Console.WriteLine($"{Clock(seconds),8}  {milestone}");

    public static void Sum(string time, AutoPlayer player)
    {
        var state = player.Hand.Game.Scope.Get<UserData>();
        Console.WriteLine($"after {time}: world {state.CurrentWorld}, {state.GetWorldData(state.CurrentWorld)?.CurrentProgressPoint} points, "
            + $"level {state.Level}, {player.OrdersServed} orders served, {state.BuyOrcCount} orcs bought, "
            + $"{state.Gold:0} gold, {state.Elixir:0} elixir, {player.Logbook.Lost} products without a place, "
            + $"{player.Logbook.Replays} battles fought again");
        var day = player.Logbook.Day;
        Console.WriteLine($"  {day.Steps} levels and places, {day.Upgrades} upgrades, longest wait {day.LongestWait / 60:0} minutes, {state.WorldData.Sum(world => world.PrestigeLevel)} stars, "
            + $"the purse holds {day.HoursOfGold:0.0} hours of orders in gold, {day.HoursOfElixir:0.0} in elixir");
        // Apart from the rest, which is the same whenever a seed is played again.
        Console.Error.WriteLine($"{GC.GetTotalMemory(forceFullCollection: true) >> 20} MB in use of {Environment.WorkingSet >> 20}");
    }

    public void World(WorldLog world)
    {
        Console.WriteLine($"world {world.Id}: {(world.IsFinished ? "finished" : "not finished")} after {Clock(world.Seconds)}, "
            + $"at full piles {100 * world.Total.FullShare:0} %, without goods {100 * world.Total.LackShare:0} %");
        Waits(world.Quests, wait => $"for quest {wait.What}");
        Waits(world.Lulls, _ => "without a quest done, a level, a place or an upgrade");
    }

    /// <summary>The longest, and before it all long ones if it traces.</summary>
    void Waits(IReadOnlyList<Stretch> waits, Func<Stretch, string> describe)
    {
        if (traces)
            foreach (var wait in waits.Where(wait => wait.Seconds > LongWait)) Print("", wait);
        if (waits.Count > 0) Print("longest: ", waits.MaxBy(wait => wait.Seconds));

        void Print(string rank, Stretch wait) =>
            Console.WriteLine($"  {rank}{wait.Seconds / 60:0} minutes until {Clock(wait.End)} {describe(wait)}");
    }

    /// <summary>Where the products of a world came from, and where they went.</summary>
    public static void Products(WorldLog world)
    {
        foreach (string product in world.Products.Lines) Console.WriteLine($"  {product}");
    }

    public void Follow(AutoPlayer player) => player.Logbook.Looked = world =>
    {
        if (traces) Trace(world, player);
        if (world.IsFinished) World(world);
    };

    void Trace(WorldLog world, AutoPlayer player)
    {
        var scope = player.Hand.Game.Scope;
        var state = scope.Get<UserData>();
        if (traced == (world.Id, state.Level) && !world.IsFinished) return;
        if (traced.World != world.Id) (before, customersBefore) = ([], default);
        traced = (world.Id, state.Level);
        var stages = world.Stages.Select(stage => Describe(scope.Get<StageManager>().FindAnyStage(stage.Key)!, stage.Value));
        Console.WriteLine($"  world {world.Id}, {Clock(world.Seconds)}: level {state.Level}, {state.Xp} experience, {state.Gold:0} gold, "
            + $"elixir for {state.Elixir / scope.Get<UserLevelConfig>().GetSpawnPrice(state.Level):0} orcs, "
            + $"{player.OrdersServed} orders, {world.Orders.PerMinute:0} a minute; {Describe(world.Customers - customersBefore)}; "
            + $"level (* waits for cards), % full, % without goods: {string.Join(", ", stages)}");
        (before, customersBefore) = (new(world.Stages), world.Customers);
    }

    static string Describe(CustomerTime places) =>
        $"places {100 * places.EmptyShare:0} % empty, {100 * places.LackShare:0} % without goods, {100 * places.CarrierShare:0} % at carriers";

    string Describe(Stage stage, OrcTime total)
    {
        var time = total - before.GetValueOrDefault(stage.StageType);
        string cards = stage.HasNextLevel && stage.ElderCards < stage.RequireToken ? "*" : "";
        return $"{stage.StageType} {stage.CurrentLevel}{cards} {100 * time.FullShare:0} {100 * time.LackShare:0}";
    }

    static string Clock(double seconds) => $"{(int)seconds / 3600}:{(int)seconds / 60 % 60:00}:{(int)seconds % 60:00}";
}
