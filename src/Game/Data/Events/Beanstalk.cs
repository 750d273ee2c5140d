using static Qel.Data.PreferenceKey;

namespace Qel.Data;

/// <summary>The beanstalk.</summary>
partial class UserData
{
    const int NormalBeansForAPolychromeOne = 4;
    readonly PreferenceProperty<BeanstalkMainData> beanstalk = values.Json<BeanstalkMainData>(BEANSTALK_MAIN_DATA);
    readonly PreferenceProperty<BeanstalkScheduleData> beanstalkSchedule = values.Json<BeanstalkScheduleData>(BEANSTALK_SCHEDULE_DATA);

    public BeanstalkMainData BeanstalkMainData => beanstalk.Value;
    public BeanstalkScheduleData BeanstalkScheduleData => beanstalkSchedule.Value;
    /// <summary>How often it has grown.</summary>
    public int BeanstalkActivationCount { get => values.Get(BEANSTALK_ACTIVATION_COUNT, 0); set => values.Set(BEANSTALK_ACTIVATION_COUNT, value); }

    public void SaveBeanstalkMainData() => beanstalk.Save();

    /// <summary>Brings what older versions have kept into the present form.</summary>
    void LoadBeanstalkData()
    {
        if (BeanstalkMainData.FloorData.Any(floor => floor.Status2 is not { Length: 2 })) beanstalk.Value = new();
        var data = BeanstalkMainData;
        var pig = BeanstalkMainData.Pig;
        if (data.PolychromeAmount > 0 || pig is { PolychromeAmount: > 0 })
        {
            (data.NormalAmount, data.PolychromeAmount) = Exchange(data.NormalAmount, data.PolychromeAmount);
            if (pig != null) (pig.NormalAmount, pig.PolychromeAmount) = Exchange(pig.NormalAmount, pig.PolychromeAmount);
            SaveBeanstalkMainData();
        }
        if (BeanstalkScheduleData.IsActivated) BeanstalkScheduleData.IsUnlocked = true;
    }

    static (float Normal, float Polychrome) Exchange(float normal, float polychrome) =>
        (normal + NormalBeansForAPolychromeOne * MathF.Max(0, polychrome), MathF.Min(0, polychrome));
}
