using Engine.Core;
using Qel.Composition;
using Qel.Data;
using Qel.DevTools;
using Qel.Events;
using Qel.Progression;
using Tests.Online;

namespace Tests.Events;

/// <summary>Somebody who has come far enough for events, with a server and a calendar that can be turned.</summary>
sealed class EventPlayer : IDisposable
{
    public const string Home = "Map_World_02";

    /// <param name="first">His first event. Without one it is left to chance.</param>
    public EventPlayer(EventServerType? first = null)
    {
        World = new(name: Home, hasGreetings: true, utc: new(2026, 3, 2, 9, 0, 0, DateTimeKind.Utc));
        Server.Connect(Game);
        Data.SetClaimNewWorldReward(Data.CurrentWorld, true); // long ago
        World.Get<MarketFestManager>().IsUnlockedMarketFest = Data.MapData.MarketFestData.IsUnlocked = true;
        var others = Rotation.Kinds.FindAll(kind => first != null && kind.Type != first);
        Rotation.Kinds.RemoveAll(others.Contains);
        World.RaisePlayerTo(10);
        Game.Advance(1.5f);
        Rotation.Kinds.AddRange(others);
    }

    public FlakyServer Server { get; } = new();
    public TestWorld World { get; private set; }
    public Game Game => World.Game;
    public UserData Data => Game.Scope.Get<UserData>();
    public Hand Hand => new(Game);
    public EventServerManager Rotation => Game.Scope.Get<EventServerManager>();

    public void Enter(TimedEvent kind)
    {
        World.Enter(Game.Scope.Get<WorldConfig>().GetSceneName(kind.MapId));
        Settle();
    }

    /// <summary>Lives on until he is in a caravan event of the server's.</summary>
    public void AwaitScheduledRun()
    {
        for (int day = 0; !Data.HasPassedBasicEvent || Rotation.Running is not CaravanEvent; day++)
        {
            Assert.True(day < 60, "It never comes.");
            Skip(TimeSpan.FromHours(20));
            Settle();
            LetClockHold();
            Hand.CloseAll();
        }
    }

    /// <summary>An event that the player has not begun makes way for the next one only then.</summary>
    public void LetClockHold() => Game.Advance(22);

    /// <summary>Lets journeys end, and popups come.</summary>
    public void Settle()
    {
        Game.Advance(1.5f);
        QelGame.Arrive(Game);
        Game.Advance(5);
    }

    public void Skip(TimeSpan time) => Game.Wall.Set(Game.Wall.Utc + time);

    public void Restart(TimeSpan away = default)
    {
        var now = Game.Wall.Utc;
        var folder = World.Folder;
        World.Dispose();
        World = new(folder, name: Home, hasGreetings: true, utc: now + away);
        Server.Connect(Game);
        Settle();
    }

    public void Dispose() => World.Dispose();
}
