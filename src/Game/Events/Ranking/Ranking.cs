using Engine.Tools;
using Protocol;
using Qel.Data;

namespace Qel.Events;

/// <summary>A board at one moment.</summary>
/// <param name="Leaders">The best three, the player too if he is one of them.</param>
/// <param name="Row">Says what each band takes.</param>
sealed record Standings(IReadOnlyList<LeaderboardEntryInfo> Leaders, LeaderboardEntryInfo Me, BotConfig Row)
{
    public bool InTop3 => Leaders.Contains(Me);
}

/// <summary>Ranks the player among the server's best and made-up rivals. These keep names and faces for a run, and gain points by the hour.</summary>
sealed class Ranking(TimedEvent kind, UserData userData, int avatarCount, RandomSource random)
{
    const int LeaderCount = 3;
    readonly Rivals rivals = userData.Part<Rivals>();

    public TimedEvent Kind => kind;

    /// <summary>How far the made-up rivals are at present. The last row holds once the event is over.</summary>
    public BotConfig CurrentBotConfig
    {
        get
        {
            foreach (var row in kind.Board.BotData)
                if (kind.IsRunning && row.EventTime > kind.ElapsedTime.TotalHours) return row;
            return kind.Board.BotData[^1];
        }
    }

    /// <summary>The present time of the event. It stops at the end, as nobody's playing time grows after that.</summary>
    DateTime Now => kind.IsRunning ? userData.EventStartDate + kind.ElapsedTime : userData.EventEndDate;

    public Standings Compute(IEnumerable<UserRankingInfo> topUsers)
    {
        var row = CurrentBotConfig;
        var me = new LeaderboardEntryInfo
        {
            Point = kind.Points,
            Name = userData.Username,
            AvatarId = userData.CurrentAvatar,
            PlayingTime = Now - userData.UserJoinEventDate,
            IsMe = true,
        };
        // What strangers send can change how a board looks, but not the rank that is paid.
        var others = topUsers.Where(user => kind is { IsRunning: true, Board.ShowsServerPlayers: true } && user.UserId != userData.LeaderboardId).Select(EntryOf);
        LeaderboardEntryInfo[] all = [.. GetBotLeaderboard(row), .. others, me];
        LeaderboardEntryInfo[] leaders = [.. all.OrderByDescending(entry => entry.Point).ThenBy(entry => entry.PlayingTime).Take(LeaderCount)];
        foreach (var (place, leader) in leaders.Index())
        {
            leader.Rank = place + 1;
            if (leader.IsBot) leader.PlayingTime = Now - leader.BotJoinTime;
        }
        if (!leaders.Contains(me)) me.Rank = kind.Board.ComputeMyRank(me.Point, row.TopPoints, leaders);
        return new(leaders, me, row);
    }

    static LeaderboardEntryInfo EntryOf(UserRankingInfo user) =>
        new() { Point = user.Score, Name = user.UserName ?? "", AvatarId = user.UserAvatarId, PlayingTime = new(user.EventTimer) };

    IEnumerable<LeaderboardEntryInfo> GetBotLeaderboard(BotConfig row)
    {
        if (rivals.BotLeaderboard.Count < row.BotPoints.Length) rivals.BotLeaderboard = MakeRivals(row.BotPoints.Length);
        return rivals.BotLeaderboard.Zip(row.BotPoints.OrderDescending(), (rival, points) => new LeaderboardEntryInfo
        {
            Point = points,
            Name = rival.Name,
            AvatarId = rival.AvatarId,
            BotJoinTime = rival.BotJoinTime,
            IsBot = true,
        });
    }

    /// <summary>Adds made-up rivals until there are so many. Those that are there stay.</summary>
    List<LeaderboardEntryInfo> MakeRivals(int count)
    {
        List<LeaderboardEntryInfo> made = [.. rivals.BotLeaderboard];
        string[] names = [.. kind.Board.BotNamePool.Except(made.Select(rival => rival.Name))];
        random.Shuffle<string>(names);
        made.AddRange(names.Take(count - made.Count).Select(name => new LeaderboardEntryInfo
        {
            Name = name,
            AvatarId = random.Whole(0, avatarCount),
            BotJoinTime = userData.EventStartDate.AddMinutes(random.Number(0, kind.Board.MaxBotJoinTime)),
            IsBot = true,
        }));
        return made;
    }
}
