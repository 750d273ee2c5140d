using Qel.App;
using Qel.Data;
using Qel.Locks;

namespace Qel.Tutorials;

/// <summary>What a task leaves to the player while it runs.</summary>
enum Manner
{
    /// <summary>The task is over in the frame in which it begins. Nothing slips in between its neighbours.</summary>
    Passing,
    /// <summary>Blocks all but what the player is to do.</summary>
    Leading,
    /// <summary>Blocks all while the game does something, and gives up if that takes too long.</summary>
    Watching,
    /// <summary>Blocks nothing. The task is expected to end soon.</summary>
    StandingBy,
    /// <summary>Blocks nothing and may last long: thieves, ads and popups come as usual.</summary>
    Resting,
}

/// <summary>
/// One thing that a flow does or waits for. Whatever it locks and shows is taken away after it; what else it switches, it gives to
/// <see cref="Undo"/>.
/// </summary>
abstract class TutorialTask(Manner manner)
{
    public const float LongestObstacle = 3, LongestWatch = 60;

    [Inject] protected readonly TutorialManager tutorialManager = null!;
    [Inject] protected readonly TutorialView tutorialView = null!;
    [Inject] protected readonly AudioManager audio = null!;
    [Inject] readonly TutorialTextConfig texts = null!;
    readonly List<IDisposable> subscriptions = [];
    readonly List<Action> switches = [];
    float hindered;

    public bool IsCompleted { get; protected set; }
    /// <summary>Whether the player has spoilt it again, in the one frame between its end and the start of the next.</summary>
    public virtual bool IsUndone => !IsWelcome;
    /// <summary>Why it has given up, which ends its step.</summary>
    public string? Failure { get; private set; }
    /// <summary>Whether it has given up because something was in the way, which may be gone by now.</summary>
    public bool WasHindered => hindered > LongestObstacle;
    public int StartOrder { get; private set; } = -1;
    /// <summary>The texts that it may say, by their names. Null stands for none.</summary>
    public virtual string?[] Texts => [];
    /// <summary>Tasks that are played before the rest of the step.</summary>
    public virtual TutorialTask[] NextTasks => [];

    protected TutorialFlow Flow { get; private set; } = null!;
    protected Scope Scope => Flow.Scene.Scope;
    protected Game Game => Flow.Scene.Game;
    /// <summary>Seconds since its start.</summary>
    protected float Age { get; private set; }

    /// <summary>Whether the task is done. Asked at the start and in each frame, so that a deed that is done already is not asked for.</summary>
    protected virtual bool IsDone => false;
    /// <summary>What keeps it from going on at the moment, if anything.</summary>
    protected virtual string? Obstacle => null;
    /// <summary>Whether tours of the camera may begin meanwhile.</summary>
    protected virtual bool WaitsForTours => false;

    /// <summary>Whether the next task, which may block, can follow. Until then a task that leaves the player free goes on waiting.</summary>
    bool IsWelcome => manner != Manner.StandingBy || tutorialManager.HasHand || tutorialManager.MayTakeHand;
    bool LocksWorld => manner is Manner.Leading or Manner.Watching;

    public void Begin(TutorialFlow flow, int startOrder)
    {
        Flow = flow;
        StartOrder = startOrder;
        tutorialManager.HasHand |= LocksWorld;
        bool blocks = LocksWorld || manner == Manner.Passing && tutorialManager.HasHand;
        tutorialView.Block.BlockUIInteraction(blocks);
        if (LocksWorld) tutorialManager.BlockAllWorldInteraction(true);
        tutorialManager.HoldsBackTours = blocks && !WaitsForTours;
        tutorialManager.HasLed |= manner == Manner.Leading;
        IsCompleted = IsDone && IsWelcome;
        tutorialManager.IsResting = manner == Manner.Resting && !IsCompleted;
        tutorialManager.HasHand &= !tutorialManager.IsResting;
        if (!IsCompleted) Start();
        IsCompleted |= manner == Manner.Passing;
    }

    public void Tick(float seconds)
    {
        Age += seconds;
        IsCompleted = IsDone && IsWelcome;
        if (IsCompleted) return;
        Update();
        string? obstacle = Obstacle;
        hindered = obstacle == null ? 0 : hindered + seconds;
        if (WasHindered) GiveUp(obstacle!);
        else if (manner == Manner.Watching && Age > LongestWatch) GiveUp($"{GetType().Name} has waited in vain");
    }

    protected virtual void Start() { }
    protected virtual void Update() { }
    public virtual void OnPause() { }

    public void OnDispose(bool isSceneStaying)
    {
        foreach (var subscription in subscriptions) subscription.Dispose();
        if (isSceneStaying)
            foreach (var undo in switches) undo();
        if (LocksWorld) tutorialManager.BlockAllWorldInteraction(false);
        tutorialView.ResetAll();
    }

    protected void Keep(IDisposable subscription) => subscriptions.Add(subscription);

    /// <summary>Runs when the task is over, unless its scene goes with it.</summary>
    protected void Undo(Action undo) => switches.Add(undo);

    protected void Complete() => IsCompleted = true;

    void GiveUp(string reason)
    {
        Failure = reason;
        IsCompleted = true;
    }

    /// <summary>In which row a lesson's text stands. One that belongs to another lesson is called by its whole name.</summary>
    public static string RowOf(TutorialId lesson, string name) => name.Contains('.') ? name : $"{lesson}.{name}";

    protected TutorialText TextOf(string name) => texts.Texts[RowOf(Flow.CurrentTutorialId, name)];

    protected void Say(string? name)
    {
        if (name == null) return;
        tutorialView.ShowPrompt(TextOf(name));
        audio.PlaySFX("CardTurns", 0.5f);
    }

    protected void Darken() => tutorialView.Block.BlockUIInteraction(true, useBlackBackground: true);
}
