using Qel.Data;
using Qel.Locks;

namespace Qel.Tutorials;

/// <summary>Plays in its scene whichever flow the manager has started. However that ends, nothing of it stays behind.</summary>
sealed class TutorialRunner : Component
{
    [Inject] readonly TutorialManager tutorials = null!;
    [Inject] readonly UserData userData = null!;
    [Inject] readonly ViewManager views = null!;
    [Inject] readonly BlockLayer block = null!;

    public TutorialFlow? CurrentFlow { get; private set; }
    /// <summary>Writes the steps of a flow. A test may bring its own.</summary>
    public Func<TutorialId, Scope, TutorialStep[]> Scripts { get; set; } = Flows.Of;

    protected override void Wake()
    {
        tutorials.OnStartFlow.Subscribe(_ => Begin(tutorials.CurrentFlow)).UntilDestroyed(this);
        tutorials.OnEndFlow.Subscribe(_ => Drop(isSceneStaying: true)).UntilDestroyed(this);
        views.QueueConditions.Add(() => !block.IsBlockedUIInteraction);
    }

    void Begin(TutorialId id)
    {
        Drop(isSceneStaying: true); // one that rested
        CurrentFlow = new(new(id, () => Scripts(id, Scene.Scope)), Scene, userData.TutorialData.CurrentStepId);
    }

    protected override void LateUpdate(float seconds)
    {
        tutorials.StartWaiting();
        try
        {
            CurrentFlow?.Update(Game.InterfaceClock.Passed);
        }
        catch
        {
            tutorials.EndFlow(); // a fault is no reason to keep the player locked in
            throw;
        }
    }

    protected override void Destroyed()
    {
        Drop(isSceneStaying: false);
        tutorials.LeaveScene();
    }

    void Drop(bool isSceneStaying)
    {
        var flow = CurrentFlow;
        CurrentFlow = null;
        flow?.End(isSceneStaying);
    }
}
