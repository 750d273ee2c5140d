using Qel.App;
using Qel.Data;

namespace Qel.Locks;

/// <summary>
/// Runs one tutorial at a time, and knows what the player may touch meanwhile: whatever can be touched asks here first.
/// How far he has come is kept, so that no tutorial comes twice.
/// </summary>
/// <param name="flows">Those that can be started. None is written yet.</param>
sealed partial class TutorialManager(params TutorialId[] flows) : Component
{
    [Inject] readonly UserData userData = null!;
    [Inject] readonly TutorialView view = null!;

    public Subject<Unit> OnStartFlow { get; } = new();
    public Subject<TutorialId> OnEndFlow { get; } = new();

    /// <summary>From the first world on that has begun.</summary>
    public bool IsInitialized { get; private set; }
    public TutorialId CurrentFlow { get; private set; }
    public bool IsActive => CurrentFlow != TutorialId.None;
    /// <summary>The player wants no more of them until he comes again.</summary>
    public bool IsCanceled { get; private set; }

    protected override void Wake() => Listen<WorldStarted>(_ => IsInitialized = true);

    public bool CanStartFlow(TutorialId id) =>
        !IsCanceled && !userData.IsSkipTutorial && flows.Contains(id)
        && userData.TutorialData.CurrentFlow != id && !userData.TutorialData.CompletedFlows.Contains(id);

    /// <summary>Takes the place of one that still runs; that one counts as done.</summary>
    public void StartFlow(TutorialId id)
    {
        if (!CanStartFlow(id)) return;
        if (IsActive)
        {
            EndFlow();
            Reset();
        }
        CurrentFlow = userData.TutorialData.CurrentFlow = id;
        userData.SaveTutorialData();
        OnStartFlow.OnNext(default);
    }

    public void EndFlow()
    {
        if (!IsActive) return;
        var ended = CurrentFlow;
        CurrentFlow = TutorialId.None;
        userData.TutorialData.CompletedFlows.Add(ended);
        userData.TutorialData.CurrentStepId = "";
        userData.SaveTutorialData();
        OnEndFlow.OnNext(ended);
    }

    /// <summary>The player has had enough.</summary>
    public void End()
    {
        EndFlow();
        userData.TutorialData.CurrentFlow = TutorialId.None;
        IsCanceled = true;
        Reset();
    }
}
