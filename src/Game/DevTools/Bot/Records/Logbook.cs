using Qel.App;
using Qel.Beanstalk;
using Qel.Data;
using Qel.Orders;
using Qel.Production;
using Qel.Progression;
using Qel.Workers;

namespace Qel.DevTools;

/// <summary>Keeps the figures by which the main worlds are balanced, and reports what must never happen in them.</summary>
sealed class Logbook
{
    const float BetweenLooks = 1;
    /// <summary>Seconds of play in a world without an order being paid.</summary>
    const float LongestLull = 900;
    readonly SortedDictionary<int, WorldLog> worlds = [];
    Inspection? inspection;
    float sinceLook, sinceOrder;

    public IEnumerable<WorldLog> Worlds => worlds.Values;
    /// <summary>Products for which there was no pile.</summary>
    public int Lost { get; private set; }
    /// <summary>Battles that were fought again for their pay.</summary>
    public int Replays { get; set; }
    /// <summary>What orders of a main world have paid lately, a minute. Null until it has been played for some minutes.</summary>
    public double? OrderPay(int world) => worlds.GetValueOrDefault(world)?.Orders is { IsKnown: true } orders ? orders.PerMinute : null;
    /// <summary>Since it follows the present game.</summary>
    public DayLog Day { get; private set; } = new();
    /// <summary>Told after each look at a world.</summary>
    public Action<WorldLog>? Looked { get; set; }

    public void Follow(Game game)
    {
        var player = game.Scope.Get<UserData>();
        Day = new();
        player.Ledger.StageNoted.Subscribe(_ => Day.NoteStep());
        player.Ledger.LevelChanged.Subscribe(_ => Day.NoteStep());
        game.Broker.Subscribe<StageUpgraded>(_ => Day.NoteUpgrade());
        game.Broker.Subscribe<ProductsBooked>(booked => worlds.GetValueOrDefault(player.CurrentWorld)?.Products.Book(booked));
        game.Broker.Subscribe<ProductWasLost>(lost => Lost += lost.Count);
        game.Broker.Subscribe<OrderUpdatedMessage>(message =>
        {
            if (message.State != OrderState.Completed) return;
            sinceOrder = 0;
            if (!worlds.TryGetValue(player.CurrentWorld, out var world)) return;
            float pay = game.Scope.Get<OrderManager>().PayFor(message.Order);
            world.Orders.Add(pay);
            Day.NotePay(message.Order.Currency, pay);
        });
        game.Broker.Subscribe<QuestWasPassedOver>(quest => Report(game, $"The quest {quest.Row.QuestKey} was passed over"));
    }

    /// <summary>Time at an event, in a battle or on the beanstalk does not count, nor that in a world that was finished or rebuilt.</summary>
    public void Pass(Game game, float seconds)
    {
        Day.Pass(seconds);
        if ((sinceLook += seconds) < BetweenLooks) return;
        if (IsInMainWorld(game.Scope)) Look(game, sinceLook);
        sinceLook = 0;
    }

    static bool IsInMainWorld(Scope scope) =>
        scope.Get<ITravel>().IsLoadingFinished
        && scope.Find<StageManager>()?.FindAnyStage(StageType.Order) != null
        && scope.Get<UserData>().CurrentMapType == MapType.Normal
        && scope.Find<EventBeanstalkMainView>() is not { IsOpen: true };

    void Look(Game game, float seconds)
    {
        var archipelago = game.Scope.Get<Archipelago>();
        var here = archipelago.Here;
        if (!worlds.TryGetValue(here.Id, out var log)) worlds[here.Id] = log = new(here.Id);
        log.Orders.Pass(seconds);
        Day.Count(game.Scope.Get<UserData>(), seconds);
        Inspect(game, log, here.Stars, seconds);
        if (log.IsFinished || here.Stars > 0) return;
        log.Add(seconds, game.Scope.Get<ResourceAreaManager>().ResourceAreas);
        if (game.Scope.Get<ResourceAreaManager>().GetResourceAreaByType(StageType.Order) is OrderArea well)
            log.Add(seconds, well.DeliveryPoints, game.Scope.Get<OrderManager>());
        NoteProgress(game.Scope, log, seconds);
        log.IsFinished = archipelago.All.ElementAtOrDefault(here.Id + 1) is { } next
            ? next.IsOwned || archipelago.CanBuy(next)
            : game.Scope.Get<StageManager>().HasUnlockedAllStage;
        Looked?.Invoke(log);
    }

    static void NoteProgress(Scope world, WorldLog log, float seconds)
    {
        var player = world.Get<UserData>();
        var quest = world.Get<QuestManager>().CurrentQuest;
        int growth = player.Level + player.Quests.CurrentStep + world.Get<StageManager>().UnlockedStages.Sum(stage => stage.CurrentLevel);
        if (quest is { IsReached: false }) log.Add(seconds, $"{player.Quests.CurrentStep + 1}, {NameOf(quest)}", growth);
        else log.Add(seconds, quest: null, growth + 1);

        string NameOf(Goal goal) => goal.Title(world.Get<QuestTextConfig>().Texts[goal.Row.QuestKey]);
    }

    void Inspect(Game game, WorldLog log, int stars, float seconds)
    {
        sinceOrder += seconds;
        if (inspection?.World != game.Scope) inspection = new(game.Scope, game.Clock);
        string? fault = sinceOrder > LongestLull ? $"No order was paid for {LongestLull / 60} minutes" : inspection.FindFault();
        if (fault != null) Report(game, fault);
        if (log.Products.FindFault(game.Scope.Get<GoodsUnderWay>(), game.Scope.Get<UserData>(), stars) is { } imbalance) Report(game, imbalance);
    }

    static void Report(Game game, string fault)
    {
        var player = game.Scope.Get<UserData>();
        game.Log.Report($"The bot in world {player.CurrentWorld}, at level {player.Level}", new InvalidOperationException(fault));
    }
}
