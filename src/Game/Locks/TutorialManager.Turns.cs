using Qel.Data;

namespace Qel.Locks;

/// <summary>
/// Decides whose turn it is. One tutorial leads the player at a time; what comes meanwhile, and what was left half way, waits in line.
/// </summary>
partial class TutorialManager
{
    /// <summary>The present flow has the player by the hand. Before that it only waits for him, and can as well begin later.</summary>
    public bool HasLed { get; set; }
    public bool IsLeading => IsActive && HasLed;

    /// <summary>
    /// The present flow has begun to block, and has not rested since. Each press leads on from there, so its next words come at once; before, they wait
    /// until the player's hand rests.
    /// </summary>
    public bool HasHand { get; set; }

    /// <summary>Starts a tutorial. While another one leads the player, it waits for its turn.</summary>
    /// <param name="isHere">Whether it is about the place where the player is right now. Then it goes before one that has not led him yet.</param>
    public void StartFlow(TutorialId id, bool isHere = false)
    {
        if (!CanStartFlow(id)) return;
        if (IsActive && (HasLed || !isHere)) Line(new(id));
        else Begin(id, step: "");
    }

    /// <summary>The present flow ends with this one, unless that has been played.</summary>
    public void GoOnWith(TutorialId id)
    {
        if (!CanStartFlow(id)) return;
        bool hadHand = HasHand;
        EndFlow();
        Begin(id, step: "");
        HasHand = hadHand;
    }

    /// <summary>Gives the next in line its turn while nobody else leads the player. To be called in each frame.</summary>
    /// <param name="hasRested">Whether what one of them rested for has come. Otherwise it lets all others go first.</param>
    public void StartWaiting(Predicate<WaitingFlow>? hasRested = null)
    {
        if (IsActive || Record.WaitingFlows.Count == 0) return;
        foreach (var waiting in Record.WaitingFlows)
            if (IsDue(waiting.Flow) && (CurrentFlow == TutorialId.None || !waiting.IsResting || hasRested?.Invoke(waiting) == true))
            {
                Begin(waiting.Flow, waiting.StepId);
                return;
            }
    }

    WaitingFlow? FindWaiting(TutorialId id) => Record.WaitingFlows.Find(waiting => waiting.Flow == id);

    /// <summary>Puts a tutorial in line. Those that rest stand behind all others.</summary>
    void Line(WaitingFlow waiting)
    {
        var line = Record.WaitingFlows;
        int firstResting = line.FindIndex(other => other.IsResting);
        line.Insert(waiting.IsResting || firstResting < 0 ? line.Count : firstResting, waiting);
        userData.SaveTutorialData();
    }
}
