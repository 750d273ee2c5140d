using Engine.Core;
using Qel.Beanstalk;
using Qel.Data;
using Qel.DevTools;
using Qel.Ui;
using Qel.Workers;

namespace Tests.Beanstalk;

/// <summary>The first world with a run of the beanstalk that has just begun.</summary>
sealed class BeanstalkWorld : IDisposable
{
    public BeanstalkWorld()
    {
        World = new();
        Player.SetShownBeanstalk();
        Player.HasReportedBeanstalkOpen = true;
        Player.Elixir = 1_000;
        Player.ActivateBeanstalkEvent(Game.Wall.Utc);
        Events.OnEventActivated.OnNext(true);
        World.Get<HUDView>().ShowHUD();
        Game.Advance(1);
    }

    public TestWorld World { get; private set; }
    public Game Game => World.Game;
    public UserData Player => World.UserData;
    public Hand Hand => new(Game);
    public BeanstalkEventManager Events => World.Get<BeanstalkEventManager>();
    public BeanstalkTree Tree => World.Get<BeanstalkTree>();
    public BeanHarvest Harvest => World.Get<BeanHarvest>();
    public EventBeanstalkMainView View => World.Get<EventBeanstalkMainView>();
    public ActionSlot[] Slots => World.Get<EventBeanstalkActionBar>().ActionSlots;

    public Branch this[int floor, int side] => Tree.FindBranchWithFloor(floor, side)!;

    /// <summary>Closes the game, and starts it again so much later.</summary>
    public void ComeBackAfter(double seconds, bool hasGreetings = false)
    {
        var back = Game.Wall.Utc.AddSeconds(seconds);
        string folder = World.Folder;
        World.Dispose();
        World = new(folder, hasGreetings: hasGreetings, utc: back);
    }

    /// <summary>Lets an orc do all the work of a branch, and takes him off again.</summary>
    public Branch Clear(int floor, int side)
    {
        var branch = this[floor, side];
        Assert.True(branch.IsOpen, $"Branch {side} of floor {floor} is {branch.Status}.");
        Tree.SetWorker(branch, 1);
        branch.Complete();
        Game.Advance(0.05f);
        Tree.SetWorker(branch, 0);
        return branch;
    }

    /// <summary>Goes there by the buttons, and closes the offers that greet the player.</summary>
    public void OpenTree()
    {
        Hand.Open<PopupBeanstalkShopView>(HudRank.EventBeanstalk.Id);
        Hand.Press(PopupBeanstalkShopView.OpenEventId, until: () => View.IsOpen && !View.IsPlayingEventIntro);
        Game.Advance(0.5f);
        for (int closed = 0; Hand.Front != View; closed++)
        {
            Assert.True(closed < 30, $"{Hand.Front?.GetType().Name} keeps coming.");
            Hand.Close(Hand.Front!);
            Game.Advance(0.5f);
        }
    }

    public void Dispose() => World.Dispose();
}
