using System.Collections.Concurrent;
using Engine.Core;
using Engine.Interface;
using Qel.App;
using Qel.Composition;
using Qel.Data;
using Qel.DevTools;
using Qel.Events;
using Qel.Locks;
using Qel.Shop;
using Qel.Ui;
using Tests.Online;

namespace Tests.Rough;

/// <summary>A run of the whole game with its server, in which all that is logged or left unsaved is a fault.</summary>
sealed class Visit : IDisposable
{
    public static readonly DateTime Today = new(2026, 3, 10, 9, 0, 0, DateTimeKind.Utc);

    public Visit(string folder, DateTime utc, int seed = 1, bool hasTutorials = false)
    {
        Folder = folder;
        Game = QelGame.Create(folder, seed, utc: utc);
        Game.Log.Write = Log.Enqueue;
        Game.ScreenPixels = seed % 2 == 0 ? new(1600, 900) : new(720, 1280);
        if (hasTutorials) Game.WithTutorials();
        new FlakyServer().Connect(Game);
        Hand = new(Game) { FramesPerSecond = Child.FramesPerSecond };
        Player = Get<UserData>();
    }

    public string Folder { get; }
    public Game Game { get; }
    public Hand Hand { get; }
    public UserData Player { get; }
    public ConcurrentQueue<string> Log { get; } = [];

    /// <summary>A new player is led to a place.</summary>
    public static Visit To(Place place, int seed = 1)
    {
        var visit = new Visit(TestFolder.Create(), Today, seed).Boot();
        visit.Obey(place.Way);
        if (place.HasTutorials) visit.Game.WithTutorials();
        if (place is { HasTutorials: true, Map: not 0 }) visit.GoTo(place.Map);
        place.Enter(visit.Game);
        return visit;
    }

    public T Get<T>() where T : class => Game.Scope.Get<T>();

    /// <summary>Runs commands of the console, without the buttons that the game has for developers.</summary>
    public void Obey(string commands)
    {
        var console = new DevConsole(CommandList.All) { Echo = NoteRefusal };
        var desk = Game.Add(console);
        console.Enter(commands);
        Assert.True(Hand.WaitUntil(() => !console.IsBusy, 600), $"{commands} does not end.");
        desk.Destroy();
    }

    /// <summary>Into the last island, as after every start.</summary>
    Visit Boot()
    {
        Player.AgreeToPolicy();
        Player.IsFinishStoryMode = true;
        Get<LoadingScreen>().BootScene();
        Arrive();
        return this;
    }

    /// <summary>From the start of the program back to a place, as far as it is still there.</summary>
    public void ReturnTo(Place place)
    {
        ReturnTo(place.Map);
        if (Player.CurrentWorld == place.Map) place.Enter(Game);
    }

    public void ReturnTo(int map)
    {
        Boot().Settle();
        if (!CanGoTo(map)) return;
        GoTo(map);
        Settle();
    }

    /// <summary>Whether there is a way from here, as a player would find it.</summary>
    bool CanGoTo(int map) => map != Player.CurrentWorld && (map < WorldConfig.EVENT_MAP_ID
        ? Player.GetWorldData(map) is { HasUnlocked: true }
        : Get<EventServerManager>().Running?.MapId == map);

    public void GoTo(int map)
    {
        Get<ITravel>().LoadWorldScene(map);
        Arrive();
    }

    void Arrive() => Assert.True(Hand.WaitUntil(() => Get<ITravel>().IsLoadingFinished, 30), $"Loading does not end. {string.Join('\n', Log)}");

    /// <summary>Closes what is open and what comes by itself, and takes what that gives. It throws if that takes longer than two lessons in a row.</summary>
    public void Settle()
    {
        for (int quiet = 0, looks = 0; quiet < 3; looks++)
        {
            Assert.True(looks < 250, $"{Hand.Front?.GetType().Name} keeps coming.");
            Arrive();
            bool isLed = Get<BlockLayer>().IsBlockedUIInteraction;
            quiet = isLed || Popup != null ? 0 : quiet + 1;
            if (isLed) Hand.FollowTutorial();
            else if (Popup is FakeRewardedAds ad) Hand.SitOut(ad);
            else if (Popup is { } view) TryToClose(view);
            Hand.Wait(quiet == 0 ? 0.3f : 1.2f);
        }
    }

    /// <summary>Not what has taken the world's place, like the beanstalk.</summary>
    UIView? Popup => Hand.Front is { Parent.Parent: not HUDView } view ? view : null;

    void TryToClose(UIView view)
    {
        try { Hand.Close(view); }
        catch (OutOfReachException) { } // something else has come in between
    }

    /// <summary>The files as a kill would leave them, just after a save.</summary>
    public string FilesNow() => TestFolder.CopyNow(Game, Folder);

    void NoteRefusal(string answer)
    {
        if (answer.StartsWith(DevConsole.Refusal)) Log.Enqueue(answer);
    }

    public void Dispose() => Game.Dispose();
}
