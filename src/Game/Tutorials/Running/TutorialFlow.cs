using Qel.Analytics;
using Qel.App;
using Qel.Data;
using Qel.Locks;

namespace Qel.Tutorials;

/// <summary>One run of a flow: picks the steps, and plays their tasks one at a time.</summary>
/// <param name="startStepId">The step that was saved, if any.</param>
sealed class TutorialFlow(TutorialFlowGraph graph, Scene scene, string? startStepId)
{
    const int ReportsAFlow = 100, MostTries = 6;
    readonly TutorialManager tutorials = scene.Scope.Get<TutorialManager>();
    readonly TutorialView view = scene.Scope.Get<TutorialView>();
    readonly LogManager log = scene.Scope.Get<LogManager>();
    readonly List<TutorialTask> ahead = [];
    readonly List<Action> switches = [];
    int stepNumber = -1, furthest = -1, tries;
    bool hasBegun, isPaused, isEnded, isNoted = true;

    public TutorialId CurrentTutorialId => graph.Id;
    public TutorialStep? CurrentStep => isEnded ? null : graph.Steps.ElementAtOrDefault(stepNumber);
    public TutorialTask? CurrentTask { get; private set; }
    public Scene Scene => scene;
    /// <summary>Further names for elements, which earlier tasks give for later ones.</summary>
    public Dictionary<string, string> Aliases { get; } = [];

    /// <summary>
    /// Keeps what puts a switch back that a task leaves on for longer than its own life. It is called when the flow ends, at the latest.
    /// </summary>
    public void UndoAtEnd(Action undo) => switches.Add(undo);

    public void Update(float seconds)
    {
        if (tutorials.IsPaused && !isPaused) CurrentTask?.OnPause();
        isPaused = tutorials.IsPaused;
        if (isPaused) return;
        if (!hasBegun) Begin();
        else if (CurrentTask is { } task && (!task.IsCompleted || task.IsUndone)) task.Tick(seconds);
        else AdvanceToNextDeed();
        NoteStep();
    }

    void Begin()
    {
        hasBegun = true;
        int saved = graph.FindStepWithId(startStepId);
        if (saved < 0) EnterNextStep();
        else Play(graph.Steps[saved].RequireAllTasksDone ? saved : saved + 1);
    }

    /// <summary>What is over at once costs no frame, since a press would be lost in it.</summary>
    void AdvanceToNextDeed()
    {
        do Advance();
        while (CurrentTask is { IsCompleted: true, IsUndone: false });
        CurrentTask?.Tick(0);
    }

    void Advance()
    {
        var done = CurrentTask!;
        Dispose(done, isSceneStaying: true);
        if (done.Failure != null) TakeBack(done);
        else ahead.InsertRange(0, done.NextTasks);
        if (ahead.Count > 0)
        {
            StartTask();
            return;
        }
        if (done.Failure == null) ReportCompletion();
        EnterNextStep();
    }

    /// <summary>Lets another tutorial take over, unless that has been played. The present step is done then.</summary>
    public void GoOnWith(TutorialId next)
    {
        tutorials.GoOnWith(next);
        if (isEnded) ReportCompletion();
    }

    void ReportCompletion()
    {
        if (stepNumber == furthest) log.LogTutorialComplete($"{graph.Id}", ReportNumber);
    }

    /// <summary>
    /// The player, or something else, has come in between. Once he is free again, the step is played anew, and then the one before, which may
    /// have been undone; what is done is not asked for again. Only a step that fails again and again is left.
    /// </summary>
    void TakeBack(TutorialTask failed)
    {
        ahead.Clear();
        if (!failed.WasHindered || ++tries >= MostTries)
        {
            scene.Game.Log.Say($"Tutorial {graph.Id} leaves step {CurrentStep!.Id}: {failed.Failure}.");
            return;
        }
        tutorials.HasLed = tutorials.HasHand = false;
        graph.WriteAnew();
        if (tries > 1) stepNumber = Math.Max(0, stepNumber - 1);
        ahead.AddRange([new WaitForFreeHands(), new Branch(CurrentStep!.StartCondition ?? new(_ => true), CurrentStep.Tasks)]);
    }

    void EnterNextStep()
    {
        int next = stepNumber + 1;
        while (next < graph.Steps.Length && graph.Steps[next].StartCondition?.Evaluate(scene.Scope) == false) next++;
        if (next > furthest) tries = 0;
        isNoted = false;
        Play(next);
    }

    /// <summary>
    /// A step is saved when it has the player's hand, or rests. One that still waits for his hand, and counts as done after a quit, would be lost.
    /// </summary>
    void NoteStep()
    {
        if (isNoted || !tutorials.HasHand && !tutorials.IsResting || CurrentStep is not { } step) return;
        isNoted = true;
        tutorials.EnterStep(step.Id);
    }

    void Play(int number)
    {
        stepNumber = number;
        furthest = Math.Max(furthest, number);
        if (CurrentStep is not { } step) tutorials.EndFlow();
        else if (step.Tasks.Length == 0) EnterNextStep();
        else
        {
            ahead.AddRange(step.Tasks);
            log.LogTutorialStart($"{graph.Id}", ReportNumber);
            log.LogAQTutorial($"{graph.Id}", ReportNumber);
            StartTask();
        }
    }

    int ReportNumber => ReportsAFlow * (int)graph.Id + stepNumber + 1;

    void StartTask()
    {
        var task = CurrentTask = ahead[0];
        ahead.RemoveAt(0);
        scene.Scope.Fill(task);
        task.Begin(this, tutorials.StartedTaskCount++);
    }

    void Dispose(TutorialTask task, bool isSceneStaying)
    {
        CurrentTask = null;
        task.OnDispose(isSceneStaying);
    }

    /// <param name="isSceneStaying">Otherwise there is nothing in it to be put back.</param>
    public void End(bool isSceneStaying)
    {
        if (CurrentTask is { } task) Dispose(task, isSceneStaying);
        isEnded = true;
        view.ShowAdTicketEffect(false);
        view.ShowTutorialMask(false);
        if (!isSceneStaying) return;
        foreach (var undo in switches) undo();
        var camera = scene.Scope.Get<CameraController>();
        if (camera is { IsFocus: true, IsPlayingCinematic: false } && scene.Scope.Get<ViewManager>().AllViewsClosed()) camera.Unfocus();
    }
}
