using Engine.Files;
using MemoryPack;
using Qel.Account;
using Qel.Battle;
using Qel.Beanstalk;
using Qel.Data;
using Qel.Gacha;
using Qel.Progression;
using System.Reflection;
using System.Text.Json;

namespace Tests.Data;

/// <summary>Files of players hold these bytes, and each version of the game refuses records that are longer than its own.</summary>
public sealed class RecordTests
{
    static string Bytes<T>(T record) => Convert.ToHexString(MemoryPackSerializer.Serialize(record));

    [Fact]
    public void ANewWorldHasItsKnownBytes() => Assert.Equal(
        "25" + "85000000" + "FFFFFFFFFFFFFFFF" + "FFFFFFFF" + Zeros(24) + "0000" + Zeros(8) // version, experience, level; six empty lists; the order well
        + "01000000" + "00000000" + "01000000" + "01000000" + Zeros(8) // orders
        + "06000000" + "00000000FF" + "01000000FF" + "02000000FF" + "03000000FF" + "04000000FF" + "05000000FF"
        + "01FFFFFFFF" + "FFFFFFFF" + "00000000" + "FFFFFFFF" + "FFFFFFFF" + Zeros(8) + Zeros(4) + Zeros(8) + "000080BF" + "00"
        + "0D" + Zeros(44) + "FF" + "00" + "07" + Zeros(16) + Zeros(4), Bytes(new MapData()));

    public static TheoryData<object, string> Records => new()
    {
        { "Orc", "FCFFFFFF" + "03000000" + "4F7263" },
        { "é", "FDFFFFFF" + "01000000" + "C3A9" },
        { new ResourceAreaData { WorkerDatas = [new(5, 3)] }, "03" + "01000000" + "0500000003000000" + Zeros(8) },
        { new OrderItemData { OrderNumber = 12, Status = OrderItemStatus.Countdown }, "05" + "0C000000" + "00000000" + "02000000" + "00000000" + "FFFFFFFF" },
        { new QuestData(), "03" + "FFFFFFFF" + Zeros(8) },
        { new QuestGoal { Value = 2.5f, HasComplete = true }, "04" + "00002040" + "01" + "00000000" + "00" },
        { new QuestConfigData { QuestValue = "3;4", RewardValue = 7 }, "09" + Zeros(4) + "FCFFFFFF03000000333B34" + Zeros(20) + "07000000" + Zeros(4) },
        { new KelvraPassConfigData { FlowersRequired = 5 }, "10" + Zeros(60) + "05000000" },
        { new ThiefData { RewardToClaim = 3 }, "07" + "000000" + "00000000" + "03000000" + "00000000" + "01" },
        { new ResourceData { ResourceType = ResourceType.Wheat },
            "0D" + "02000000" + "0000803F" + "FFFFFFFFFFFFFFFF" + "00" + Zeros(8) + "0000" + Zeros(12) + "FFFFFFFF" },
        { OrderMarbleBag.Make([(OrderDifficultyType.Short, OrderCurrencyType.GoldType)]),
            "01" + "E7FFFFFF" + "18000000" + Convert.ToHexString("""{"Short":{"GoldType":1}}"""u8) },
        { new KelvraPassData { MapId = "a", DateTimeLocalString = "2025-01-02 03:04:05" },
            "08" + "FEFFFFFF0100000061" + Zeros(14) + "ECFFFFFF13000000"
            + Convert.ToHexString("2025-01-02 03:04:05"u8) + "8040F01DDA2ADD08" },
        { new GachaPool { PriorityItems = new([1, 2]) }, "05" + "00000000" + "00000000" + "020000000100000002000000" + "00000000" + "00000000" },
    };

    [Theory, MemberData(nameof(Records))]
    public void RecordsKeepTheirForm(object record, string expected)
    {
        byte[] bytes = MemoryPackSerializer.Serialize(record.GetType(), record);
        Assert.Equal(expected, Convert.ToHexString(bytes));
        Assert.Equal(bytes, MemoryPackSerializer.Serialize(record.GetType(), MemoryPackSerializer.Deserialize(record.GetType(), bytes)));
    }

    [Fact]
    public void BonusCardsKeepTheirFormWhateverTheirPaddingHolds()
    {
        const string pair = "01000000" + "01000000" + "01";
        var cards = new Dictionary<StageType, bool> { [StageType.Flour] = true };
        Assert.Matches($"^{pair}.{{6}}$", Convert.ToHexString(MemoryPackSerializer.Serialize(cards)));
        Assert.Equal(cards, MemoryPackSerializer.Deserialize<Dictionary<StageType, bool>>(Convert.FromHexString(pair + "020000")));
    }

    public static TheoryData<object, string> Texts => new()
    {
        { new TutorialData { CompletedFlows = [TutorialId.IntroduceGame], CurrentFlow = TutorialId.IntroduceOrder, CurrentStepId = "S" },
            """{"CompletedFlows":[1],"CurrentFlow":2,"CurrentStepId":"S","IsCreatingNewCustomerHalted":false,"ResourceToReturnToStorage":"""
            + """{"resourceType":0,"capacity":0.0},"WaitingFlows":[]}""" },
        { new WorldData { Id = 1, MilestoneRewards = [new(0.25f, true)] },
            """{"id":1,"trueId":0,"hasUnlocked":false,"currentProgressPoint":0,"nextClaimRewardTime":0"""
            + ""","canUnlockNextWorld":false,"hasClaimedNewWorldReward":false,"milestoneRewards":"""
            + """[{"targetPercentage":0.25,"hasClaimed":true}],"hasMaxedOutAllStages":false,"prestigeLevel":0,"hasUnclaimedPrestigeReward":false}""" },
        { new Elder(3, "A", 2), """{"id":3,"name":"A","level":2}""" },
        { new ElderCardData(3, "A", 5), """{"id":3,"name":"A","amount":5}""" },
        { new BattleProgressionData(1, 3, true, false), """{"level":1,"rating":3,"hasUnlocked":true,"hasCompleted":false}""" },
        { new AvatarData(2, true, false), """{"id":2,"hasUnlocked":true,"hasSelected":false}""" },
        { new MarbleBagState { step = 2, hitOccurred = true }, """{"step":2,"hitOccurred":true}""" },
    };

    [Theory, MemberData(nameof(Texts))]
    public void TextsKeepTheirForm(object record, string expected)
    {
        Assert.Equal(expected, RecordText.Of(record));
        Assert.Equal(expected, RecordText.Of(JsonSerializer.Deserialize(expected, record.GetType(), RecordText.Form)));
    }

    /// <summary>Each line is a text of an older version, with something in every member.</summary>
    [Fact]
    public void NothingIsLostOfOldTexts()
    {
        var texts = File.ReadLines(Path.Combine(AppContext.BaseDirectory, "Data", "KeptTexts.txt"))
            .Select(line => line.Split(' ', 2)).ToDictionary(line => line[0], line => (object)line[1]);
        var preferences = new Preferences();
        preferences.Replace(texts);
        var values = new KeptValues(preferences, new());
        var player = new UserData(null!, values);
        object[] owners = [player, .. PlayerPart.MakeAll(player)];
        Assert.Empty(texts.Keys.Except(values.FindUnreadable(texts.ToDictionary(text => text.Key, _ => (object)0)))); // each has its owner
        foreach (object owner in owners)
            foreach (var record in owner.GetType().GetFields(BindingFlags.NonPublic | BindingFlags.Instance))
                record.FieldType.GetProperty("Value")?.GetValue(record.GetValue(owner));
        Assert.DoesNotContain(values.CompareWithTexts(), record => texts.ContainsKey(record.Name));
    }

    [Fact]
    public void WhatOthersWriteIsUnderstood()
    {
        var tree = RecordText.Read<BeanstalkMainData>("""{"floordata":[{"Status2":["Opened",2],"new":{}}],"Pig":null,"BuyOrcCount":"7"}""")!;
        Assert.Equal([BeanstalkFloorStatus.Opened, BeanstalkFloorStatus.Cleared], tree.FloorData[0].Status2);
        Assert.Equal((0, 7), (tree.Pig.Total, tree.BuyOrcCount));
        var schedule = RecordText.Read<BeanstalkScheduleData>(
            """{"ActivationTime":"2025-03-04T05:06:07+07:00","LastActiveTime":"0001-01-01T00:00:00+06:43"}""")!;
        Assert.Equal((new DateTime(2025, 3, 3, 22, 6, 7), 1), (schedule.ActivationTime.ToUniversalTime(), schedule.LastActiveTime.Year));
    }

    /// <summary>Files of older versions end earlier, those of newer ones later.</summary>
    [Fact]
    public void AShorterRecordIsFilledUpAndALongerOneRefused()
    {
        byte[] world = MemoryPackSerializer.Serialize(new MapData { Xp = 7 });
        world[0] = 3; // version, experience, level
        var read = MemoryPackSerializer.Deserialize<MapData>(world)!;
        Assert.Equal((7, 6, true), (read.Xp, read.OrderItemData.Count, read.OrderMarbleBag.IsEmpty()));
        Assert.Empty(MemoryPackSerializer.Deserialize<GachaPool>([1, 2, 0, 0, 0])!.AvailableStages);
        world[0] = 38;
        Assert.Throws<MemoryPackSerializationException>(() => MemoryPackSerializer.Deserialize<MapData>(world));
    }

    static string Zeros(int count) => new('0', count * 2);
}
