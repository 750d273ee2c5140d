namespace Qel.Data;

/// <summary>How far the tutorials are.</summary>
sealed class TutorialData
{
    /// <summary>The tutorials that are over, in the order of ending, however they ended.</summary>
    public List<TutorialId> CompletedFlows { get; init; } = [];
    public TutorialId CurrentFlow { get; set; }
    public string? CurrentStepId { get; set; }
    public bool IsCreatingNewCustomerHalted { get; set; }
    /// <summary>Always empty, and only part of the stored form. What an orc carries for a tutorial is kept like all goods under way.</summary>
    [Unused] public StorageResourceData ResourceToReturnToStorage { get; set; }
    /// <summary>Tutorials that have come at a bad moment, or were left half way, in the order of their turns.</summary>
    public List<WaitingFlow> WaitingFlows { get; init; } = [];
}

/// <param name="StepId">Where it was left. Empty for one that has not begun.</param>
/// <param name="IsResting">It waited for something that may be an hour away, and lets all others go first.</param>
sealed record WaitingFlow(TutorialId Flow, string? StepId = "", bool IsResting = false);
