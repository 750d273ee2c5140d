using Qel.Data;

namespace Qel.Progression;

/// <summary>
/// In older versions, stars raised the pay of quests, tasks and levels, too. What these had promised by then is still paid, wherever the
/// player has not been since.
/// </summary>
sealed class OldPromises(UserData player) : PlayerPart(player)
{
    /// <summary>The stars of such islands.</summary>
    readonly PreferenceProperty<Dictionary<int, int>> stars = player.Values.Json<Dictionary<int, int>>("STAR_PROMISES");

    /// <summary>Gives the stars by which the promises of the present island were raised, once.</summary>
    public int TakeStars()
    {
        if (!stars.Value.Remove(Player.CurrentWorld, out int raisedBy)) return 0;
        stars.Save();
        return raisedBy;
    }

    public void Note() => stars.Value = Player.WorldData.ToDictionary(world => world.Id, world => world.PrestigeLevel);
}

/// <summary>Writes the rest of an old promise beside what it belongs to.</summary>
sealed class PromiseKeeper : Component
{
    [Inject] readonly OldPromises promises = null!;
    [Inject] readonly UserData userData = null!;
    [Inject] readonly QuestConfig quests = null!;
    [Inject] readonly DailyTaskConfig tasks = null!;
    [Inject] readonly TaskBook today = null!;
    [Inject] readonly UserLevelConfig levels = null!;
    [Inject] readonly UnclaimedLevels unclaimed = null!;

    protected override void Start()
    {
        if (promises.TakeStars() is not (> 0 and var stars)) return;
        Raise(userData.Quests, quests.QuestConfigDatas, stars);
        Raise(today.Present, tasks.TaskConfigDatas, stars);
        if (unclaimed.First > 0)
            userData.ChangeResource(CurrencyType.Gold, stars * levels.GetRewards(unclaimed.First, userData.Level).Gold, "LevelUp");
        userData.SaveMapData();
    }

    /// <summary>Raises the rewards of some goals as older versions did: on every island, each star had added as much as the sheet lists.</summary>
    static void Raise(QuestData goals, QuestConfigData[] rows, int stars)
    {
        foreach (var (id, goal) in goals.QuestValueDic)
            if (rows.ElementAtOrDefault(id) is { RewardType: QuestRewardType.Gold or QuestRewardType.Elixir } row)
                goal.GoldBonusFromSkip += row.RewardValue * stars;
    }
}
