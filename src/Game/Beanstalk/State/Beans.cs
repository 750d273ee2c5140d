using Qel.Data;

namespace Qel.Beanstalk;

/// <summary>The beans of the beanstalk: in the purse, in the pig, and lying on branches. All amounts are whole numbers.</summary>
static class Beans
{
    /// <summary>Beans of all colours are kept as so many plain ones.</summary>
    public const int NormalForPolychrome = 4;

    extension(UserData player)
    {
        public Subject<Unit> OnBeanstalkFruitChanged => player.Beanstalk.FruitChanged;
        public Subject<Unit> OnBeanstalkTotalFruitChanged => player.Beanstalk.TotalFruitChanged;

        public int TotalFruitCollected => player.BeanstalkMainData.TotalFruitCollected;
        public float BeanstalkNormalFruit => player.BeanstalkMainData.NormalAmount;
        public float BeanstalkPolychromeFruit => player.BeanstalkMainData.PolychromeAmount;
        public float BeansOf(BeanstalkFruitType kind) => kind == BeanstalkFruitType.Normal ? player.BeanstalkNormalFruit : player.BeanstalkPolychromeFruit;

        /// <summary>Adds beans to the purse, or takes some. What is added counts towards the next area for good.</summary>
        public void ChangeBeans(BeanstalkFruitType kind, float amount)
        {
            var data = player.BeanstalkMainData;
            float before = player.BeansOf(kind), after = MathF.Round(before + amount);
            if (kind == BeanstalkFruitType.Normal) data.NormalAmount = after;
            else data.PolychromeAmount = after;
            data.TotalFruitCollected += (int)MathF.Max(0, after - before);
            data.NewFruitNoti = true;
            player.SaveBeanstalkMainData();
            player.OnBeanstalkFruitChanged.OnNext(default);
            if (after > before) player.OnBeanstalkTotalFruitChanged.OnNext(default);
        }

        /// <summary>What does not fit into the pig is lost.</summary>
        public void FeedBeanstalkPig(float beans)
        {
            var pig = player.BeanstalkMainData.Pig;
            pig.NormalAmount = MathF.Round(MathF.Min(pig.NormalAmount + beans, player.Beanstalk.Config.MaxFruitAmountInPig - pig.PolychromeAmount));
            player.SaveBeanstalkMainData();
        }

        public BeanstalkPiggyState GetBeanstalkPiggyState()
        {
            float total = player.BeanstalkMainData.Pig.Total;
            if (total < player.Beanstalk.Config.MinIAPPurchasableFruitAmount) return BeanstalkPiggyState.Unclaimable;
            return total < player.Beanstalk.Config.MaxFruitAmountInPig ? BeanstalkPiggyState.Claimable : BeanstalkPiggyState.Max;
        }

        /// <summary>Lays a reward on a branch. An amount of 0 takes it away.</summary>
        public void AddRewardUnclaim(int floorIndex, int branchIndex, QuestRewardType type, float value, StageType token)
        {
            var rewards = player.BeanstalkMainData.UnclaimRewards;
            if (!rewards.ContainsKey(floorIndex)) rewards[floorIndex] = new (QuestRewardType, float, StageType)[2];
            rewards[floorIndex][branchIndex] = (type, MathF.Round(value), token);
            player.SaveBeanstalkMainData();
        }

        public bool HasBeanstalkUnclaimReward(int floor, int branchIndex) =>
            player.BeanstalkMainData.UnclaimRewards.TryGetValue(floor, out var rewards) && rewards[branchIndex].Amount > 0;

        public bool HasBeanstalkUnclaimReward()
        {
            foreach (var (_, rewards) in player.BeanstalkMainData.UnclaimRewards)
                if (rewards[0].Amount > 0 || rewards[1].Amount > 0) return true;
            return false;
        }
    }
}
