using Qel.Data;
using Qel.Production;
using Qel.Progression;

namespace Tests;

public sealed class QuestTests
{
    [Fact]
    public void EachQuestCountsWhatIsDonePaysOnceAndLeadsToTheNext()
    {
        using var world = new TestWorld();
        var (player, quests) = (world.UserData, world.Get<QuestManager>());
        Assert.Null(quests.CurrentQuest);
        player.Xp = 6;
        Assert.Equal(QuestKey.BuyXOrc, quests.CurrentQuest!.Row.QuestKey);
        quests.InvokeEventTrigger(QuestKey.BuyXOrc);
        Assert.False(quests.ClaimReward());
        quests.InvokeEventTrigger(QuestKey.BuyXOrc);
        float elixir = player.Elixir;
        Assert.True(quests.ClaimReward());
        Assert.False(quests.ClaimReward());
        Assert.Equal((elixir + 6, StageType.Order), (player.Elixir, quests.CurrentQuest!.Row.ProductionStageType));
    }

    [Fact]
    public void WhatIsSoAlreadyIsDoneAtOnceAndQuestsOfTheFutureArePassedOver()
    {
        using var world = new TestWorld();
        var (player, quests) = (world.UserData, world.Get<QuestManager>());
        player.Quests.CurrentStep = 9; // reach level 4
        player.Xp = 50_000;
        Assert.Equal((QuestKey.UpToLevelX, true), (quests.CurrentQuest!.Row.QuestKey, quests.CurrentQuest!.IsReached));
        quests.ClaimReward();
        Assert.NotEqual(QuestKey.HaveXOrcManager, quests.CurrentQuest!.Row.QuestKey);
    }

    [Fact]
    public void ProgressOutlivesTheWorldAndDamage()
    {
        string folder = TestFolder.Create();
        using (var world = new TestWorld(folder))
        {
            world.UserData.Quests.CurrentStep = 7; // gather 30 wheat
            world.UserData.Xp = 6;
            world.Get<QuestManager>().InvokeEventTrigger(QuestKey.CollectXResource, new() { ResourceType = ResourceType.Apple, Count = 5 });
            world.Get<QuestManager>().InvokeEventTrigger(QuestKey.CollectXResource, new() { ResourceType = ResourceType.Wheat, Count = 12 });
        }
        using (var world = new TestWorld(folder)) Assert.Equal(12, world.Get<QuestManager>().CurrentQuest!.Value);
    }
}
