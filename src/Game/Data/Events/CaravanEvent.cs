using System.Globalization;
using static Qel.Data.PreferenceKey;

namespace Qel.Data;

/// <summary>The progress of the caravan event, in either of its forms.</summary>
partial class UserData
{
    const string LocalTime = "MM/dd/yyyy HH:mm:ss";
    readonly PreferenceProperty<List<string>> botNamePool = values.Json<List<string>>(CARAVAN_BOT_NAME_POOL);
    readonly PreferenceProperty<List<LeaderboardEntryInfo>> botLeaderboard = values.Json<List<LeaderboardEntryInfo>>(CARAVAN_BOT_LEADERBOARD);

    public Subject<Unit> OnResetCaravanData { get; } = new();

    /// <summary>The better reward track is bought.</summary>
    public bool HasActiveCaravanVipMode { get => values.Get(HAS_ACTIVE_CARAVAN_VIP_MODE, false); set => values.Set(HAS_ACTIVE_CARAVAN_VIP_MODE, value); }
    /// <summary>A caravan is on its way.</summary>
    public bool HasProcessingCaravan { get => values.Get(HAS_PROCESSING_TIME_CARAVAN, false); set => values.Set(HAS_PROCESSING_TIME_CARAVAN, value); }
    public DateTime CaravanDateProcessing { get => values.Get(PROCESSING_DATE_CARAVAN, default(DateTime)); set => values.Set(PROCESSING_DATE_CARAVAN, value); }
    public float CaravanMinuteProcessing { get => values.Get(PROCESSING_MINUTE_CARAVAN, 0f); set => values.Set(PROCESSING_MINUTE_CARAVAN, value); }
    /// <summary>What was taken of the reward track, as packed bytes.</summary>
    public string CaravanRewardData { get => values.Get(CARAVAN_REWARD_DATA, ""); set => values.Set(CARAVAN_REWARD_DATA, value); }

    /// <summary>When the player last left the map of the event, in local time.</summary>
    public DateTime CaravanOfflineTime
    {
        get => GetLocalTime(CARAVAN_OFFLINE_TIME) ?? game.Wall.Local;
        set => SetLocalTime(CARAVAN_OFFLINE_TIME, value);
    }

    DateTime? GetLocalTime(PreferenceKey key) =>
        DateTime.TryParseExact(values.Get(key, ""), LocalTime, CultureInfo.InvariantCulture, default, out var time) ? time : null;

    void SetLocalTime(PreferenceKey key, DateTime time) => values.Set(key, time.ToString(LocalTime, CultureInfo.InvariantCulture));

    /// <summary>The player must yet see how the event ended for him.</summary>
    public bool HasShowCaravanRewardView { get => values.Get(HAS_SHOW_REWARD_CARAVAN_VIEW, false); set => values.Set(HAS_SHOW_REWARD_CARAVAN_VIEW, value); }
    public bool HasUnclaimCaravanLeaderboardReward
    {
        get => values.Get(HAS_UNCLAIMED_CARAVAN_LEADERBOARD_REWARDS, false);
        set => values.Set(HAS_UNCLAIMED_CARAVAN_LEADERBOARD_REWARDS, value);
    }

    public int FinalCaravanLeaderboardRank { get => values.Get(FINAL_CARAVAN_LEADERBOARD_RANK, 0); set => values.Set(FINAL_CARAVAN_LEADERBOARD_RANK, value); }
    public int FinalCaravanPoint { get => values.Get(FINAL_CARAVAN_POINT, 0); set => values.Set(FINAL_CARAVAN_POINT, value); }

    /// <summary>The server knows of the player's part in this event.</summary>
    public bool HasRegisterLeaderBoardCaravan
    {
        get => values.Get(HAS_REGISTER_LEADERBOARD_CARAVAN, false);
        set => values.Set(HAS_REGISTER_LEADERBOARD_CARAVAN, value);
    }
    /// <summary>It is settled when each rival joined.</summary>
    public bool HasOpenLeaderboard { get => values.Get(HAS_OPEN_LEADERBOARD, false); set => values.Set(HAS_OPEN_LEADERBOARD, value); }
    /// <summary>The row of the table whose points the rivals have.</summary>
    public int BotLeaderboardConfigId { get => values.Get(CARAVAN_BOT_LEADERBOARD_CONFIG_ID, -1); set => values.Set(CARAVAN_BOT_LEADERBOARD_CONFIG_ID, value); }
    /// <summary>Names for the rivals. They keep them for the whole event.</summary>
    public List<string> BotNamePool { get => botNamePool.Value; set => botNamePool.Value = value; }
    public List<LeaderboardEntryInfo> BotLeaderboard { get => botLeaderboard.Value; set => botLeaderboard.Value = value; }

    /// <summary>Wipes a finished event. When it was, and what came of it, stays.</summary>
    public void ResetCaravanData()
    {
        CaravanPoint = 0;
        HasActiveCaravanVipMode = false;
        HasProcessingCaravan = false;
        HasRegisterLeaderBoardCaravan = false;
        foreach (var key in (PreferenceKey[])[EVENT_GOLD, EVENT_ELIXIR]) values.Set(key, 0f);
        values.Set(EVENT_GACHA_LEVEL, 1);
        values.Set(EVENT_GACHA_XP, 0);
        if (GetWorldData(GetEventMapId()) is { } world) world.HasClaimedNewWorldReward = false;
        SaveWorldData();
        ResetCaravanGachaData();
        HasTriggeredCaravanStarterPack = false;
        HasTriggeredCaravanTrail = false;
        HasTriggeredFiestaVault = false;
        BotNamePool = [];
        BotLeaderboard = [];
        BotLeaderboardConfigId = -1;
        HasOpenLeaderboard = false;
        OnResetCaravanData.OnNext(default);
    }

    /// <summary>Takes back the elders and cards that only the event's chests give.</summary>
    public void ResetCaravanGachaData()
    {
        eventGachaPool.Value.ClearAll();
        eventGachaPool.Save();
        RemoveElders(MapType.Event);
        foreach (var elder in elderConfig.Collection)
            if (elder.TargetMapType == MapType.Event && stageChests.Value.ContainsKey(elder.StageType)) stageChests.Value[elder.StageType] = 0;
        stageChests.Save();
    }
}
