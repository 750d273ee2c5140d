using System.Security.Cryptography;
using System.Text;

namespace Server;

/// <summary>
/// A board is an event's name and code; it is there while the schedule has that run, and some weeks longer. Whoever knows a player's id can
/// change his row, so others see an alias. Of equal scores, the one with less time played comes first.
/// </summary>
sealed class Leaderboards(Database database, Schedule schedule, Func<DateTime> now)
{
    const int TopCount = 3, AllCount = 200, SweptAtOnce = 1000;
    const int Success = (int)CmdResult.Success;
    const string NotRegistered = "Not registered on this board.";
    static readonly TimeSpan keeping = TimeSpan.FromDays(3 * 7);

    /// <summary>Puts a player on a board. Registering again takes the new name and face, and loses no points.</summary>
    public async Task<RegisterLeaderboardResponse> Register(RegisterLeaderboardRequest request, Sender sender)
    {
        if (request.UserId == "") return new() { RetMessage = "An id is needed." };
        if (!PlayerNames.Allow(request.UserName)) return new() { RetMessage = "No player can have that name." };
        if (schedule.FindRunning(request.EventName, request.EventCode, now()) is not { } run) return new() { RetMessage = "That event is not on." };
        string board = Board(run), player = Key(request.UserId), alias = RandomNumberGenerator.GetHexString(16, lowercase: true);
        var known = await database.Read("SELECT 1 FROM scores WHERE board = @p0 AND player = @p1", [board, player], row => true);
        if (known is [] && !sender.MayBring(Newcomer.Competitor)) return new() { RetMessage = Sender.TooMany };
        await database.Change("""
            INSERT INTO scores (board, player, alias, name, avatar, score, timer) VALUES (@p0, @p1, @p2, @p3, @p4, @p5, @p6)
            ON CONFLICT (board, player) DO UPDATE SET name = excluded.name, avatar = excluded.avatar,
                score = CASE WHEN excluded.score > scores.score THEN excluded.score ELSE scores.score END
            """,
            [
                board, player, alias, Encoding.UTF8.GetBytes(request.UserName), request.UserAvatarId,
                run.Believe(request.FirstScore, now()), Math.Clamp(request.EventTimer, 0, run.Kind.Duration.Ticks),
            ]);
        return new() { RetCode = Success };
    }

    /// <summary>Takes the total of a player. Totals may arrive in any order; the highest counts.</summary>
    public async Task<SubmitLeaderboardScoreResponse> Submit(SubmitLeaderboardScoreRequest request)
    {
        if (schedule.FindRunning(request.EventName, request.EventCode, now()) is not { } run) return new() { RetMessage = NotRegistered };
        int rows = await database.Change(
            "UPDATE scores SET score = CASE WHEN @p2 > score THEN @p2 ELSE score END WHERE board = @p0 AND player = @p1",
            [Board(run), Key(request.UserId), run.Believe(request.DeltaScore, now())]);
        return rows > 0 ? new() { RetCode = Success } : new() { RetMessage = NotRegistered };
    }

    public async Task<ChangeAvatarUserLeaderboardResponse> ChangeAvatar(ChangeAvatarUserLeaderboardRequest request)
    {
        int rows = await database.Change(
            "UPDATE scores SET avatar = @p2 WHERE board = @p0 AND player = @p1",
            [Board(request.EventName, request.EventCode), Key(request.UserId), request.AvatarId]);
        return rows > 0 ? new() { RetCode = Success } : new() { RetMessage = NotRegistered };
    }

    public async Task<GetLeaderboardResponse> Top(GetLeaderboardRequest request)
    {
        string board = Board(request.EventName, request.EventCode);
        var (rank, score, timer) = await Standing(board, request.UserId);
        return new()
        {
            RetCode = Success,
            Top3Users = JsonText.Of(new TopUsers(await Best(board, TopCount, request.UserId))),
            MyRanking = JsonText.Of(new UserEventInfo(request.UserId, request.EventName, request.EventCode, rank, score, timer, false)),
        };
    }

    public async Task<GetAllLeaderboardResponse> All(GetAllLeaderboardRequest request) => new()
    {
        RetCode = Success,
        AllUsers = JsonText.Of(new AllUsers(await Best(Board(request.EventName, request.EventCode), AllCount, request.UserId))),
    };

    /// <summary>Removes the boards of runs that are long over, a few rows at a time, since players want to write meanwhile.</summary>
    public async Task Sweep()
    {
        var kept = schedule.Between(now() - keeping, now() + Schedule.Zones).Select(Board);
        var boards = await database.Read("SELECT DISTINCT board FROM scores", [], row => row.GetString(0));
        foreach (string board in boards.Except(kept))
            while (await SweepSome(board) > 0) { }
    }

    Task<int> SweepSome(string board) => database.Change(
        "DELETE FROM scores WHERE board = @p0 AND player IN (SELECT player FROM scores WHERE board = @p0 LIMIT @p1)", [board, SweptAtOnce]);

    Task<List<UserRankingInfo>> Best(string board, int count, string asker)
    {
        string askersKey = Key(asker);
        return database.Read(
            """
            SELECT player, alias, substr(name, 1, @p2), score, timer, avatar FROM scores
            WHERE board = @p0 ORDER BY score DESC, timer, alias LIMIT @p1
            """,
            [board, count, PlayerNames.Longest], // older rows may have names of any length
            row => new UserRankingInfo(
                row.GetString(0) == askersKey ? asker : row.GetString(1),
                Encoding.UTF8.GetString(row.GetFieldValue<byte[]>(2)), row.GetInt32(3), row.GetInt64(4), row.GetInt32(5)));
    }

    async Task<(int Rank, int Score, long Timer)> Standing(string board, string asker) => (await database.Read("""
        SELECT 1 + (SELECT COUNT(*) FROM scores WHERE board = me.board AND score > me.score)
                 + (SELECT COUNT(*) FROM scores WHERE board = me.board AND score = me.score AND (timer, alias) < (me.timer, me.alias)),
               score, timer
        FROM scores AS me WHERE board = @p0 AND player = @p1
        """, [board, Key(asker)], row => ((int)row.GetInt64(0), row.GetInt32(1), row.GetInt64(2)))).SingleOrDefault();

    static string Board(Run run) => Board(run.Kind.Name, run.Code);

    static string Board(string name, int code) => Key($"{code} {name}");

    /// <summary>The key for a text. Any text may come, but no database takes any length and any letter as a key.</summary>
    static string Key(string text) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(text)), 0, 16);
}
