using Qel.Data;
using static Qel.Data.PreferenceKey;

namespace Qel.Beanstalk;

/// <summary>What the player's state tells of the beanstalk.</summary>
static class BeanstalkState
{
    extension(UserData player)
    {
        public BeanstalkPart Beanstalk => player.Part<BeanstalkPart>();

        public BeanstalkMainData BeanstalkMainData => player.Beanstalk.Main.Value;
        public BeanstalkScheduleData BeanstalkScheduleData => player.Beanstalk.Schedule.Value;
        public BeanstalkDoubleSpeedData BeanstalkDoubleSpeedData => player.Beanstalk.Speed.Value;
        public List<BeanstalkShopItemData> BeanstalkShopItemDatas => player.Beanstalk.Shop.Value;

        public void SaveBeanstalkMainData() => player.Beanstalk.Main.Save();
        public void SaveBeanstalkScheduleData() => player.Beanstalk.Schedule.Save();
        public void SaveBeanstalkDoubleSpeedData() => player.Beanstalk.Speed.Save();
        public void SaveBeanstalkShopData() => player.Beanstalk.Shop.Save();

        /// <summary>How often it has grown.</summary>
        public int BeanstalkActivationCount
        {
            get => player.Values.Get(BEANSTALK_ACTIVATION_COUNT, 0);
            set => player.Values.Set(BEANSTALK_ACTIVATION_COUNT, value);
        }

        /// <summary>The world whose prices hold in this run.</summary>
        public int BeanstalkCorrelateMapId
        {
            get => player.Values.Get(BEANSTALK_CORRELATE_MAP_ID, player.HighestUnlockedWorld);
            set => player.Values.Set(BEANSTALK_CORRELATE_MAP_ID, value);
        }

        /// <summary>The items of its shop that the player has seen while he could pay for them, each after a semicolon.</summary>
        public string BeanstalkSeenItems { get => player.Values.Get(BEANSTALK_NOTI_REWARD, ""); set => player.Values.Set(BEANSTALK_NOTI_REWARD, value); }
        /// <summary>The most that its box of supplies has ever offered.</summary>
        public float HighestBeanstalkSupply { get => player.Values.Get(MAX_ES_REWARD, 0f); set => player.Values.Set(MAX_ES_REWARD, value); }
        public bool HasReportedBeanstalkShow { get => player.Values.Get(BEAN_EVENT_SHOW, false); set => player.Values.Set(BEAN_EVENT_SHOW, value); }
        public bool HasReportedBeanstalkOpen { get => player.Values.Get(BEAN_EVENT_OPEN, false); set => player.Values.Set(BEAN_EVENT_OPEN, value); }

        /// <summary>When its box of supplies may come again, in ticks of <see cref="UserData.HomeTime"/>.</summary>
        public long NextBeanstalkEmergencySupplyTriggerTime
        {
            get => player.Values.Get(BEANSTALK_EMERGENCY_SUPPLY_TRIGGER_TIME, 0L);
            set => player.Values.Set(BEANSTALK_EMERGENCY_SUPPLY_TRIGGER_TIME, value);
        }

        public int BeanstalkEmergencySupplyUsedCount
        {
            get => player.Values.Get(BEANSTALK_EMERGENCY_SUPPLY_USED_COUNT, 0);
            set => player.Values.Set(BEANSTALK_EMERGENCY_SUPPLY_USED_COUNT, value);
        }

        public void SetClickBeanstalk()
        {
            player.BeanstalkMainData.IsClicked = true;
            player.SaveBeanstalkMainData();
        }
    }
}
