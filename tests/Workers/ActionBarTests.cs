/*
 * Plays with a bar of six orc cards inside a whole test world: buying, dragging, merging, rising
 * with the orcs on sale, and the advice given when nothing fits. Many tests raise the player, deal
 * cards with Lay, act by pointer or by a direct call, and then compare Cards, where 0 stands for
 * an empty place. Prices and the highest level a merge may reach depend on the player's level, so
 * that has to be set before the act. The tests of saving dispose the world and open a second one
 * on the same folder.
 */
using System.Numerics;
using Engine.Input;
using Engine.Interface;
using Qel.App;
using Qel.Data;
using Qel.DevTools;
using Qel.Locks;
using Qel.Progression;
using Qel.Ui;
using Qel.Workers;

namespace Tests.Workers;

public sealed class ActionBarTests : IDisposable
{
    readonly TestWorld world = new();

    ActionBar Bar => world.Get<ActionBar>();
    UserData Player => world.UserData;
    /// <summary>The levels of the cards, from left to right.</summary>
    string Cards => string.Concat(Bar.ActionSlots.Select(slot => slot.Level));

    public void Dispose() => world.Dispose();

    /// <summary>
    /// The position of a digit is the slot and the digit is the level, so "102000" puts level 1 in
    /// slot 0 and level 2 in slot 2. Zeros are skipped rather than cleared, so the bar has to be
    /// empty beforehand. Half a second passes with the HUD shown, because later steps aim at the
    /// slots on the screen.
    /// </summary>
    void Lay(string levels)
    {
        foreach (var (slot, level) in levels.Index())
            if (level != '0') Player.AddWorkerItemUI(slot, level - '0');
        world.Get<Layers>().Hud.ShowHUD();
        world.Game.Advance(0.5f);
    }

    /// <summary>
    /// Press, move and release arrive without a frame in between, so the drag has to work from the
    /// events alone. Only then does the game advance and the result settle.
    /// </summary>
    void Drag(Vector2 from, Vector2 to)
    {
        world.Game.Handle(new PointerPressed(from));
        world.Game.Handle(new PointerMoved(to));
        world.Game.Handle(new PointerReleased(to));
        world.Game.Advance(0.1f);
    }

    Vector2 PlaceOf(int slot) => Bar.ActionSlots[slot].Area.Center;
    /// <summary>
    /// Follows the player's current level, so read it after RaisePlayerTo.
    /// </summary>
    float Price => Player.Levels!.GetSpawnPrice(Player.Level);

    /// <summary>
    /// A new orc takes the first empty place: 101000 becomes 111000. One elixir too few or a full
    /// bar changes nothing.
    /// </summary>
    [Theory]
    [InlineData("000000", 0, "100000")]
    [InlineData("000000", -1, "000000")]
    [InlineData("101000", 77, "111000")]
    [InlineData("111111", 77, "111111")]
    public void AnOrcCostsElixirAndNeedsAPlace(string before, float beyondPrice, string after)
    {
        world.RaisePlayerTo(4);
        Lay(before);
        Player.Elixir = Price + beyondPrice;
        int bought = Player.BuyOrcCount;
        Bar.OnSpawnButtonClicked();
        bool isBought = before != after;
        // The player starts with Price + beyondPrice. A purchase leaves beyondPrice and raises the
        // count by one; a refusal must leave the whole sum and the count as they were.
        Assert.Equal((after, beyondPrice + (isBought ? 0 : Price), bought + (isBought ? 1 : 0)), (Cards, Player.Elixir, Player.BuyOrcCount));
    }

    [Fact]
    public void WhenNewOrcsComeStrongerTheOthersCatchUpAndThePlayerIsToldWhy()
    {
        Lay("102000");
        // The popup must be closed before the threshold is reached, or its later text would prove
        // nothing.
        Assert.False(world.Get<NotificationPopup>().IsVisible);
        // Row 1 holds the count from which new orcs come at level 2, since the rows start with
        // level 1. Reaching it lifts the card of level 1 and leaves the one of level 2 alone.
        Player.BuyOrcCount = world.Get<WorkerLevelConfig>().WorkerLevelDatas[1].BuyOrcCount;
        world.Game.Advance(0.1f);
        Assert.Equal("202000", Cards);
        Assert.Contains("level 2", world.Get<NotificationPopup>().All().OfType<Label>().Single().Text);
    }

    /// <summary>Also where the level has changed and the number of orcs has not, as when a beanstalk begins anew.</summary>
    [Fact]
    public void TheButtonSaysHowManyOrcsAreMissingToTheNextLevel()
    {
        Lay("000000");
        var rows = world.Get<WorkerLevelConfig>().WorkerLevelDatas;
        // The number missing stays 6 in all three steps while the level goes 2, 4, 3, so a label
        // renewed only when that number changes would fail here.
        foreach (int next in (int[])[1, 3, 2])
        {
            Player.BuyOrcCount = (int)rows[next].BuyOrcCount - 6;
            world.Game.Advance(0.1f);
            Assert.Contains($"6 to Lv {next + 1}", Bar.SpawnButton.All().OfType<Label>().Select(label => label.Text));
        }
    }

    /// <summary>Whoever knows does not merge them a moment before.</summary>
    [Fact]
    public void WhoeverLiftsOneOfThePairsThatWillSoonRiseByThemselvesHearsIt()
    {
        world.RaisePlayerTo(4);
        Lay("112000");
        int next = (int)world.Get<WorkerLevelConfig>().WorkerLevelDatas[1].BuyOrcCount;
        // The warning depends on nearness and on the card: at 11 missing orcs nothing is said
        // although the button already counts, and at 9 only a card of level 1 brings it, not the
        // single one of level 2.
        Assert.Equal("", HearsOnLifting(slot: 0, left: 11));
        Assert.Contains("11 to Lv 2", Bar.SpawnButton.All().OfType<Label>().Select(label => label.Text));
        Assert.Equal("", HearsOnLifting(slot: 2, left: 9));
        Assert.StartsWith("9 more orcs, and all of level 1 ", HearsOnLifting(slot: 0, left: 9));
        Assert.Equal("", HearsOnLifting(slot: 0, left: 8)); // once is enough

        // Sets the count so that the given number is missing, lifts the card and reads the tip
        // while the card is still held. The card is let go over its own slot, so the row stays the
        // same for the next call, and four seconds pass so that an old tip is not taken for a new
        // one.
        string HearsOnLifting(int slot, int left)
        {
            Player.BuyOrcCount = next - left;
            world.Game.Advance(0.1f);
            world.Game.Handle(new PointerPressed(PlaceOf(slot)));
            world.Game.Handle(new PointerMoved(PlaceOf(slot) - new Vector2(0, 60)));
            world.Game.Advance(0.2f);
            var tips = world.Get<Layers>().Tips;
            string text = tips.IsVisible ? tips.All().OfType<Label>().Single().Text : "";
            world.Game.Handle(new PointerReleased(PlaceOf(slot)));
            world.Game.Advance(4);
            return text;
        }
    }

    /// <summary>
    /// In the second case both room and elixir are lacking, and the full bar is the reason given.
    /// </summary>
    [Theory]
    [InlineData("111111", 77, "Every place is taken.")]
    [InlineData("111111", -2, "Every place is taken.")]
    [InlineData("100000", -2, "You need 2 <sprite name=ic_elixir> more.")]
    public void ThePressThatBuysNobodySaysWhy(string cards, float beyondPrice, string answer)
    {
        world.RaisePlayerTo(4);
        Lay(cards);
        Player.Elixir = Price + beyondPrice;
        world.Game.Advance(0.1f);
        // The button is disabled here, yet a tap on it must still bring an answer.
        Assert.False(Bar.SpawnButton.IsEnabled);
        world.Game.Tap(Bar.SpawnButton.CenterOnScreen);
        var tips = world.Get<Layers>().Tips;
        Assert.StartsWith(answer, new Hand(world.Game).All<Label>(tips).Single().Text);
        world.Game.Advance(0.1f);
        world.Game.Tap(); // so quick that no frame sees it
        world.Game.Advance(1);
        Assert.False(tips.IsVisible);
    }

    /// <summary>
    /// With a player of level 4, two orcs of level 4 cannot merge. Rows of fours therefore leave
    /// only work, a bed or the next stage as a way out, while 123123 holds pairs on the bar itself.
    /// </summary>
    [Theory]
    [InlineData(false, "111112", "Drag an orc to work, or onto another of his level.")]
    [InlineData(false, "444444", "Drag an orc to work.")]
    [InlineData(true, "123123", "Drag an orc onto another of his level.")]
    [InlineData(true, "123123", "Drag an orc onto another of his level.", true)]
    [InlineData(true, "444443", "Drag an orc of level 3 onto another.")]
    [InlineData(true, "444443", "Drag one to bed in the Orc Village.", true)]
    [InlineData(true, "444444", "The next level of the Wheat Field makes room.")]
    [InlineData(true, "444444", "Drag one to bed in the Orc Village.", true)]
    public void AFullBarAdvisesOnlyWhatCanBeDone(bool isWorkTaken, string cards, string advice, bool hasBeds = false)
    {
        Player.IsUnlockedOrder = hasBeds;
        world.RaisePlayerTo(4);
        world.Open(StageType.Wheat);
        Lay(cards);
        // The first orc put to work gets level 4 - 1 = 3 and the others get 4, until SpawnWorker
        // returns null in each area. The map then holds no pair that could merge, but one partner
        // for the 3 in 444443.
        int weaker = 1;
        if (isWorkTaken)
            foreach (var area in world.Get<ResourceAreaManager>().ResourceAreas.Where(area => area.CanBeStaffed))
                while (area.SpawnWorker(level: 4 - weaker) != null) weaker = 0;
        Assert.EndsWith($". {advice}", Bar.HowToMakeRoom());
        // HasRoom tells whether the player can make room now, not whether a slot is empty: it is
        // false only where he has to wait for the next stage level.
        Assert.Equal(!advice.StartsWith("The next level"), Bar.HasRoom);
    }

    [Fact]
    public void AFullBarLeavesThePlayerWhereHeIs()
    {
        world.Game.ScreenPixels = new(1600, 900);
        Player.IsUnlockedOrder = true;
        world.RaisePlayerTo(4);
        Lay("444444");
        // With all work taken by orcs of level 4, and the same on the bar, only the beds are left
        // to advise.
        foreach (var area in world.Get<ResourceAreaManager>().ResourceAreas.Where(area => area.CanBeStaffed))
            while (area.SpawnWorker(4) != null) { }
        var orders = world.Game.Call(() => world.Get<ViewManager>().Show(new SideView("Orders")));
        world.Game.Advance(1);
        var place = world.Get<WorldFrame>().Camera.Target;
        // The button's centre is in units of the reference canvas, while the tap is in pixels, so
        // it has to be scaled for this screen size.
        world.Game.Tap(Bar.SpawnButton.CenterOnScreen * new ReferenceCanvas(world.Game.ScreenPixels).Scale);
        Assert.EndsWith("Orc Village.", new Hand(world.Game).All<Label>(world.Get<Layers>().Tips).Single().Text);
        world.Game.Advance(1);
        // The tip may not close the open orders or move the camera, even though it speaks of
        // another place.
        Assert.Equal((true, place), (orders.IsOpen, world.Get<WorldFrame>().Camera.Target));
    }

    [Fact]
    public void WhereOnlyAMergeOnTheMapMakesRoomTheQuestLeadsToThePair()
    {
        world.RaisePlayerTo(4);
        var field = world.Open(StageType.Wheat).ResourceArea;
        Lay("444444");
        // These two are the only orcs that can still merge. They must be spawned before the loop
        // below takes up the remaining places.
        Worker[] pair = [field.SpawnWorker(3)!, field.SpawnWorker(3)!];
        foreach (var area in world.Get<ResourceAreaManager>().ResourceAreas.Where(area => area.CanBeStaffed))
            while (area.SpawnWorker(4) != null) { }
        // Looks elsewhere first, so that the camera has to travel to pass the check below.
        world.Get<WorldFrame>().Camera.Show(new Vector3(20, 0, 0));
        world.Get<QuestGuide>().PointOutSpawnButton();
        // The order within WhomToMerge does not matter, so it is sorted by place in the field's
        // list before comparing.
        Assert.Equal(pair, Bar.WhomToMerge.OrderBy(orc => field.Workers.IndexOf(orc)));
        var middle = (pair[0].Owner.Position + pair[1].Owner.Position) / 2;
        world.Game.Advance(1.1f);
        Assert.InRange(Vector3.Distance(middle, world.Get<WorldFrame>().Camera.Target), 0, 1);
        // The merge turns two orcs into one and frees a place at work, so the advice changes from
        // merging to working.
        new Hand(world.Game).Merge(pair[0], pair[1]);
        Assert.EndsWith(". Drag an orc to work.", Bar.HowToMakeRoom());
    }

    [Theory]
    [InlineData(1600, 900, 2)]
    [InlineData(800, 1200, 1)]
    public void APairThatWorksFarApartIsShownAsFarAsItFits(int width, int height, int seen)
    {
        world.Game.ScreenPixels = new(width, height);
        world.RaisePlayerTo(4);
        Lay("444444");
        // One orc of level 3 in each of two stages makes the only pair, and its two members stand
        // far apart.
        Worker[] pair = [.. ((StageType[])[StageType.Wheat, StageType.TinOreMining]).Select(stage => world.Open(stage).ResourceArea.SpawnWorker(3)!)];
        foreach (var area in world.Get<ResourceAreaManager>().ResourceAreas.Where(area => area.CanBeStaffed))
            while (area.SpawnWorker(4) != null) { }
        world.Get<QuestGuide>().PointOutSpawnButton();
        world.Game.Advance(1.1f);
        var free = world.Get<Layers>().Hud.BetweenButtons;
        // An orc counts as seen only if its projected position lies in the area the HUD leaves
        // free between its buttons. The wide screen has room for both, the tall one for one.
        Assert.Equal(seen, pair.Count(orc => free.Contains(world.Get<WorldFrame>().Camera.Project(orc.Owner.Position))));
    }

    [Theory]
    [InlineData("an equal card", "330000", 5, 0, 1, "040000")]
    [InlineData("an equal card, ahead of the player", "330000", 3, 0, 1, "330000")]
    [InlineData("another card", "320000", 5, 0, 1, "320000")]
    [InlineData("its own place", "330000", 5, 0, 0, "330000")]
    [InlineData("an empty place", "320000", 5, 0, 4, "020030")]
    public void CardsCanBeMovedAndMerged(string onto, string before, int playerLevel, int from, int to, string after)
    {
        world.RaisePlayerTo(playerLevel);
        Lay(before);
        int merges = 0;
        world.Game.Broker.Subscribe<MsgOnMergeWorker>(_ => merges++);
        long xp = Player.Xp;
        Drag(PlaceOf(from), PlaceOf(to));
        Assert.Equal(after, Cards);
        // The name of the case decides the expectation: only the exact text "an equal card" counts
        // as a merge, which brings one message and 2 xp. A move to an empty place brings neither.
        Assert.Equal(onto == "an equal card" ? (1, xp + 2) : (0, xp), (merges, Player.Xp));
    }

    [Theory]
    [InlineData("an equal card, ahead of the player", 1, "Orcs reach level 4 only after you do.")]
    [InlineData("another card", 2, "Only two of the same level become one.")]
    [InlineData("its own place", 0, null)]
    [InlineData("an equal card, during a lesson", 1, "Not here, for now.", true)]
    public void ACardThatWasDroppedInVainSaysWhy(string onto, int to, string? answer, bool isHeldBack = false)
    {
        // In the lesson the player is level 4 and could make a 4 out of two threes, so only the
        // block can be the reason for the refusal.
        world.RaisePlayerTo(isHeldBack ? 4 : 3);
        world.Get<TutorialManager>().IsMergingOrcOnActionBarBlocked = isHeldBack;
        Lay("332000");
        // Lands 20 units beside the centre, which must still count as that slot. Over the card's
        // own place this is no failed merge, and nothing is said.
        Drag(PlaceOf(0), PlaceOf(to) + new Vector2(20, 0));
        // The case name stands on both sides only so that a failure shows which case it was.
        Assert.Equal((onto, answer), (onto, new Hand(world.Game).All<Label>(world.Get<Layers>().Tips).SingleOrDefault()?.Text));
    }

    [Theory]
    [InlineData("orchard", "000000", "2", 1)]
    [InlineData("full field", "200000", "", 0)]
    [InlineData("equal orc", "000000", "", 1)]
    [InlineData("grass", "200000", "", 0)]
    public void ACardIsUsedUpWhereItIsWanted(string where, string after, string inOrchard, int goals)
    {
        world.RaisePlayerTo(4);
        var field = world.Open(StageType.Wheat).ResourceArea;
        var orchard = world.Open(StageType.Apple).ResourceArea;
        // Fills the field with orcs of level 2 until there is no place left. This comes before the
        // count is stored, so that only the dragged card can change it.
        while (field.SpawnWorker(2, field.Owner.Position + new Vector3(0, 0, 4)) != null) { }
        int stored = Player.OrcCount, reached = 0;
        world.Game.Broker.Subscribe<PlayerDid>(did => reached += did.Key is QuestKey.DragXOrcToStageY or QuestKey.MergeXOrcToLevelY ? 1 : 0);
        Lay("200000");
        var camera = world.Get<WorldFrame>().Camera;
        camera.IsLed = () => true;
        camera.Show(new Vector3(0, 0, -6));
        camera.Show(30f);
        world.Game.Advance(0.1f);
        // The target is projected only after the camera has been set and a frame has passed,
        // because its place on the screen depends on the view.
        Drag(PlaceOf(0), camera.Project(where switch
        {
            "orchard" => orchard.Owner.Position + Vector3.One,
            "full field" => field.Owner.Position + new Vector3(-4, 0, 0),
            "equal orc" => field.Workers[0].Owner.Position + Vector3.UnitY,
            _ => new(3, 0, -4),
        }));
        Assert.Equal((after, inOrchard, goals), (Cards, string.Concat(orchard.Workers.Select(worker => worker.Level)), reached));
        Assert.Equal(where == "equal orc" ? 3 : 2, field.Workers[0].Level);
        // Only the orchard gains an orc. A card merged into an orc on the map raises that one to
        // level 3 and adds nobody.
        Assert.Equal(stored + orchard.WorkerCount, Player.OrcCount);
    }

    [Fact]
    public void OneOrcInTwentyIsALevelStronger()
    {
        world.RaisePlayerTo(5);
        int lucky = 0;
        for (int i = 0; i < 40; i++)
        {
            Player.Elixir = 1000;
            // Keeps the orcs on sale at level 1, so that Level - 1 is 1 for a lucky orc and 0 for
            // any other. Slot 0 is emptied after each round, so the next orc lands there again.
            Player.BuyOrcCount = 0;
            Bar.OnSpawnButtonClicked();
            lucky += Bar.ActionSlots[0].Level - 1;
            Player.RemoveWorkerItemUI(0);
        }
        // Exactly 2 in 40 are expected, so the luck has to be repeatable from run to run.
        Assert.Equal(2, lucky);
    }

    [Fact]
    public void NobodyStaysBehindWhatIsSold()
    {
        var field = world.Open(StageType.Wheat).ResourceArea;
        var orc = field.SpawnWorker(1)!;
        Lay("105000");
        // One short of level 2, so the purchase itself crosses the threshold. The bought orc comes
        // as a 2 in slot 1, and the card of level 1, the orc in the field and his saved record
        // rise with it; the 5 stays.
        Player.BuyOrcCount = (int)world.Get<WorkerLevelConfig>().WorkerLevelDatas[1].BuyOrcCount - 1;
        Player.Elixir = 1000;
        Assert.Equal("105000", Cards);
        Bar.OnSpawnButtonClicked();
        Assert.Equal(("225000", 2, 2), (Cards, orc.Level, Player.MapData.AreaDatas["Wheat"].WorkerDatas[0].Level));
    }

    /// <summary>New orcs come at level 4 since an update, also to a player of level 3.</summary>
    [Fact]
    public void NobodyStaysBehindWhatIsSoldSinceAnUpdate()
    {
        const int level = 4;
        var field = world.Open(StageType.Wheat).ResourceArea;
        foreach (int orc in (int[])[1, 6]) field.SpawnWorker(orc);
        world.RaisePlayerTo(level - 1);
        Lay("105000");
        // Written straight into the map data and saved without a frame in between, so the old low
        // levels are stored beside the new high count and loading has to reconcile them.
        Player.MapData.BuyOrcCount = (int)world.Get<WorkerLevelConfig>().WorkerLevelDatas[level - 1].BuyOrcCount;
        Player.SaveMapData();
        // The first world has to let go of the folder before the second opens it. Dispose runs
        // again after the test, so it must bear a second call.
        world.Dispose();
        using var again = new TestWorld(world.Folder);
        Assert.Equal([level, 6], again.Open(StageType.Wheat).ResourceArea.Workers.Select(orc => orc.Level));
        Assert.Equal([level, 0, 5, 0, 0, 0], again.Get<ActionBar>().ActionSlots.Select(slot => slot.Level));
        Assert.Equal(level, again.UserData.MapData.AreaDatas["Wheat"].WorkerDatas[0].Level);
    }

    [Fact]
    public void CardsAreBackInTheirPlacesAndNoneIsLostWithItsPlace()
    {
        Lay("020400");
        // The bar has no slot 17. On loading, this card must move to the first empty place, so
        // 020400 comes back as 320400, still with three saved entries.
        Player.AddWorkerItemUI(17, 3);
        world.Game.Advance(1.1f);
        world.Dispose();
        using var again = new TestWorld(world.Folder);
        Assert.Equal("320400", string.Concat(again.Get<ActionBar>().ActionSlots.Select(slot => slot.Level)));
        Assert.Equal(3, again.UserData.MapData.WorkerItemUIs.Count);
    }
}
