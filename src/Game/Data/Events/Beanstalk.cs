using static Qel.Data.PreferenceKey;

namespace Qel.Data;

/// <summary>The beanstalk: its records, its schedule and its shop.</summary>
partial class UserData
{
    public const int CONVERT_POLY_TO_NORMAL_BEAN_RATE = 4;
    [Inject] readonly BeanstalkShopConfig beanstalkShopConfig = null!;
    readonly PreferenceProperty<BeanstalkMainData> beanstalk = values.Json<BeanstalkMainData>(BEANSTALK_MAIN_DATA);
    readonly PreferenceProperty<BeanstalkScheduleData> beanstalkSchedule = values.Json<BeanstalkScheduleData>(BEANSTALK_SCHEDULE_DATA);
    readonly PreferenceProperty<BeanstalkDoubleSpeedData> beanstalkSpeed = values.Json<BeanstalkDoubleSpeedData>(BEANSTALK_DOUBLE_SPEED_DATA);
    readonly PreferenceProperty<List<BeanstalkShopItemData>> beanstalkShop = values.Json<List<BeanstalkShopItemData>>(BEANSTALK_SHOP_DATA);

    public BeanstalkMainData BeanstalkMainData => beanstalk.Value;
    public BeanstalkScheduleData BeanstalkScheduleData => beanstalkSchedule.Value;
    public BeanstalkDoubleSpeedData BeanstalkDoubleSpeedData => beanstalkSpeed.Value;
    public List<BeanstalkShopItemData> BeanstalkShopItemDatas => beanstalkShop.Value;

    /// <summary>How often it has grown.</summary>
    public int BeanstalkActivationCount { get => values.Get(BEANSTALK_ACTIVATION_COUNT, 0); set => values.Set(BEANSTALK_ACTIVATION_COUNT, value); }
    /// <summary>The world whose prices hold in this run.</summary>
    public int BeanstalkCorrelateMapId
    {
        get => values.Get(BEANSTALK_CORRELATE_MAP_ID, HighestUnlockedWorld);
        set => values.Set(BEANSTALK_CORRELATE_MAP_ID, value);
    }

    /// <summary>The items of its shop that the player has seen while he could pay for them, each after a semicolon.</summary>
    public string BeanstalkSeenItems { get => values.Get(BEANSTALK_NOTI_REWARD, ""); set => values.Set(BEANSTALK_NOTI_REWARD, value); }
    /// <summary>The most that its box of supplies has ever offered.</summary>
    public float HighestBeanstalkSupply { get => values.Get(MAX_ES_REWARD, 0f); set => values.Set(MAX_ES_REWARD, value); }
    public bool HasReportedBeanstalkShow { get => values.Get(BEAN_EVENT_SHOW, false); set => values.Set(BEAN_EVENT_SHOW, value); }
    public bool HasReportedBeanstalkOpen { get => values.Get(BEAN_EVENT_OPEN, false); set => values.Set(BEAN_EVENT_OPEN, value); }

    public void SaveBeanstalkMainData() => beanstalk.Save();
    public void SaveBeanstalkScheduleData() => beanstalkSchedule.Save();
    public void SaveBeanstalkDoubleSpeedData() => beanstalkSpeed.Save();
    public void SaveBeanstalkShopData() => beanstalkShop.Save();

    /// <summary>Begins a run. Only the schedule carries over from the last one.</summary>
    public void ActivateBeanstalkEvent(DateTime activationTime)
    {
        var schedule = BeanstalkScheduleData;
        schedule.IsUnlocked = schedule.IsActivated = true;
        schedule.ActivationTime = schedule.LastActiveTime = activationTime;
        schedule.HasLastChance = false; // the beans that it was about are gone
        SaveBeanstalkScheduleData();
        BeanstalkCorrelateMapId = HighestUnlockedWorld;
        BeanstalkActivationCount++;
        beanstalk.Value = new();
        beanstalkSpeed.Value = new();
        beanstalkShop.Value = [];
        LoadBeanstalkShopData();
        OnActivateBeanstalkEvent.OnNext(activationTime.ToLocalTime());
    }

    public void EndBeanstalkEvent(DateTime activationTime, bool hasLastChance)
    {
        var schedule = BeanstalkScheduleData;
        schedule.IsActivated = false;
        schedule.IsEnded = true;
        schedule.ActivationTime = activationTime;
        schedule.HasLastChance = hasLastChance;
        SaveBeanstalkScheduleData();
    }

    /// <summary>For developers: the run, or the rest after it, has begun so much earlier.</summary>
    public void SkipBeanstalkEventTime(TimeSpan timeSpan)
    {
        if (!BeanstalkScheduleData.IsUnlocked) return;
        BeanstalkScheduleData.ActivationTime -= timeSpan;
        SaveBeanstalkScheduleData();
    }

    public void ClearBeanstalkLastChance()
    {
        BeanstalkScheduleData.HasLastChance = false;
        SaveBeanstalkScheduleData();
    }

    public void SetShownBeanstalk()
    {
        BeanstalkScheduleData.IsShown = true;
        SaveBeanstalkScheduleData();
    }

    public void SetClickBeanstalk()
    {
        BeanstalkMainData.IsClicked = true;
        SaveBeanstalkMainData();
    }

    /// <summary>Gives the list one item for each row of the table, which may have changed since it was stored.</summary>
    void LoadBeanstalkShopData()
    {
        var items = BeanstalkShopItemDatas;
        int rows = beanstalkShopConfig.Collection.Length;
        if (items.Count == rows) return;
        if (items.Count > rows) items.RemoveRange(rows, items.Count - rows);
        while (items.Count < rows) items.Add(new() { ItemId = items.Count, HasPurchase = IsKnownFace(items.Count) });
        if (BeanstalkScheduleData.IsUnlocked) SaveBeanstalkShopData();
    }

    /// <summary>Nobody buys a face twice.</summary>
    bool IsKnownFace(int item) => beanstalkShopConfig.GetConfigData(item, BeanstalkCorrelateMapId) is { RewardType: QuestRewardType.Avatar } face
        && avatars.Value.ElementAtOrDefault(face.RewardAmount) is { HasUnlocked: true };

    /// <summary>Brings what older versions have kept into the present form.</summary>
    void LoadBeanstalkData()
    {
        if (BeanstalkMainData.FloorData.Any(floor => floor is not { Status2.Length: 2, WorkerLevel2.Length: 2, Progress2.Length: 2 }))
            beanstalk.Value = new();
        var data = BeanstalkMainData;
        var pig = BeanstalkMainData.Pig;
        if (data.PolychromeAmount > 0 || pig.PolychromeAmount > 0)
        {
            (data.NormalAmount, data.PolychromeAmount) = Exchange(data.NormalAmount, data.PolychromeAmount);
            (pig.NormalAmount, pig.PolychromeAmount) = Exchange(pig.NormalAmount, pig.PolychromeAmount);
            SaveBeanstalkMainData();
        }
        if (BeanstalkScheduleData.IsActivated) BeanstalkScheduleData.IsUnlocked = true;
        LoadBeanstalkShopData();
    }

    static (float Normal, float Polychrome) Exchange(float normal, float polychrome) =>
        (normal + CONVERT_POLY_TO_NORMAL_BEAN_RATE * MathF.Max(0, polychrome), MathF.Min(0, polychrome));
}
