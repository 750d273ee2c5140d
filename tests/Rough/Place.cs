using Engine.Core;
using Engine.Interface;
using Qel.Battle;
using Qel.Beanstalk;
using Qel.Data;
using Qel.DevTools;
using Qel.Ui;
using static Qel.Data.GameDefine;

namespace Tests.Rough;

/// <summary>Where a player can be, with much to buy and to claim. Each test of this folder goes through all of them.</summary>
/// <param name="Way">Commands of the console that lead to its map.</param>
sealed record Place(int Map, string Way)
{
    const string Offers = "resetiap; triggerdailyoffers; triggergoldvault; add_goldvault 9999999; triggertreasuretrail; trigger_monkchestoffer";
    const string Home = "m 1; level 12; close";

    static readonly Dictionary<string, Place> all = new()
    {
        ["first morning"] = new(0, "") { HasTutorials = true },
        ["first island"] = Island(0),
        ["second island"] = Island(1),
        ["third island"] = Island(2),
        ["fourth island"] = Island(3),
        ["fifth island"] = Island(4),
        ["sixth island"] = Island(5),
        ["carnival"] = Fair(CARAVAN_EVENT_MAP_ID),
        ["beach"] = Fair(FIESTA_EVENT_MAP_ID),
        ["new mine"] = new(MINER_EVENT_MAP_ID, $"{Home}; m 2001") { HasTutorials = true },
        ["mine"] = new(MINER_EVENT_MAP_ID, $"{Home}; m 2001; f; miner_unlock_all; minerAddTokenall 0 20; minerpoint 500; quest"),
        ["beanstalk"] = new(1, $"{Home}; f; normalfruit 5000; piggynormalfruit 500") { Enter = Climb, Holds = IsOnTree },
        ["battle"] = new(1, $"{Home}; stages; army 8; islands; close") { Enter = Sail, Holds = game => game.Scope.Find<BattleManager>() != null },
    };

    public static TheoryData<string> Names => [.. all.Keys];

    public bool HasTutorials { get; init; }
    /// <summary>The rest of the way, from its map.</summary>
    public Action<Game> Enter { get; init; } = _ => { };
    Func<Game, bool> Holds { get; init; } = _ => true;

    public static Place Called(string name) => all[name];

    public bool HasPlayer(Game game) => game.Scope.Get<UserData>().CurrentWorld == Map && Holds(game);

    static Place Island(int map) =>
        new(map, $"m {map}; level 11; stages; upgrade 2; orcs; fill; f; ticket 3; cards 20; relicall; worldmap; {Offers}; close; thief; quest; levelup");

    static Place Fair(int map) => new(map, $"{Home}; m {map}; level 6; stages; orcs; fill; f; cards 20; caravanpoint 500; quest");

    static void Climb(Game game)
    {
        var (hand, player) = (new Hand(game), game.Scope.Get<UserData>());
        if (!game.Scope.Get<BeanstalkEventManager>().IsActivated)
        {
            player.SetShownBeanstalk();
            player.ActivateBeanstalkEvent(game.Wall.Utc);
            game.Scope.Get<BeanstalkEventManager>().OnEventActivated.OnNext(true);
        }
        hand.Wait(1);
        hand.CloseAll();
        if (hand.Open<UIView>(HudRank.EventBeanstalk.Id) is PopupBeanstalkShopView) hand.Press(PopupBeanstalkShopView.OpenEventId);
        Assert.True(hand.WaitUntil(() => IsOnTree(game)));
    }

    static bool IsOnTree(Game game) => game.Scope.Get<DataFlow>().ModeAbove != null;

    static void Sail(Game game)
    {
        game.Scope.Get<BattleSelectionManager>().GoToPvE(game.Random.Whole(1, game.Scope.Get<BattleConfig>().Islands.Count + 1));
        Assert.True(new Hand(game).WaitUntil(() => game.Scope.Find<BattleManager>() != null, 20));
    }
}
