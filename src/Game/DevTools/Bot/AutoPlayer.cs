using Qel.Composition;
using Qel.Locks;
using Qel.Orders;
using Qel.Production;
using Qel.Shop;
using Qel.Workers;

namespace Qel.DevTools;

/// <summary>
/// Plays by itself, as fast as the machine can, and notes when it got how far. It presses what a player presses, so it serves to tune
/// the balance, to test long runs, and to find dead buttons. What it does is in the <see cref="HabitList"/>; what fails goes to the game's log.
/// </summary>
sealed class AutoPlayer
{
    // As quick as somebody who looks at other things, too, and at first has to find out what is what.
    const float FirstRound = 12, UsualPause = 4, FirstPause = 10, FirstMinutes = 180;
    /// <summary>A popup or a tour may get in the way of a habit, but not in so many turns in a row.</summary>
    const int MostMisses = 5;
    readonly Dictionary<string, double> milestones = [];
    readonly Dictionary<string, double> lastTurns = [];
    readonly Dictionary<string, int> misses = [];
    Habit[] habits = [];
    Scope? map;
    readonly float framesPerSecond;
    double nextRound = FirstRound, clockShift;

    public AutoPlayer(Game game, float framesPerSecond = Game.FramesPerSecond)
    {
        this.framesPerSecond = framesPerSecond;
        TakeOver(game);
    }

    public Hand Hand { get; private set; } = null!;
    /// <summary>Makes its habits for a map. A test may want fewer.</summary>
    public Func<Habit[]> Habits { get; init; } = HabitList.Create;
    /// <summary>Whether it buys what the store offers. Then it is rich.</summary>
    public bool Pays
    {
        get;
        init
        {
            field = value;
            if (value) Game.Scope.Get<PocketMoney>().Add(1_000_000);
        }
    }
    /// <summary>Told of each milestone with its time in seconds.</summary>
    public Action<string, double>? Reached { get; init; }
    /// <summary>Told whenever it has let the game go on, for whoever looks over its shoulder.</summary>
    public Action? Waited { get; init; }

    /// <summary>Seconds that it has played, in all games.</summary>
    public double Now => Game.RunningClock.Now + clockShift;
    /// <summary>Whether these are its first minutes, in which it pauses like somebody who still reads the texts.</summary>
    public bool IsNew => Now < FirstMinutes;
    public IReadOnlyDictionary<string, double> Milestones => milestones;
    public int OrdersServed { get; private set; }
    public Logbook Logbook { get; } = new();

    Game Game => Hand.Game;
    bool IsLed => Game.Scope.Get<TutorialManager>().IsActive;
    bool IsLoading => !Game.Scope.Get<LoadingScreen>().IsLoadingFinished;

    /// <summary>Goes on in a game that was started anew, with its clock and its milestones.</summary>
    public void TakeOver(Game game)
    {
        clockShift = (Hand == null ? 0 : Now) - game.RunningClock.Now;
        Hand = new(game) { FramesPerSecond = framesPerSecond, Waited = Pass };
        game.Broker.Subscribe<MsgOnMergeWorker>(_ => Note("first merge"));
        game.Broker.Subscribe<MsgUnlockStage>(message => Note($"{message.StageType}"));
        game.Broker.Subscribe<ClaimOrderMessage>(_ => Note("first order paid"));
        game.Broker.Subscribe<OrderUpdatedMessage>(message => OrdersServed += message.State == OrderState.Completed ? 1 : 0);
        game.Scope.Get<TutorialManager>().OnEndFlow.Subscribe(flow => Note($"tutorial {flow}"));
        Logbook.Follow(game);
    }

    /// <summary>Says that something has happened, such as "first boat". Only the first time counts.</summary>
    public void Note(string milestone)
    {
        if (milestones.TryAdd(milestone, Now)) Reached?.Invoke(milestone, Now);
    }

    /// <summary>Plays at least so long, or until a milestone is reached: a round that has begun is finished.</summary>
    public void Play(double seconds, string? until = null)
    {
        for (double end = Now + seconds; Now < end && (until == null || !milestones.ContainsKey(until));)
        {
            Hand.Wait(0.5f);
            if (IsLoading) continue;
            if (IsLed) FollowTutorial();
            else if (Now >= nextRound) PlayRound();
        }
    }

    void Pass(float seconds)
    {
        Logbook.Pass(Game, seconds);
        Waited?.Invoke();
    }

    void FollowTutorial()
    {
        if (map != Game.Scope) Settle(Game.Scope);
        Try(nameof(FollowTutorial), () => Hand.FollowTutorial(Answer));
    }

    void PlayRound()
    {
        nextRound = Now + (IsNew ? FirstPause : UsualPause);
        if (map != Game.Scope) Settle(Game.Scope);
        foreach (var habit in habits)
        {
            string name = habit.GetType().Name;
            if (lastTurns.TryGetValue(name, out double last) && Now < last + habit.Period) continue;
            if (!IsFreeToAct()) return;
            if (Urgent is { } urgent) Try(urgent.GetType().Name, urgent.Act);
            else if (Try(name, habit.Act)) lastTurns[name] = Now;
        }
        IsFreeToAct(); // nothing stays open during the pause
    }

    bool IsFreeToAct() => !IsLed && Try(nameof(ClearScreen), ClearScreen) && !IsLed && !HasLeftMap && Hand.Front == null;
    Habit? Urgent => HasLeftMap ? null : Array.Find(habits, habit => habit.IsUrgent);
    bool HasLeftMap => IsLoading || map != Game.Scope;

    void Settle(Scope scope)
    {
        map = scope;
        habits = Array.FindAll(Habits(), scope.CanFill);
        foreach (var habit in habits)
        {
            habit.Bot = this;
            scope.Fill(habit);
        }
    }

    /// <summary>False if something was in the way, and it is to be tried again in the next round.</summary>
    bool Try(string name, Action deed)
    {
        try
        {
            deed();
            misses.Remove(name);
        }
        catch (Exception problem) when (problem is OutOfReachException or DeadPressException)
        {
            if (name == nameof(FollowTutorial) ? Game.Scope.Get<BlockLayer>().IsBlockedUIInteraction : IsLed) return false; // a tutorial has cut in
            if (Urgent is { } urgent && urgent.GetType().Name != name) return false;
            misses[name] = misses.GetValueOrDefault(name) + 1;
            if (problem is OutOfReachException && misses[name] < MostMisses) return false;
            Game.Log.Report($"The bot, {name}", problem);
        }
        return true;
    }

    /// <summary>Gets back to the world. A habit that does several things calls it in between, as popups may have come.</summary>
    public void ClearScreen()
    {
        if (!HasLeftMap) Hand.CloseAll(Answer);
    }

    /// <summary>Whether one of its habits has dealt with a view.</summary>
    public bool Answer(UIView view) => Array.Exists(habits, habit => habit.Answer(view));
}
