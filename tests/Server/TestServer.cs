using System.Net;
using Google.Protobuf;
using Protocol;
using Server;

namespace Tests;

/// <summary>A server on an empty database, asked without a network.</summary>
sealed class TestServer : IDisposable
{
    public const int HashKey = 1000;
    public const string OperatorKey = "the operator's key";
    public static readonly Terms Terms = new(HashKey,
        [new("Caravan", TimeSpan.FromHours(48), TimeSpan.FromHours(24)), new("Miner", TimeSpan.FromHours(36), TimeSpan.FromHours(12))]);

    readonly Databases place;
    readonly Database database;

    public TestServer(string kind = "SQLite", string? operatorKey = OperatorKey) : this(new Databases(kind), operatorKey) { }

    /// <summary>A second one on the same database.</summary>
    public TestServer(TestServer other) : this(other.place, OperatorKey) { }

    TestServer(Databases place, string? operatorKey)
    {
        this.place = place;
        database = place.Open();
        Server = new(Terms, database, () => Now) { OperatorKey = operatorKey, Log = Assert.Fail };
    }

    public GameServer Server { get; }
    public DateTime Now { get; set; } = new(2027, 3, 4, 5, 6, 7);

    public static byte[] Seal(CmdId command, IMessage request) => new Envelope(command, request.ToByteArray()).Seal(HashKey);

    public Reply Send(CmdId command, IMessage request, string? secret = null) =>
        Server.Answer(Seal(command, request), secret == null ? null : $"Bearer {secret}");

    public T Ask<T>(CmdId command, IMessage request, string? secret = null) where T : IMessage, new()
    {
        var reply = Send(command, request, secret);
        Assert.Equal(HttpStatusCode.OK, reply.Status);
        var response = new T();
        response.MergeFrom(reply.Body);
        return response;
    }

    public int Store(string secret, byte[] backup) => Follow(secret, backup, "").RetCode;

    public BackupDataResponse Follow(string secret, byte[] backup, string follows) => Ask<BackupDataResponse>(
        CmdId.BackupData, new BackupDataRequest { UserId = Accounts.IdOf(secret), UserData = ByteString.CopyFrom(backup), Follows = follows }, secret);

    public LoadDataResponse Load(string secret) =>
        Ask<LoadDataResponse>(CmdId.LoadData, new LoadDataRequest { UserId = Accounts.IdOf(secret) }, secret);

    public int Register(string id, int score, string? name = null, string board = "Caravan", int code = 7, long timer = 0) =>
        Ask<RegisterLeaderboardResponse>(CmdId.RegisterLeaderboard, new RegisterLeaderboardRequest
        {
            UserId = id,
            UserName = name ?? id.ToUpperInvariant(),
            EventName = board,
            EventCode = code,
            FirstScore = score,
            EventTimer = timer,
        }).RetCode;

    public int Score(string id, int total) => Ask<SubmitLeaderboardScoreResponse>(
        CmdId.SubmitLeaderboardScore, new SubmitLeaderboardScoreRequest { UserId = id, EventName = "Caravan", EventCode = 7, DeltaScore = total }).RetCode;

    public (IReadOnlyList<UserRankingInfo> Top, UserEventInfo Mine) Board(string id, string board = "Caravan", int code = 7)
    {
        var response = Ask<GetLeaderboardResponse>(CmdId.GetLeaderboard, new GetLeaderboardRequest { UserId = id, EventName = board, EventCode = code });
        return (JsonText.Read<TopUsers>(response.Top3Users)!.Rows, JsonText.Read<UserEventInfo>(response.MyRanking)!);
    }

    public void Dispose() => database.Dispose();
}
