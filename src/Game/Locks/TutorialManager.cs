using Qel.Data;

namespace Qel.Locks;

/// <summary>
/// Knows which tutorial runs, and what the player may touch meanwhile: whatever can be touched asks here first.
/// How far he has come is kept, so that no tutorial comes twice. The scene that is open plays the steps.
/// </summary>
sealed partial class TutorialManager : Component
{
    [Inject] readonly UserData userData = null!;
    [Inject] readonly BlockLayer block = null!;
    TutorialId[] offered = [];
    string? begunAt;

    public Subject<Unit> OnStartFlow { get; } = new();
    public Subject<TutorialId> OnEndFlow { get; } = new();

    /// <summary>Whether tutorials are played. Off in tests, measurements and pictures, unless they ask for tutorials.</summary>
    public bool IsSwitchedOn { get; set; }
    /// <summary>The scene that is open has begun.</summary>
    public bool IsInitialized { get; private set; }
    public TutorialId CurrentFlow { get; private set; }
    /// <summary>The flow waits for something that may be an hour away, and the game goes on as without it.</summary>
    public bool IsResting { get; set; }
    public bool IsActive => CurrentFlow != TutorialId.None && !IsResting;
    public bool IsPaused { get; private set; }
    /// <summary>The player wants no more of them until he comes again.</summary>
    public bool IsCanceled { get; private set; }
    public int StartedTaskCount { get; set; }

    TutorialData Record => userData.TutorialData;

    protected override void Wake() => Game.Screen.Withholds = block.Withholds;

    /// <param name="flows">The tutorials that can be played in the scene that has begun.</param>
    public void Initialize(params TutorialId[] flows)
    {
        offered = flows;
        IsInitialized = true;
    }

    /// <summary>The scene goes. Its flow is not over, and resumes as after a quit.</summary>
    public void LeaveScene()
    {
        offered = [];
        IsInitialized = false;
        Forget();
    }

    public bool CanStartFlow(TutorialId id) => IsDue(id) && Record.CurrentFlow != id && FindWaiting(id) == null;

    bool IsDue(TutorialId id) =>
        IsSwitchedOn && !IsCanceled && !userData.IsSkipTutorial && offered.Contains(id) && !Record.CompletedFlows.Contains(id);

    /// <summary>Goes on with the flow that was left, or begins the very first.</summary>
    public void StartOrResumeTutorial() => Resume(Record.CurrentFlow == TutorialId.None ? TutorialId.IntroduceGame : Record.CurrentFlow);

    /// <summary>Starts a flow at its saved step, or at its first one if another was played last.</summary>
    public void Resume(TutorialId id, bool fromStart = false)
    {
        if (IsDue(id) && CurrentFlow != id) Begin(id, fromStart ? "" : Record.CurrentFlow == id ? Record.CurrentStepId : FindWaiting(id)?.StepId);
        else if (CurrentFlow == TutorialId.None && IsCreatingNewCustomerHalted) Reset(); // nobody else would let them come
    }

    void Begin(TutorialId id, string? step)
    {
        var left = Record.CurrentFlow;
        if (left != id && left != TutorialId.None && !Record.CompletedFlows.Contains(left))
            Line(new(left, IsActive && !HasLed ? begunAt : Record.CurrentStepId, IsResting));
        Forget();
        Record.WaitingFlows.RemoveAll(waiting => waiting.Flow == id);
        CurrentFlow = Record.CurrentFlow = id;
        Record.CurrentStepId = begunAt = step;
        HasLed = false;
        userData.SaveTutorialData();
        OnStartFlow.OnNext(default);
    }

    public void EnterStep(string id)
    {
        Record.CurrentStepId = id;
        userData.SaveTutorialData();
    }

    [Unused] public void Pause() => IsPaused = CurrentFlow != TutorialId.None && !IsPaused;

    public void EndFlow()
    {
        if (CurrentFlow == TutorialId.None) return;
        var ended = CurrentFlow;
        Forget();
        Complete(ended);
    }

    /// <summary>The player has had enough. What rests may have a gift for him, and goes on after the next start.</summary>
    public void End()
    {
        IsCanceled = true;
        Record.WaitingFlows.RemoveAll(waiting => !waiting.IsResting);
        EndFlow();
        Record.CurrentFlow = TutorialId.None;
        EnterStep("");
    }

    void Complete(TutorialId id)
    {
        Record.CompletedFlows.Add(id);
        EnterStep("");
        OnEndFlow.OnNext(id);
    }

    void Forget()
    {
        if (CurrentFlow == TutorialId.None) return;
        CurrentFlow = TutorialId.None;
        IsResting = IsPaused = HasHand = false;
        Reset();
    }
}
