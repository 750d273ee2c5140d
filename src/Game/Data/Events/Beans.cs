namespace Qel.Data;

/// <summary>The beans of the beanstalk: in the purse, in the pig, and lying on branches. All amounts are whole numbers.</summary>
partial class UserData
{
    [Inject] readonly BeanstalkTreeConfig beanstalkTreeConfig = null!;

    public Subject<Unit> OnBeanstalkFruitChanged { get; } = new();
    public Subject<Unit> OnBeanstalkTotalFruitChanged { get; } = new();

    public int TotalFruitCollected => BeanstalkMainData.TotalFruitCollected;
    public float BeanstalkNormalFruit => BeanstalkMainData.NormalAmount;
    public float BeanstalkPolychromeFruit => BeanstalkMainData.PolychromeAmount;
    public float BeansOf(BeanstalkFruitType kind) => kind == BeanstalkFruitType.Normal ? BeanstalkNormalFruit : BeanstalkPolychromeFruit;

    /// <summary>Adds beans to the purse, or takes some. What is added counts towards the next area for good.</summary>
    public void ChangeBeans(BeanstalkFruitType kind, float amount)
    {
        var data = BeanstalkMainData;
        float before = BeansOf(kind), after = MathF.Round(before + amount);
        if (kind == BeanstalkFruitType.Normal) data.NormalAmount = after;
        else data.PolychromeAmount = after;
        data.TotalFruitCollected += (int)MathF.Max(0, after - before);
        data.NewFruitNoti = true;
        SaveBeanstalkMainData();
        OnBeanstalkFruitChanged.OnNext(default);
        if (after > before) OnBeanstalkTotalFruitChanged.OnNext(default);
    }

    /// <summary>What does not fit into the pig is lost.</summary>
    public void FeedBeanstalkPig(float beans)
    {
        var pig = BeanstalkMainData.Pig;
        pig.NormalAmount = MathF.Round(MathF.Min(pig.NormalAmount + beans, beanstalkTreeConfig.MaxFruitAmountInPig - pig.PolychromeAmount));
        SaveBeanstalkMainData();
    }

    public BeanstalkPiggyState GetBeanstalkPiggyState()
    {
        float total = BeanstalkMainData.Pig.Total;
        if (total < beanstalkTreeConfig.MinIAPPurchasableFruitAmount) return BeanstalkPiggyState.Unclaimable;
        return total < beanstalkTreeConfig.MaxFruitAmountInPig ? BeanstalkPiggyState.Claimable : BeanstalkPiggyState.Max;
    }

    /// <summary>Lays a reward on a branch. An amount of 0 takes it away.</summary>
    public void AddRewardUnclaim(int floorIndex, int branchIndex, QuestRewardType type, float value, StageType token)
    {
        var rewards = BeanstalkMainData.UnclaimRewards;
        if (!rewards.ContainsKey(floorIndex)) rewards[floorIndex] = new (QuestRewardType, float, StageType)[2];
        rewards[floorIndex][branchIndex] = (type, MathF.Round(value), token);
        SaveBeanstalkMainData();
    }

    public bool HasBeanstalkUnclaimReward(int floor, int branchIndex) =>
        BeanstalkMainData.UnclaimRewards.TryGetValue(floor, out var rewards) && rewards[branchIndex].Amount > 0;

    public bool HasBeanstalkUnclaimReward()
    {
        foreach (var (_, rewards) in BeanstalkMainData.UnclaimRewards)
            if (rewards[0].Amount > 0 || rewards[1].Amount > 0) return true;
        return false;
    }
}
