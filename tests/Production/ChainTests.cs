/*
 * Checks the production chain against a simulated game: what its steps take, make and wait for,
 * how their graph is laid out, and what the chain view and the place infos show. Each test builds
 * and disposes its own TestWorld, so no progress, staff or stock passes from one to the next.
 * Where facts depend on play, a test first changes the world, then advances the game, and only
 * then reads the result.
 */
using Engine.Input;
using Engine.Interface;
using Qel.Data;
using Qel.DevTools;
using Qel.Production;

namespace Tests.Production;

public sealed class ChainTests
{
    [Fact]
    public void TheChainTellsWhatIsMissingAndHowFastThingsGo()
    {
        using var world = new TestWorld();
        var chain = world.Get<ProductionChain>();
        // Throws if two steps of this world share a stage.
        var steps = chain.StepsOf(0).ToDictionary(step => step.Stage);
        Assert.Equal([ResourceType.Flour, ResourceType.Syrup], steps[StageType.Pancake].Inputs);
        Assert.Equal(("Level 2", false), (Look(StageType.Flour).WaitsFor, Look(StageType.Flour).IsOpen));
        world.UserData.UnlockStage(StageType.Order);
        // Level 5 is past the "Level 2" that held flour back, so the same step now names its
        // price, while pancakes wait for another place.
        world.UserData.MapData.Level = 5;
        Assert.Equal("<sprite name=ic_coin> 250", Look(StageType.Flour).WaitsFor);
        Assert.Equal("After Grumbling Mill", Look(StageType.Pancake).WaitsFor);

        world.Staff(StageType.Wheat, level: 1);
        world.Staff(StageType.Flour, level: 1);
        world.Game.Advance(1);
        var wheat = Look(StageType.Wheat);
        var flour = Look(StageType.Flour);
        Assert.True(wheat.Made > 0 && flour.Made > 0);
        // Wheat is used up by the flour step, so its use must match what that step makes, to three
        // decimals.
        Assert.Equal(flour.Made, wheat.Used, precision: 3); // two go in, two come out
        // The same step gives facts under world 0 but null under world 1, so the null-forgiving
        // Look below only suits index 0.
        Assert.Null(chain.Look(1, steps[StageType.Wheat]));

        ChainFacts Look(StageType stage) => chain.Look(0, steps[stage])!;
    }

    /// <summary>On the third island, two stages both take flour and butter, which cannot be drawn without a crossing.</summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(1, 0)]
    [InlineData(2, 1)]
    [InlineData(3, 0)]
    [InlineData(4, 0)]
    [InlineData(5, 0)]
    public void TheLinesOfAChainHardlyCross(int island, int mostCrossings)
    {
        using var world = new TestWorld();
        // The number is an upper limit: island 2 may have no crossing or one, the others none.
        Assert.InRange(new ChainLayout(world.Get<ProductionChain>().StepsOf(island)).Crossings, 0, mostCrossings);
    }

    [Fact]
    public void AtAnEventItShowsTheIslandThatWaits()
    {
        using var world = new TestWorld();
        world.UserData.HasUnlockedProductionChain = true;
        world.Enter("Map_World_Fiesta");
        world.Game.Advance(3);
        var hand = new Hand(world.Game);
        hand.CloseAll();
        hand.Press("ProductionChainButton", until: () => hand.All<ProductionChainView>().Any());
        Assert.Contains(hand.All<ProductionChainView>().Single().All().OfType<Label>(), label => label.Text == "Crumb Cove");
    }

    [Fact]
    public void PlacesTellOfThemselvesWhileThePlayerMovesTheMap()
    {
        using var world = new TestWorld();
        world.Game.Advance(5);
        // Searches hidden infos too, since this one is not visible yet, and throws unless exactly
        // one carries the label.
        var field = world.Game.Screen.Root.All().OfType<QuickInfo>().Single(info => info.All().OfType<Label>().Any(label => label.Text == "Wheat Field"));
        Assert.False(field.IsVisible);
        world.Game.Handle(new PointerPressed(new(500, 1000)));
        // The pointer stays down after moving 60 to the right, so the drag lasts until the release
        // further down.
        world.Game.Handle(new PointerMoved(new(560, 1000)));
        world.PileOf(StageType.Wheat).ChangeCount(17);
        world.Staff(StageType.Wheat, level: 1);
        world.Game.Advance(0.5f);
        Assert.Equal((true, 1), (field.IsVisible, field.Opacity));
        var told = field.All().OfType<Label>().Select(label => label.Text).ToList();
        Assert.Contains("17", told);
        Assert.Contains("<color=#454545>2</color>/2", told);
        world.Game.Handle(new PointerReleased(new(560, 1000)));
        world.Game.Advance(0.5f);
        Assert.False(field.IsVisible);
    }

    [Fact]
    public void EveryWorldHasAChainInWhichAllThatIsNeededIsMadeBefore()
    {
        using var world = new TestWorld();
        var chain = world.Get<ProductionChain>();
        for (int number = 0; number < chain.Worlds.Length; number++)
        {
            // Grows in step order, and a product is added only after its step's inputs are
            // checked. A step listed before its supplier, or feeding on its own product, therefore
            // fails.
            var made = new HashSet<ResourceType>();
            foreach (var step in chain.StepsOf(number))
            {
                Assert.All(step.Inputs, input => Assert.Contains(input, made));
                made.Add(step.Product);
            }
            // Passes if the graph can be built without an exception.
            _ = new ProductionChainGraphUI(chain.StepsOf(number), _ => { });
        }
    }

    [Fact]
    public void NobodyIsSentForWhatIsOnTheHouse()
    {
        using var world = new TestWorld(name: "Map_World_04");
        world.Staff(StageType.Cappuccino, level: 1);
        world.Game.Advance(30);
        world.RaiseTo(StageType.Cappuccino, level: 5); // its machine takes one more of each
        var counter = world.Open(StageType.Cappuccino);
        // Shows that sugar really is short, so its absence from the lacking inputs below cannot
        // come from a full machine.
        Assert.True(((ResourceAreaUseMachine)counter.ResourceArea).Lacks(ResourceType.Sugar));
        var inputs = world.Get<ProductionChain>().FactsOf(counter).Inputs;
        Assert.Equal([ResourceType.CocoaPowder, ResourceType.Milk], inputs.Where(input => input.IsLacking).Select(input => input.Type));
    }
}
