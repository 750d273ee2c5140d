using Qel.App;
using Qel.Production;
using Qel.Progression;

namespace Qel.DevTools;

/// <summary>
/// Buys the next island as soon as it can, rebuilds one to see what a star is, and plays on the furthest that it owns. Once everything stands
/// there, it has no other use for gold than the last upgrades and stars: first all of the last island, then those of the others.
/// </summary>
sealed class TravellingOn : Habit
{
    const float Farewell = 30, NearStar = 0.6f;
    [Inject] readonly Archipelago archipelago = null!;
    [Inject] readonly StageManager stages = null!;
    [Inject] readonly ITravel travel = null!;

    public override double Period => 20;

    public override void Act()
    {
        if (archipelago.Here.Stars > 0) Bot.Note("first prestige");
        if (!Hand.SeesWorldMapButton) return;
        if (archipelago.All.FirstOrDefault(archipelago.CanBuy) is { } next) Buy(next);
        else if (archipelago.All.FirstOrDefault(IsWorthRebuilding) is { } ready) Rebuild(ready);
        else if (HasBuiltAll || Home != archipelago.Here && IsNearFirstStar) UpgradeCheapest();
        else if (Home != archipelago.Here) SailTo(Home);
    }

    bool HasStar => archipelago.All.Any(world => world.Stars > 0);
    bool OwnsAll => archipelago.All[^1].IsOwned;
    bool HasBuiltAll => OwnsAll && Home.IsHere && stages.HasUnlockedAllStage;
    IEnumerable<Stage> Upgrades => stages.UnlockedStages.Where(stage => stage.CanUpgrade);
    bool IsNearFirstStar => !HasStar && archipelago.Here is { HasStarToEarn: true, Progress: >= NearStar };

    /// <summary>The furthest island or, once it owns all, the furthest with a star to earn. One that has all its stars is built up first.</summary>
    WorldFacts Home =>
        !OwnsAll ? archipelago.All.Last(world => world.IsOwned || world.IsHere)
        : !archipelago.Here.HasStarToEarn && (!stages.HasUnlockedAllStage || Upgrades.Any()) ? archipelago.Here
        : archipelago.All.LastOrDefault(world => world.HasStarToEarn) ?? archipelago.All[^1];

    /// <summary>A rebuilt island pays no rent at first. So it takes one star to see what that is, and the others when the last island is built.</summary>
    bool IsWorthRebuilding(WorldFacts world) =>
        world.CanPrestige
        && (HasBuiltAll && world.IsHere || (!HasStar && archipelago.All.ElementAtOrDefault(world.Id + 1) is { IsOwned: true }));

    void UpgradeCheapest()
    {
        if (Upgrades.MinBy(stage => stage.UpgradePrice) is { } cheapest) Bot.TryUpgrade(cheapest);
    }

    void Buy(WorldFacts world)
    {
        Hand.OpenWorld(world);
        Hand.Press(WorldDesk.BuyId, until: () => world.IsOwned);
    }

    void SailTo(WorldFacts world)
    {
        Hand.OpenWorld(world);
        Hand.Press(PopupWorldInfoView.GoId, until: () => HasLeft() || Hand.Front is NextMapTransitionScreen);
        Hand.WaitUntil(HasLeft, Farewell);

        bool HasLeft() => world.IsHere || !travel.IsLoadingFinished;
    }

    void Rebuild(WorldFacts world)
    {
        int stars = world.Stars;
        Hand.OpenWorld(world);
        Hand.Open<PopupPrestigeView>(PopupWorldInfoView.PrestigeId);
        Hand.Press(PopupPrestigeView.RebuildId, until: () => world.Stars > stars || !travel.IsLoadingFinished);
    }
}

static class WorldMapMoves
{
    extension(Hand hand)
    {
        public bool SeesWorldMapButton => hand.Find(HudRank.WorldMap.Id) != null;

        public void OpenWorld(WorldFacts world)
        {
            hand.Open<WorldView>(HudRank.WorldMap.Id);
            hand.Open<PopupWorldInfoView>(WorldMapPin.IdOf(world.Id));
        }
    }
}
