using Qel.App;
using Qel.Composition;
using Qel.Data;
using Qel.Orders;
using Qel.Production;
using Qel.Workers;

namespace Qel.DevTools;

/// <summary>
/// Plays by itself, as fast as the machine can, and notes when it got how far. It does only what a player can do. So the balance is tuned, a
/// long run is tested, and a player who is stuck is found.
/// </summary>
sealed class AutoPlayer
{
    // As quick as somebody who looks at other things, too, and at first has to find out what is what.
    const float FirstMove = 12, UsualPause = 4, FirstPause = 10, FirstMinutes = 180;
    readonly Game game;
    readonly Dictionary<string, double> milestones = [];
    readonly Serving serving = new();
    double now, nextMove = FirstMove;

    public AutoPlayer(Game game)
    {
        this.game = game;
        Hear<MsgOnMergeWorker>(_ => Note("first merge"));
        Hear<MsgUnlockStage>(message => Note($"{message.StageType}"));
        Hear<OrderUpdatedMessage>(message => { if (message.State == OrderState.Completed) Note("first order paid", isServed: true); });
        Hear<ProductWasLost>(_ => Lost++);
    }

    /// <summary>Gives the elders' cards that stages ask for. Chests will do so one day.</summary>
    public bool HasCards { get; init; } = true;
    /// <summary>Told of each milestone with its time in seconds.</summary>
    public Action<string, double>? Reached { get; init; }
    public IReadOnlyDictionary<string, double> Milestones => milestones;
    public int OrdersServed { get; private set; }
    /// <summary>Products for which no pile had room.</summary>
    public int Lost { get; private set; }

    void Hear<T>(Action<T> handler) => game.Broker.Subscribe(handler);

    void Note(string milestone, bool isServed = false)
    {
        if (isServed) OrdersServed++;
        if (milestones.TryAdd(milestone, now)) Reached?.Invoke(milestone, now);
    }

    public void Play(double seconds)
    {
        for (double end = now + seconds; now < end; now++)
        {
            game.Advance(1);
            if (now < nextMove || !game.Scope.Get<LoadingScreen>().IsLoadingFinished) continue;
            nextMove = now + (now < FirstMinutes ? FirstPause : UsualPause);
            Move();
        }
    }

    void Move()
    {
        var world = game.Scope;
        var player = world.Get<UserData>();
        Note($"level {player.Level}");
        Unpack(player, world.Get<WorldConfig>().GetWorldConfigData(player.CurrentWorld));
        world.Get<ViewManager>().HideAllView();
        serving.Move(world, now, isNew: now < FirstMinutes);
        var staffing = new Staffing(game, world);
        var spending = new Spending(world, HasCards);
        staffing.Move();
        spending.Move(mostOrcs: now < FirstMinutes ? 1 : 3);
        new Questing(world, staffing, spending).Move();
        if (player.Gold >= world.Get<WorldConfig>().GetUnlockPrice(player.CurrentWorld + 1) && world.Get<StageManager>().HasUnlockedAllStage) Note("next world");
    }

    /// <summary>What waits for everybody who sets foot on a new world.</summary>
    static void Unpack(UserData player, WorldConfigData config)
    {
        if (player.GetWorldData(player.CurrentWorld) is not { HasClaimedNewWorldReward: false } world) return;
        world.HasClaimedNewWorldReward = true;
        player.ChangeResource(CurrencyType.Gold, config.NewWorldGoldReward, "WelcomeMap");
        player.ChangeResource(CurrencyType.Elixir, config.NewWorldElixirReward, "WelcomeMap");
    }
}
