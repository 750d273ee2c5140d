using Qel.App;
using Qel.Data;
using Qel.Production;
using Qel.Progression;

namespace Qel.DevTools;

/// <summary>
/// Buys the next island as soon as it can, and plays on the furthest that it owns. Later it earns stars: two on each island, then the next two on each.
/// </summary>
sealed class TravellingOn : Habit
{
    const float Farewell = 30;
    [Inject] readonly UserData player = null!;
    [Inject] readonly Archipelago archipelago = null!;
    [Inject] readonly StageManager stages = null!;
    [Inject] readonly ITravel travel = null!;

    public override double Period => 20;

    public override void Act()
    {
        if (archipelago.Here.Stars > 0) Bot.Note("first prestige");
        if (!Hand.SeesWorldMapButton) return;
        if (archipelago.All.FirstOrDefault(archipelago.CanBuy) is { } next) Buy(next);
        else if (Home.CanPrestige) Rebuild(Home);
        else if (!Home.IsHere) SailTo(Home);
        else if (player is { IsUnlockedPrestige: true, IsUnlockedOrder: true } && !IsSaving) UpgradeCheapest(); // each brings the star nearer
    }

    /// <summary>The furthest island until there are stars. Then the present one, unless others lag behind.</summary>
    WorldFacts Home => archipelago.All
        .Where(world => world.HasStarToEarn)
        .OrderBy(world => world.Stars / 2).ThenByDescending(world => world.IsHere).ThenByDescending(world => world.Id)
        .FirstOrDefault() ?? archipelago.All.Last(world => world.IsOwned || world.IsHere);

    /// <summary>Whether a place could be opened if there was more gold.</summary>
    bool IsSaving => BuildingStages.NextOf(stages) is { IsForSale: true };

    void UpgradeCheapest()
    {
        if (stages.UnlockedStages.Where(stage => stage.CanUpgrade).MinBy(stage => stage.UpgradePrice) is { } cheapest) Bot.TryUpgrade(cheapest);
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
