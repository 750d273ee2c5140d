using Qel.App;
using Qel.Progression;

namespace Qel.DevTools;

/// <summary>Buys the next island as soon as it can, rebuilds those that are ready for a star, and plays on the furthest that it owns.</summary>
sealed class TravellingOn : Habit
{
    const float Farewell = 30;
    [Inject] readonly Archipelago archipelago = null!;
    [Inject] readonly ITravel travel = null!;

    public override double Period => 20;

    public override void Act()
    {
        if (archipelago.Here.Stars > 0) Bot.Note("first prestige");
        if (!Hand.SeesWorldMapButton) return;
        var furthest = archipelago.All.Last(world => world.IsOwned);
        if (archipelago.All.FirstOrDefault(archipelago.CanBuy) is { } next) Buy(next);
        else if (archipelago.All.FirstOrDefault(IsWorthRebuilding) is { } ready) Rebuild(ready);
        else if (furthest.Id > archipelago.Here.Id) SailTo(furthest);
    }

    /// <summary>Not while there is an island to save up for.</summary>
    bool IsWorthRebuilding(WorldFacts world) => world.CanPrestige && (!world.IsHere || world == archipelago.All[^1]);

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
