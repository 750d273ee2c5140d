using Qel.Data;

namespace Qel.Tutorials;

/// <summary>A part of a flow that is saved when it is entered. Its tasks are played one after the other.</summary>
sealed record TutorialStep(string Id, TutorialTask[] Tasks)
{
    /// <summary>Whether it is played again after a quit. Otherwise it counts as done.</summary>
    public bool RequireAllTasksDone { get; init; } = true;
    /// <summary>What must be true for the step to be played. Otherwise it is passed over. After a quit in the step before, nobody asks.</summary>
    public TutorialConditional? StartCondition { get; init; }
}

/// <summary>The steps of a flow. They are written anew for each run and each new try, so no task remembers an earlier one.</summary>
sealed class TutorialFlowGraph(TutorialId id, Func<TutorialStep[]> write)
{
    public TutorialId Id => id;
    public TutorialStep[] Steps { get; private set; } = write();

    public void WriteAnew() => Steps = write();

    /// <summary>The number of a step, or -1.</summary>
    public int FindStepWithId(string? id) => Array.FindIndex(Steps, step => step.Id == id);
}
