using Qel.Analytics;
using Qel.Data;
using Qel.Rewards;

namespace Qel.Beanstalk;

/// <summary>What the beanstalk pays: the rewards of branches, the pig's savings, and all of it a second time.</summary>
sealed class BeanHarvest : Component
{
    public static readonly RewardSource Source = new("EventBeanstalk", GachaSource.Beanstalk, TokenChangeSource.EventBeanstalk) { Map = MapType.Normal };
    static readonly RewardData defaultDoubleReward = new(QuestRewardType.BeanstalkNormalFruit, 200);
    [Inject] readonly UserData userData = null!;
    [Inject] readonly BeanstalkTreeConfig config = null!;
    [Inject] readonly BeanstalkEventManager events = null!;
    [Inject] readonly BeanstalkTree tree = null!;
    [Inject] readonly BeanstalkReports reports = null!;
    [Inject] readonly RewardGranter granter = null!;

    [Unused] public Subject<Branch> ClaimBeanstalkReward { get; } = new();

    public bool CanBreakPig => userData.GetBeanstalkPiggyState() is BeanstalkPiggyState.Claimable or BeanstalkPiggyState.Max;
    public bool CanDoubleReward => !userData.BeanstalkMainData.PurchasedDoubleReward;

    protected override void Wake()
    {
        const int rate = Beans.NormalForPolychrome;
        granter.Plug(QuestRewardType.BeanstalkNormalFruit, (beans, _) => Collect(beans.Amount)).UntilDestroyed(this);
        granter.Plug(QuestRewardType.BeanstalkPolychromeFruit, (beans, _) => Collect(beans.Amount * rate)).UntilDestroyed(this);
    }

    void Collect(int beans)
    {
        Earn(BeanstalkFruitType.Normal, beans, BeanstalkChangeSource.Collect);
        userData.FeedBeanstalkPig(beans * config.PiggyMultiplier);
    }

    void Earn(BeanstalkFruitType kind, float beans, BeanstalkChangeSource source)
    {
        if (beans <= 0) return;
        userData.ChangeBeans(kind, beans);
        reports.FruitChange(kind, (int)beans, source);
    }

    /// <summary>Picks up what has dropped on a branch.</summary>
    public void ClaimReward(Branch branch)
    {
        if (!branch.IsRipe) return;
        PickUp(branch.Floor, branch.BranchIndex, Source);
        userData.SaveNow();
        ClaimBeanstalkReward.OnNext(branch);
    }

    void PickUp(int floor, int side, RewardSource source)
    {
        var reward = RewardOn(floor, side);
        userData.AddRewardUnclaim(floor, side, reward.RewardType, 0, reward.TokenType);
        granter.Grant(reward, source);
    }

    RewardData RewardOn(int floor, int side)
    {
        var (type, amount, token) = userData.BeanstalkMainData.UnclaimRewards[floor][side];
        return new(type, (int)amount * events.GetRewardModifier(), token);
    }

    /// <summary>What has dropped on the branches, and is not picked up.</summary>
    public RewardData[] Leftovers => [.. Ripe.Select(branch => RewardOn(branch.Floor, branch.Side))];

    IEnumerable<(int Floor, int Side)> Ripe =>
        from floor in userData.BeanstalkMainData.UnclaimRewards.Keys.Order()
        from side in (int[])[0, 1]
        where userData.HasBeanstalkUnclaimReward(floor, side)
        select (floor, side);

    /// <summary>Picks up for the player what he has left on the branches.</summary>
    public void ClaimAll()
    {
        foreach (var (floor, side) in Ripe.ToArray()) PickUp(floor, side, Source with { ShowsChestsLater = true });
        userData.SaveNow();
    }

    /// <returns>The beans that were in it.</returns>
    public int PurchaseBeanstalkPig()
    {
        var pig = userData.BeanstalkMainData.Pig;
        float normal = pig.NormalAmount, polychrome = pig.PolychromeAmount;
        pig.NormalAmount = pig.PolychromeAmount = 0;
        Earn(BeanstalkFruitType.Normal, normal, BeanstalkChangeSource.PiggyBank);
        Earn(BeanstalkFruitType.Polychrome, polychrome, BeanstalkChangeSource.PiggyBank);
        reports.PigClaimed((int)normal, (int)polychrome);
        return (int)(normal + polychrome);
    }

    /// <summary>What the double reward would pay at once: all that was picked up so far, and some beans on top. Each bean counts as a normal one.</summary>
    public RewardData[] GetBeanstalk_AllUnclaim_Double_Reward() =>
    [
        .. tree.Branches.Where(branch => branch.IsCleared && !branch.IsRipe).Select(branch => branch.Reward).Prepend(defaultDoubleReward)
            .GroupBy(reward => (Type: IsBeans(reward) ? QuestRewardType.BeanstalkNormalFruit : reward.RewardType, reward.TokenType))
            .Select(same => new RewardData(same.Key.Type, same.Sum(reward => reward.Amount), same.Key.TokenType)),
    ];

    /// <returns>What it has paid at once.</returns>
    public RewardData[] PurchaseBeanstalkDoubleReward()
    {
        var rewards = GetBeanstalk_AllUnclaim_Double_Reward();
        userData.BeanstalkMainData.PurchasedDoubleReward = true;
        userData.SaveBeanstalkMainData();
        granter.Grant(rewards, Source with { ShowsChestsLater = true });
        return rewards;
    }

    public static bool IsBeans(RewardData reward) =>
        reward.RewardType is QuestRewardType.BeanstalkNormalFruit or QuestRewardType.BeanstalkPolychromeFruit;
}
