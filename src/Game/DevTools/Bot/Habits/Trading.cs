/*
 * Runs the trading pier berth by berth: a loading boat gets its cabins filled, an unloading one
 * has its rewards claimed. Load chooses the reward before it loads a cabin, and turns to gems only
 * after a boat has waited too long. The waiting times live in waitingSince from turn to turn. The
 * pier itself is upgraded last, and only with no screen in front.
 */
using Qel.Data;
using Qel.Features;

namespace Qel.DevTools;

/// <summary>Loads the boats with what there is, asks for what the pier has least of, and claims what comes back.</summary>
sealed class Trading : Habit
{
    /// <summary>Seconds after which it buys what a boat has not got.</summary>
    const double Patience = 900;
    /// <summary>The share of its gold that it spends on the next level of the pier.</summary>
    const float SpareShare = 0.05f;

    [Inject] readonly TradingDockManager dock = null!;
    [Inject] readonly UserData player = null!;
    readonly Dictionary<int, double> waitingSince = [];

    public override double Period => 10;

    public override void Act()
    {
        for (int berth = 0; berth < Berths.Count; berth++)
        {
            var boat = dock.GetBoatDataByIndex(berth);
            // Forgetting the time once a boat no longer loads lets the berth's next boat start its
            // wait from zero.
            if (boat is { IsLoading: true }) Load(boat);
            else waitingSince.Remove(berth);
            if (boat is { IsUnloading: true }) Claim(boat);
        }
        // With 10000 gold, the next level must cost less than 500.
        if (Hand.Front == null && dock.Stage.UpgradePrice < SpareShare * player.Gold) Bot.TryUpgrade(dock.Stage);
    }

    void Load(TradingBoatData boat)
    {
        // TryAdd keeps the first time, so the wait counts from the turn that first saw the boat
        // loading.
        waitingSince.TryAdd(boat.Index, Hand.Game.Clock.Now);
        for (int cabin = 0; cabin < boat.Cabins.Count; cabin++)
        {
            var wanted = boat.Cabins[cabin].Wanted;
            bool buys = Hand.Game.Clock.Now - waitingSince[boat.Index] > Patience && player.Gem >= dock.Config.BuyResourceMissingPrice;
            // If a cabin wants 50 and there are 30, it is passed over at 600 seconds. After 900,
            // with enough gems, it is pressed all the same, to bring up the offer to buy the rest.
            if (wanted.IsLoaded || !buys && dock.Available(wanted.ResourceType) < wanted.Count) continue;
            OpenTrade();
            ChooseReward(boat);
            Hand.Press(TradingRequireItem.LoadId(boat.Index, cabin), until: () => wanted.IsLoaded || Hand.Front is PopupNotEnoughResource, mayBeGrey: true);
            if (wanted.IsLoaded) continue;
            if (!buys) return; // a machine was quicker
            Hand.Press(PopupNotEnoughResource.BuyId, until: () => wanted.IsLoaded);
        }
    }

    void ChooseReward(TradingBoatData boat)
    {
        // The reward is whichever offered resource is scarcest in stock now, so the choice may
        // change between cabins as loading uses up stock.
        var reward = boat.Cabins[0].RewardDatas.MinBy(offer => dock.Available(offer.ResourceType))!.ResourceType;
        if (boat.Cabins[0].Reward.ResourceType == reward) return;
        string choice = TradingRewardInfo.ChoiceId(boat.Index, reward);
        Hand.Press(TradingRewardInfo.OpenId(boat.Index), until: () => Hand.Find(choice) != null);
        Hand.Press(choice, until: () => boat.Cabins[0].Reward.ResourceType == reward);
    }

    void Claim(TradingBoatData boat)
    {
        // Index comes before Where, so number stays the cabin's place in the boat even when
        // earlier cabins are already claimed.
        foreach (var (number, cabin) in boat.Cabins.Index().Where(cabin => !cabin.Item.Wanted.IsClaimed))
        {
            OpenTrade();
            Hand.Press(TradingRewardItem.ClaimId(boat.Index, number), until: () => cabin.Wanted.IsClaimed);
            Bot.Note("first boat");
        }
    }

    void OpenTrade()
    {
        if (Hand.Front is not TradingDockView) Hand.Open<TradingDockView>(HudRank.TradingDock.Id);
    }
}
