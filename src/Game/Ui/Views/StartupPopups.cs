using Qel.App;

namespace Qel.Ui;

/// <summary>The order of the popups that greet the player: what was done while he was away, what else he has earned, what is on offer.</summary>
enum StartupPopup
{
    TimeAway, LevelUp, OfflineReward, CaravanLeaderboardReward, MinerLeaderboardReward, NewWorldReward, PrestigeReward,
    StarterPack, CaravanStarterPack, VipCard, MinerStarterPack, TreasureTrail, DailyOffers, GoldVault, FiestaVault, MinerStarterPackLastChance,
}

/// <summary>
/// What the game has to say when the player comes into a world, one popup after the other. Until all have their place in the queue, none opens.
/// </summary>
sealed class StartupPopups : Component
{
    [Inject] readonly StartGameTimeline opening = null!;
    [Inject] readonly ViewManager views = null!;
    readonly List<(StartupPopup Rank, bool IsBehind, Action Offer)> offers = [];

    /// <summary>All that waited has its place in the queue. What comes up later may join it now.</summary>
    public bool IsSetupComplete { get; private set; }

    /// <summary>
    /// Whether no popup comes, and nothing that is on offer asks for attention later. For whoever opens a world to try out something else.
    /// </summary>
    public bool IsSilent { get; set; }

    /// <summary>Adds a popup that greets the player. To be called when a feature wakes.</summary>
    /// <param name="offer">Gives the feature's popup to <see cref="ViewStack.Enqueue"/>, if it has one to show.</param>
    public void Add(StartupPopup rank, Action offer) => offers.Add((rank, IsBehind: false, offer));

    /// <summary>Adds the popup of a feature that has no rank. It comes after that of another one.</summary>
    public void AddBehind(StartupPopup rank, Action offer) => offers.Add((rank, IsBehind: true, offer));

    protected override void Wake() => views.QueueConditions.Add(() => IsSetupComplete);

    protected override void Start() => Run(FillQueue());

    IEnumerator<Wait> FillQueue()
    {
        yield return Wait.Until(() => opening.IsCompleted);
        if (!IsSilent)
            foreach (var (_, _, offer) in offers.OrderBy(offer => (offer.Rank, offer.IsBehind))) offer();
        IsSetupComplete = true;
    }
}
