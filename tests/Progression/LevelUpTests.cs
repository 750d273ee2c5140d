/*
 * Checks that the player is told of a new level or a stronger orc once, and paid once for each
 * level. Tests that span several visits open one TestWorld after another on the same folder:
 * disposing one and opening the next stands for leaving and coming back, so what was claimed or
 * seen has to travel in that folder. Greets and Presents advance the game's clock and report
 * whether the popup has come up. A popup they find is still open when they return, and closing it
 * with HideAllView is part of what the tests do.
 */
using Engine.Interface;
using Qel.Data;
using Qel.Progression;
using Qel.Ui;
using Qel.Workers;
using Tests.Miner;

namespace Tests.Progression;

public sealed class LevelUpTests
{
    /// <summary>Also when the player leaves before he takes the first of them, and sees another world meanwhile.</summary>
    [Fact]
    public void EachLevelIsPaidOnceAndInItsOwnWorld()
    {
        string folder = TestFolder.Create();
        double gold;
        using (var world = new TestWorld(folder, hasGreetings: true))
        {
            // Gold is noted before the levels rise, and the sums below are measured from it. This
            // visit ends without a popup, so levels 2, 3 and 4 are still owed.
            gold = world.UserData.Gold;
            for (int level = 2; level <= 4; level++) world.UserData.Level = level;
        }
        using (var world = new TestWorld(folder, name: "Map_World_02", hasGreetings: true))
        {
            // CurrentWorld goes to 1 before the player rises there, and back to 0 before this
            // world closes, so that the third visit finds him in the first world again.
            world.UserData.CurrentWorld = 1;
            world.RaisePlayerTo(3);
            // The tuple is built from left to right, so gold is read after the seconds in which
            // the popup could have come. The unchanged sum shows that the levels owed in the first
            // world are not paid here.
            Assert.Equal((false, gold), (Celebrates(world), world.UserData.Gold));
            world.UserData.CurrentWorld = 0;
        }
        using (var world = new TestWorld(folder, hasGreetings: true))
        {
            var levels = world.Get<UserLevelConfig>();
            Assert.True(Celebrates(world));
            // Level 5 is reached with the popup already open. Closing that popup pays for 2 to 4,
            // and 5 waits for a popup of its own.
            world.UserData.Level = 5; // while he looks at the others
            world.Get<ViewManager>().HideAllView();
            Assert.Equal(gold + levels.GetGoldReward(2) + levels.GetGoldReward(3) + levels.GetGoldReward(4), world.UserData.Gold);
            Assert.True(Celebrates(world));
            world.Get<ViewManager>().HideAllView();
            // Range(2, 4) gives four numbers from 2 on, so 2, 3, 4 and 5: over both popups each
            // reward is paid once.
            Assert.Equal(gold + Enumerable.Range(2, 4).Sum(levels.GetGoldReward), world.UserData.Gold);
        }
        using (var world = new TestWorld(folder, hasGreetings: true)) Assert.False(Celebrates(world));
    }

    /// <summary>
    /// Raised to 3 in a mine, the player gets no popup within eight seconds, and
    /// UnclaimedLevels.First is 0, so nothing has been put aside for later either.
    /// </summary>
    [Fact]
    public void LevelsOfTheMineInterruptNobody()
    {
        using var mine = new MineWorld();
        mine.Do(() => mine.Player.Level = 3);
        Assert.False(Celebrates(mine.World));
        Assert.Equal(0, mine.Player.Part<UnclaimedLevels>().First);
    }

    /// <summary>Who leaves right after he has made a stronger orc than ever meets him when he makes the next one.</summary>
    [Fact]
    public void ANewOrcIsNewUntilThePlayerHasSeenHim()
    {
        string folder = TestFolder.Create();
        // After 0.1 seconds the popup has not opened yet, so this visit must not mark the orc as
        // seen. The second visit waits a whole second and sees it, and the third asks for the same
        // level 2 in vain.
        using (var world = new TestWorld(folder)) Assert.False(Presents(world, 0.1f));
        using (var world = new TestWorld(folder)) Assert.True(Presents(world, 1));
        using (var world = new TestWorld(folder)) Assert.False(Presents(world, 1));

        static bool Presents(TestWorld world, float seconds)
        {
            world.Get<ViewManager>().ShowPopupUnlockWorker(2);
            world.Game.Advance(seconds);
            return world.Get<ViewManager>().IsOpen<PopupUnlockWorkerView>();
        }
    }

    /// <summary>
    /// An open popup holds back that of the orc, here for 60 seconds. The request has to be kept
    /// meanwhile, since the message is not published again after Close.
    /// </summary>
    [Fact]
    public void ANewOrcWaitsUntilThePlayerHasTimeForHim()
    {
        using var world = new TestWorld();
        var views = world.Get<ViewManager>();
        var reading = views.Show(new PopupView("Something to read"));
        world.Game.Broker.Publish(new MsgOnMergeWorker(2));
        world.Game.Advance(60);
        reading.Close();
        world.Game.Advance(2);
        Assert.True(views.IsOpen<PopupUnlockWorkerView>());
    }

    /// <summary>Whoever merges quickly makes a better one before the window of the first has come, or behind it, and whoever leaves has not seen it.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheBestOrcIsPresentedAndNoneBelowHimAfterwards(bool leaves)
    {
        using var world = new TestWorld();
        Merge(to: 2, seconds: 1.3f);
        Merge(to: 3, seconds: leaves ? 0 : 3);
        // Entering the world again drops the window that was due, but the orc of level 3 still
        // stands in his slot. The merge to 2 must therefore present 3, the best there is.
        if (leaves)
        {
            world.Enter(TestWorld.Name);
            Merge(to: 2, seconds: 3);
        }
        Assert.Equal((true, 3), Presented());
        // The popup of 3 is still open, so 4 has to wait and HighestWorkerLevel stays at 3. It
        // follows what has been shown, not what has been merged.
        Merge(to: 4, seconds: 3);
        Assert.Equal((true, 3), Presented());
        world.Get<ViewManager>().HideAllView();
        world.Game.Advance(3);
        Assert.Equal((true, 4), Presented());
        world.Get<ViewManager>().HideAllView();
        Merge(to: 2, seconds: 3);
        Assert.Equal((false, 4), Presented());

        (bool, int) Presented() => (world.Get<ViewManager>().IsOpen<PopupUnlockWorkerView>(), world.UserData.HighestWorkerLevel);

        // The level doubles as the slot, so orcs of different levels do not take each other's
        // place. The orc is added before the message goes out, so that a listener finds him there.
        void Merge(int to, float seconds)
        {
            world.UserData.AddWorkerItemUI(to, to);
            world.Game.Broker.Publish(new MsgOnMergeWorker(to));
            world.Game.Advance(seconds);
        }
    }

    /// <param name="grown">The level at which new orcs come by now, and to which all others have grown by themselves.</param>
    [Theory]
    [InlineData(3, 1, 1, true)]
    [InlineData(3, 3, 1, false)]
    [InlineData(3, 2, 3, false)]
    [InlineData(1, 0, 1, false)]
    public void WhoLeftBeforeTheWindowOfANewOrcFindsItOnceWhenHeComesBack(int best, int presented, int grown, bool isNew)
    {
        string folder = TestFolder.Create();
        using (var world = new TestWorld(folder))
        {
            // The array starts at 0, so level grown stands at grown - 1. An orc no better than
            // those who come by now is no news: best 3 with grown 3 stays silent although 2 was
            // the highest presented.
            world.UserData.BuyOrcCount = (int)world.Get<WorkerLevelConfig>().WorkerLevelDatas[grown - 1].BuyOrcCount;
            world.UserData.AddWorkerItemUI(0, best);
            world.UserData.HighestWorkerLevel = presented;
        }
        Assert.Equal((isNew, isNew ? best : presented), Return());
        Assert.False(Return().IsPresented);

        (bool IsPresented, int Highest) Return()
        {
            using var world = new TestWorld(folder, hasGreetings: true);
            return (Greets<PopupUnlockWorkerView>(world), world.UserData.HighestWorkerLevel);
        }
    }

    static bool Celebrates(TestWorld world) => Greets<PopupLevelUpView>(world);

    /// <summary>
    /// Looks once a second for eight seconds of game time and closes whatever else is open, since
    /// one popup holds back the next. On success it returns before HideAllView, so the caller has
    /// the popup still open.
    /// </summary>
    static bool Greets<TPopup>(TestWorld world) where TPopup : UIView
    {
        var views = world.Get<ViewManager>();
        for (int second = 0; second < 8; second++)
        {
            world.Game.Advance(1);
            if (views.IsOpen<TPopup>()) return true;
            views.HideAllView(); // what others have to say
        }
        return false;
    }
}
