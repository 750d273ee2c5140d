using static Qel.Data.PreferenceKey;

namespace Qel.Data;

/// <summary>When and how long the game was played.</summary>
partial class UserData
{
    /// <summary>The number of the last session, counted from 1.</summary>
    public int SessionId { get => values.Get(session_id, 0); set => values.Set(session_id, value); }
    /// <summary>Seconds in all sessions, also those in which game time stood still.</summary>
    public int TotalPlayingTime { get => values.Get(TOTAL_PLAYING_TIME, 0); set => values.Set(TOTAL_PLAYING_TIME, value); }
    /// <summary>Seconds of game time in all sessions.</summary>
    public int TotalRealPlayingTime { get => values.Get(TOTAL_REAL_PLAYING_TIME, 0); set => values.Set(TOTAL_REAL_PLAYING_TIME, value); }
    /// <summary>Seconds of game time in the last session.</summary>
    public int TotalSessionDurationTime { get => values.Get(TOTAL_SESSION_DURATION_TIME, 0); set => values.Set(TOTAL_SESSION_DURATION_TIME, value); }
    /// <summary>Full minutes, counted while the game runs.</summary>
    public int AllTimeTotalRealPlayingTime
    {
        get => values.Get(All_Time_Total_Real_Playing_Time, 0);
        set => values.Set(All_Time_Total_Real_Playing_Time, value);
    }

    /// <summary>The player has agreed to the privacy policy. Nothing begins before.</summary>
    public bool HasAgreedToPolicy => values.Has(POLICY_AGREEMENT);

    public void AgreeToPolicy() => values.Set(POLICY_AGREEMENT, 1);
}
