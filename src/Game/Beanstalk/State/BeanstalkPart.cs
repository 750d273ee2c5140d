using Qel.Account;
using Qel.Data;
using static Qel.Data.PreferenceKey;

namespace Qel.Beanstalk;

/// <summary>The records that are kept of the beanstalk. <see cref="BeanstalkState"/> and <see cref="Beans"/> give them to everybody.</summary>
sealed class BeanstalkPart(UserData player) : PlayerPart(player)
{
    [Inject] readonly BeanstalkShopConfig shopConfig = null!;
    [Inject] readonly BeanstalkTreeConfig config = null!;

    public PreferenceProperty<BeanstalkMainData> Main { get; } = player.Values.Json<BeanstalkMainData>(BEANSTALK_MAIN_DATA);
    public PreferenceProperty<BeanstalkScheduleData> Schedule { get; } = player.Values.Json<BeanstalkScheduleData>(BEANSTALK_SCHEDULE_DATA);
    public PreferenceProperty<BeanstalkDoubleSpeedData> Speed { get; } = player.Values.Json<BeanstalkDoubleSpeedData>(BEANSTALK_DOUBLE_SPEED_DATA);
    public PreferenceProperty<List<BeanstalkShopItemData>> Shop { get; } = player.Values.Json<List<BeanstalkShopItemData>>(BEANSTALK_SHOP_DATA);

    public BeanstalkTreeConfig Config => config;
    public Subject<Unit> FruitChanged { get; } = new();
    public Subject<Unit> TotalFruitChanged { get; } = new();

    public override void BringUpToDate()
    {
        if (Main.Value.FloorData.Any(floor => floor is not { Status2.Length: 2, WorkerLevel2.Length: 2, Progress2.Length: 2 })) Main.Value = new();
        var data = Main.Value;
        var pig = data.Pig;
        if (data.PolychromeAmount > 0 || pig.PolychromeAmount > 0)
        {
            (data.NormalAmount, data.PolychromeAmount) = Exchange(data.NormalAmount, data.PolychromeAmount);
            (pig.NormalAmount, pig.PolychromeAmount) = Exchange(pig.NormalAmount, pig.PolychromeAmount);
            Main.Save();
        }
        if (Schedule.Value.IsActivated) Schedule.Value.IsUnlocked = true;
        FillShop();
    }

    /// <summary>Older versions did not count the runs.</summary>
    public void CountFirstRun()
    {
        bool hasBegun = Schedule.Value is { IsUnlocked: true } or { IsActivated: true };
        if (hasBegun && !Player.Values.Has(BEANSTALK_ACTIVATION_COUNT)) Player.BeanstalkActivationCount = 1;
    }

    static (float Normal, float Polychrome) Exchange(float normal, float polychrome) =>
        (normal + Beans.NormalForPolychrome * MathF.Max(0, polychrome), MathF.Min(0, polychrome));

    /// <summary>Gives the list one item for each row of the table, which may have changed since it was stored.</summary>
    public void FillShop()
    {
        var items = Shop.Value;
        int rows = shopConfig.Collection.Length;
        if (items.Count == rows) return;
        if (items.Count > rows) items.RemoveRange(rows, items.Count - rows);
        while (items.Count < rows) items.Add(new() { ItemId = items.Count, HasPurchase = IsKnownFace(items.Count) });
        if (Schedule.Value.IsUnlocked) Shop.Save();
    }

    /// <summary>Whether an item is a face that the player has already. Nobody buys one twice.</summary>
    bool IsKnownFace(int item) => shopConfig.GetConfigData(item, Player.BeanstalkCorrelateMapId) is { RewardType: QuestRewardType.Avatar } face
        && Player.Part<Faces>().IsUnlocked(face.RewardAmount);
}
