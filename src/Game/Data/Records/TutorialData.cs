namespace Qel.Data;

/// <summary>How far the tutorials are.</summary>
sealed class TutorialData
{
    /// <summary>In the order of ending, however they ended.</summary>
    public List<TutorialId> CompletedFlows { get; init; } = [];
    public TutorialId CurrentFlow { get; set; }
    public string? CurrentStepId { get; set; }
    public bool IsCreatingNewCustomerHalted { get; set; }
    /// <summary>What an orc carries for the tutorial. It goes back to a pile if nothing comes of it.</summary>
    public StorageResourceData ResourceToReturnToStorage { get; set; }
}
