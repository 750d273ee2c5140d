using System.Security.Cryptography;
using System.Text;

namespace Server;

/// <summary>
/// A board is an event's name and code; it is there as soon as somebody registers. Whoever knows a player's id can change his row,
/// so others see an alias. Of equal scores, the one with less time played comes first.
/// </summary>
sealed class Leaderboards(Database database)
{
    const int TopCount = 3, AllCount = 200;
    const int Success = (int)CmdResult.Success;
    const string NotRegistered = "Not registered on this board.";

    /// <summary>Registering again takes the new name and face, and loses no points.</summary>
    public RegisterLeaderboardResponse Register(RegisterLeaderboardRequest request)
    {
        if (request.UserId == "") return new() { RetMessage = "An id is needed." };
        string alias = RandomNumberGenerator.GetHexString(16, lowercase: true);
        database.Change("""
            INSERT INTO scores (board, player, alias, name, avatar, score, timer) VALUES (@p0, @p1, @p2, @p3, @p4, @p5, @p6)
            ON CONFLICT (board, player) DO UPDATE SET name = excluded.name, avatar = excluded.avatar,
                score = CASE WHEN excluded.score > scores.score THEN excluded.score ELSE scores.score END
            """,
            [
                Board(request.EventName, request.EventCode), Key(request.UserId), alias,
                Encoding.UTF8.GetBytes(request.UserName), request.UserAvatarId, request.FirstScore, request.EventTimer,
            ]);
        return new() { RetCode = Success };
    }

    /// <summary>Totals may arrive in any order. The highest counts.</summary>
    public SubmitLeaderboardScoreResponse Submit(SubmitLeaderboardScoreRequest request)
    {
        int rows = database.Change(
            "UPDATE scores SET score = CASE WHEN @p2 > score THEN @p2 ELSE score END WHERE board = @p0 AND player = @p1",
            [Board(request.EventName, request.EventCode), Key(request.UserId), request.DeltaScore]);
        return rows > 0 ? new() { RetCode = Success } : new() { RetMessage = NotRegistered };
    }

    public ChangeAvatarUserLeaderboardResponse ChangeAvatar(ChangeAvatarUserLeaderboardRequest request)
    {
        int rows = database.Change(
            "UPDATE scores SET avatar = @p2 WHERE board = @p0 AND player = @p1",
            [Board(request.EventName, request.EventCode), Key(request.UserId), request.AvatarId]);
        return rows > 0 ? new() { RetCode = Success } : new() { RetMessage = NotRegistered };
    }

    public GetLeaderboardResponse Top(GetLeaderboardRequest request)
    {
        string board = Board(request.EventName, request.EventCode);
        var (rank, score, timer) = Standing(board, request.UserId);
        return new()
        {
            RetCode = Success,
            Top3Users = JsonText.Of(new TopUsers(Best(board, TopCount, request.UserId))),
            MyRanking = JsonText.Of(new UserEventInfo(request.UserId, request.EventName, request.EventCode, rank, score, timer, false)),
        };
    }

    public GetAllLeaderboardResponse All(GetAllLeaderboardRequest request) => new()
    {
        RetCode = Success,
        AllUsers = JsonText.Of(new AllUsers(Best(Board(request.EventName, request.EventCode), AllCount, request.UserId))),
    };

    List<UserRankingInfo> Best(string board, int count, string asker)
    {
        string askersKey = Key(asker);
        return database.Read(
            "SELECT player, alias, name, score, timer, avatar FROM scores WHERE board = @p0 ORDER BY score DESC, timer, alias LIMIT @p1",
            [board, count],
            row => new UserRankingInfo(
                row.GetString(0) == askersKey ? asker : row.GetString(1),
                Encoding.UTF8.GetString(row.GetFieldValue<byte[]>(2)), row.GetInt32(3), row.GetInt64(4), row.GetInt32(5)));
    }

    (int Rank, int Score, long Timer) Standing(string board, string asker) => database.Read("""
        SELECT 1 + (SELECT COUNT(*) FROM scores WHERE board = me.board AND score > me.score)
                 + (SELECT COUNT(*) FROM scores WHERE board = me.board AND score = me.score AND (timer, alias) < (me.timer, me.alias)),
               score, timer
        FROM scores AS me WHERE board = @p0 AND player = @p1
        """, [board, Key(asker)], row => ((int)row.GetInt64(0), row.GetInt32(1), row.GetInt64(2))).SingleOrDefault();

    static string Board(string name, int code) => Key($"{code} {name}");

    /// <summary>Any text may come, but no database takes any length and any letter as a key.</summary>
    static string Key(string text) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(text)), 0, 16);
}
