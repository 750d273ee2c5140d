using Qel.Data;
using static Qel.Data.PreferenceKey;

namespace Qel.Events;

/// <summary>A line of a leaderboard. The player's rivals are kept as such.</summary>
sealed class LeaderboardEntryInfo
{
    public int Rank { get; set; }
    public float Point { get; set; }
    public string Name { get; set; } = "";
    public int AvatarId { get; set; }
    public bool IsMe { get; set; }
    public bool IsBot { get; set; }
    public TimeSpan PlayingTime { get; set; }
    public DateTime BotJoinTime { get; set; }
    public DateTime EventEndDate { get; set; }
}

/// <summary>The made-up rivals. They keep their names for the whole event.</summary>
sealed class Rivals(UserData player) : PlayerPart(player)
{
    readonly PreferenceProperty<List<LeaderboardEntryInfo>> all = player.Values.Json<List<LeaderboardEntryInfo>>(CARAVAN_BOT_LEADERBOARD);

    public List<LeaderboardEntryInfo> BotLeaderboard { get => all.Value; set => all.Value = value; }

    /// <summary>Gives those of old the end of their event, if it was drawn when they join.</summary>
    public void NoteEnd()
    {
        if (!Player.Values.Get(HAS_OPEN_LEADERBOARD, false)) return;
        foreach (var rival in BotLeaderboard)
            if (rival.IsBot && rival.EventEndDate == default) rival.EventEndDate = Player.EventEndDate;
        all.Save();
    }
}
