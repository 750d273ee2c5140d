using Qel.Analytics;
using Qel.App;
using Qel.Data;
using Qel.Rewards;

namespace Qel.Progression;

/// <summary>The main worlds, and what the player can do about them: buy one, sail there, take its milestones, begin it anew.</summary>
sealed class Archipelago : Component
{
    static readonly RewardSource
        purchase = new("UnlockMap", GachaSource.UnlockMap) { Map = MapType.Normal },
        milestone = new("WorldMap", GachaSource.WorldMap) { Map = MapType.Normal };
    [Inject] readonly UserData userData = null!;
    [Inject] readonly WorldConfig worlds = null!;
    [Inject] readonly PrestigeConfig prestige = null!;
    [Inject] readonly RewardGranter granter = null!;
    [Inject] readonly LogManager log = null!;
    [Inject] readonly ITravel travel = null!;

    public WorldFacts[] All =>
        field ??= [.. Enumerable.Range(0, worlds.TotalWorld).Select(id => new WorldFacts(id, userData, worlds, prestige))];

    public WorldFacts Here => All[Math.Min(userData.LastWorld, All.Length - 1)];

    public float PriceOf(WorldFacts world) => userData.GetReducePrice(world.Row.UnlockPrice);
    public bool CanBuy(WorldFacts world) => world.IsForSale && PriceOf(world) <= userData.Gold;

    /// <summary>Buys a world. A chest comes with it.</summary>
    public bool Buy(WorldFacts world)
    {
        if (!CanBuy(world)) return false;
        userData.ChangeResource(CurrencyType.Gold, -PriceOf(world), purchase.Name);
        userData.UnlockWorld(world.Id);
        granter.Grant(new RewardData(QuestRewardType.GachaPremium, 1), purchase);
        log.LogUnlockMap(world.Id + 1);
        Publish(new PlayerDid(QuestKey.UnlockMapX, new() { MapLevel = world.Id + 1 }));
        userData.SaveNow();
        return true;
    }

    public void SailTo(WorldFacts world)
    {
        if (!world.IsOwned || world.IsHere) return;
        log.LogSwitchMap(world.Id + 1);
        travel.LoadWorldScene(world.Id);
    }

    public bool ClaimMilestone(WorldFacts world, int index)
    {
        if (!world.CanClaimMilestone(index)) return false;
        userData.UpdateWorldMilestoneRewardData(world.Id, index, true);
        if (world.MilestoneReward(index) is { } reward) granter.Grant(reward, milestone);
        userData.SaveNow();
        return true;
    }

    protected override void Wake() => Listen<WorldEnds>(_ => ClaimAll(Here));

    void ClaimAll(WorldFacts world)
    {
        for (int i = 0; i < world.Row.Rewards.Length; i++) ClaimMilestone(world, i);
        ClaimPrestigeReward(world);
    }

    /// <summary>
    /// Begins a world anew for a star. The star is given where the world is wiped, so that the disk never has one without the other.
    /// </summary>
    public void Prestige(WorldFacts world)
    {
        if (!world.CanPrestige) return;
        log.LogPrestige(world.Stars, world.Id + 1);
        travel.LoadWorldScene(world.Id, isPrestige: true);
    }

    /// <summary>Pays what the last star of a world has brought. Null if that is paid already.</summary>
    public PrestigeLevelConfig? ClaimPrestigeReward(WorldFacts world)
    {
        if (!world.Record.HasUnclaimedPrestigeReward) return null;
        var reward = world.With(world.Stars);
        userData.SetHasUnclaimedPrestigeReward(world.Id, false);
        userData.ChangeResource(CurrencyType.Gold, reward.GoldReward, "");
        userData.ChangeResource(CurrencyType.Elixir, reward.ElixirReward, "");
        userData.SaveNow();
        return reward;
    }
}
