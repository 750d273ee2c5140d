using Qel.App;
using Qel.Progression;

namespace Qel.Ui;

/// <summary>What the game has to say when the player comes into a world, one popup after the other.</summary>
sealed class StartupPopups : Component
{
    [Inject] readonly StartGameTimeline opening = null!;
    [Inject] readonly LevelUps levelUps = null!;

    /// <summary>All that waited has its place in the queue. What comes up later may join it now.</summary>
    public bool IsSetupComplete { get; private set; }

    protected override void Start() => Run(FillQueue());

    IEnumerator<Wait> FillQueue()
    {
        yield return Wait.Until(() => opening.IsCompleted);
        levelUps.OfferUnclaimed();
        // Each feature gives its popup to ViewManager.Enqueue here, if it has one to show: first what the player has earned, then what is on offer.
        IsSetupComplete = true;
    }
}
