using System.Net;
using Google.Protobuf;
using Protocol;
using Server;

namespace Tests.Server;

/// <summary>A server on an empty database, asked without a network.</summary>
sealed class TestServer : IDisposable
{
    public const int HashKey = 1000;
    public const string OperatorKey = "the operator's key";
    /// <summary>The runs of those days.</summary>
    public const int Caravan = 315, Miner = 316;
    public static readonly Terms Terms = new(HashKey,
    [
        new("Caravan", TimeSpan.FromHours(48), TimeSpan.FromHours(24)) { MostPoints = 9000 },
        new("Miner", TimeSpan.FromHours(36), TimeSpan.FromHours(12)) { PointsAnHour = 100 },
    ]);

    readonly Database database;

    /// <summary>Whether newcomers get in.</summary>
    public Func<Newcomer, bool> Admits { get; set; } = _ => true;

    public TestServer(string kind = "SQLite", string? operatorKey = OperatorKey) : this(new Databases(kind).Open(), Assert.Fail, operatorKey) { }

    public TestServer(Database database, Action<string> log, string? operatorKey = null)
    {
        this.database = database;
        Server = new(Terms, database, () => Now) { OperatorKey = operatorKey, Log = log };
    }

    public GameServer Server { get; }
    /// <summary>Between the two runs. For somebody on earth the first still goes on, and for another the second has begun.</summary>
    public DateTime Now { get; set; } = new(2027, 3, 5, 0, 0, 0);

    public static byte[] Seal(CmdId command, IMessage request) => new Envelope(command, request.ToByteArray()).Seal(HashKey);

    public Reply Send(CmdId command, IMessage request, string? secret = null) => Send(Seal(command, request), secret);

    public Reply Send(byte[] envelope, string? secret) =>
        Task.Run(() => Server.Answer(envelope, secret == null ? null : $"Bearer {secret}", Admits)).Result;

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

    public int Register(string id, int score, string? name = null, string board = "Caravan", int code = Caravan, long timer = 0) =>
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
        CmdId.SubmitLeaderboardScore, new SubmitLeaderboardScoreRequest { UserId = id, EventName = "Caravan", EventCode = Caravan, DeltaScore = total }).RetCode;

    public (IReadOnlyList<UserRankingInfo> Top, UserEventInfo Mine) Board(string id, string board = "Caravan", int code = Caravan)
    {
        var response = Ask<GetLeaderboardResponse>(CmdId.GetLeaderboard, new GetLeaderboardRequest { UserId = id, EventName = board, EventCode = code });
        return (JsonText.Read<TopUsers>(response.Top3Users)!.Rows, JsonText.Read<UserEventInfo>(response.MyRanking)!);
    }

    public void Dispose() => database.Dispose();
}
