using System.Globalization;
using static Qel.Data.PreferenceKey;

namespace Qel.Data;

/// <summary>A caravan has got all that it asked for, and leaves.</summary>
readonly record struct MsgCaravanDealCompleted(OrderDifficultyType DealType);

/// <summary>The progress of the caravan event, in either of its forms.</summary>
partial class UserData
{
    const string LocalTime = "MM/dd/yyyy HH:mm:ss";
    readonly PreferenceProperty<List<LeaderboardEntryInfo>> botLeaderboard = values.Json<List<LeaderboardEntryInfo>>(CARAVAN_BOT_LEADERBOARD);

    public Subject<Unit> OnResetCaravanData { get; } = new();

    /// <summary>The better reward track is bought.</summary>
    public bool HasActiveCaravanVipMode { get => values.Get(HAS_ACTIVE_CARAVAN_VIP_MODE, false); set => values.Set(HAS_ACTIVE_CARAVAN_VIP_MODE, value); }
    /// <summary>A caravan is on its way.</summary>
    public bool HasProcessingCaravan { get => values.Get(HAS_PROCESSING_TIME_CARAVAN, false); set => values.Set(HAS_PROCESSING_TIME_CARAVAN, value); }
    public DateTime CaravanDateProcessing { get => values.Get(PROCESSING_DATE_CARAVAN, default(DateTime)); set => values.Set(PROCESSING_DATE_CARAVAN, value); }
    public float CaravanMinuteProcessing { get => values.Get(PROCESSING_MINUTE_CARAVAN, 0f); set => values.Set(PROCESSING_MINUTE_CARAVAN, value); }
    /// <summary>What was taken of the reward track.</summary>
    public PreferenceProperty<List<CaravanRewardData>> CaravanRewardData { get; } = values.Packed<List<CaravanRewardData>>(CARAVAN_REWARD_DATA);

    /// <summary>When the player last left the map of the event, in <see cref="HomeTime"/>.</summary>
    public DateTime CaravanOfflineTime
    {
        get => GetLocalTime(CARAVAN_OFFLINE_TIME) ?? HomeTime;
        set => SetLocalTime(CARAVAN_OFFLINE_TIME, value);
    }

    DateTime? GetLocalTime(PreferenceKey key) =>
        DateTime.TryParseExact(values.Get(key, ""), LocalTime, CultureInfo.InvariantCulture, default, out var time) ? time : null;

    void SetLocalTime(PreferenceKey key, DateTime time) => values.Set(key, time.ToString(LocalTime, CultureInfo.InvariantCulture));

    /// <summary>The event is over, whichever kind it was, and is to be wiped once the player has seen its track.</summary>
    public bool HasShowCaravanRewardView { get => values.Get(HAS_SHOW_REWARD_CARAVAN_VIEW, false); set => values.Set(HAS_SHOW_REWARD_CARAVAN_VIEW, value); }

    public int FinalCaravanLeaderboardRank { get => values.Get(FINAL_CARAVAN_LEADERBOARD_RANK, 0); set => values.Set(FINAL_CARAVAN_LEADERBOARD_RANK, value); }
    public int FinalCaravanPoint { get => values.Get(FINAL_CARAVAN_POINT, 0); set => values.Set(FINAL_CARAVAN_POINT, value); }

    /// <summary>The server knows of the player's part in this event.</summary>
    public bool HasRegisterLeaderBoardCaravan
    {
        get => values.Get(HAS_REGISTER_LEADERBOARD_CARAVAN, false);
        set => values.Set(HAS_REGISTER_LEADERBOARD_CARAVAN, value);
    }
    /// <summary>Whether the times at which the made-up rivals join have been drawn.</summary>
    public bool HasOpenLeaderboard { get => values.Get(HAS_OPEN_LEADERBOARD, false); set => values.Set(HAS_OPEN_LEADERBOARD, value); }
    /// <summary>The made-up rivals. They keep their names for the whole event.</summary>
    public List<LeaderboardEntryInfo> BotLeaderboard { get => botLeaderboard.Value; set => botLeaderboard.Value = value; }

    /// <summary>Unlike spending, this counts for no goal and no offer.</summary>
    public void EmptyEventPurses()
    {
        values.Set(EVENT_GOLD, 0f);
        values.Set(EVENT_ELIXIR, 0f);
    }
}
