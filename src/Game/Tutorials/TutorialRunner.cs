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
    [Inject] readonly TutorialView view = null!;
    [Inject] readonly Layers layers = null!;
    /// <summary>What each of those in line rests for.</summary>
    readonly Dictionary<WaitingFlow, TutorialConditional?> rests = [];
    /// <summary>Made only once, since it is needed in each frame.</summary>
    readonly Predicate<WaitingFlow> hasRested;

    public TutorialRunner() => hasRested = HasRested;

    public TutorialFlow? CurrentFlow { get; private set; }
    /// <summary>Writes the steps of a flow. A test may bring its own.</summary>
    public Func<TutorialId, Scope, TutorialStep[]> Scripts { get; set; } = Flows.Of;

    protected override void Wake()
    {
        tutorials.OnStartFlow.Subscribe(_ => Begin(tutorials.CurrentFlow)).UntilDestroyed(this);
        tutorials.OnEndFlow.Subscribe(_ => Drop(isSceneStaying: true)).UntilDestroyed(this);
        views.QueueConditions.Add(() => !block.IsBlockedUIInteraction);
        layers.Hud.Guests.Add(view.WayOut);
    }

    void Begin(TutorialId id)
    {
        Drop(isSceneStaying: true); // one that rested
        CurrentFlow = new(new(id, () => Scripts(id, Scene.Scope)), Scene, userData.TutorialData.CurrentStepId);
    }

    protected override void LateUpdate(float seconds)
    {
        view.Opacity = layers.Fade.Light;
        view.IsInFilm = layers.CinematicBar.IsVisible;
        tutorials.StartWaiting(hasRested);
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

    bool HasRested(WaitingFlow flow)
    {
        if (!rests.TryGetValue(flow, out var end))
        {
            var step = Array.Find(Scripts(flow.Flow, Scene.Scope), step => step.Id == flow.StepId);
            rests[flow] = end = step?.Tasks is [RestUntil rest, ..] ? rest.End : null;
        }
        return end?.Evaluate(Scene.Scope) == true;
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
