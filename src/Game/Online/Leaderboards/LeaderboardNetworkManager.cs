using System.Buffers.Binary;
using System.Globalization;
using System.Security.Cryptography;
using Protocol;
using Qel.Analytics;
using Qel.Data;

namespace Qel.Online;

/// <summary>
/// The player on the server's board of <see cref="RunningEvent"/>. Without one nothing is sent. No call is repeated or throws;
/// each tells whether it has worked, and an answer that comes after its event is dropped.
/// </summary>
sealed class LeaderboardNetworkManager : Component
{
    const string Unreadable = "Could not get the leaderboard list";
    [Inject] readonly UserData userData = null!;
    [Inject] readonly LogManager logManager = null!;
    [Inject] readonly NetworkManager network = null!;

    /// <summary>The run in which the player takes part. The rotation of events sets it.</summary>
    public EventConfig? RunningEvent
    {
        get;
        set
        {
            if (value == field) return;
            field = value;
            TopUser = [];
            UserEventInfo = null;
        }
    }

    /// <summary>Asked for rank and time when a registration is reported. Their events put them here.</summary>
    public BaseLeaderboardManager? CaravanBoard { get; set; }
    public BaseLeaderboardManager? MinerBoard { get; set; }

    /// <summary>The best, as last heard. Their names are anybody's text.</summary>
    public IReadOnlyList<UserRankingInfo> TopUser { get; private set; } = [];
    public UserEventInfo? UserEventInfo { get; private set; }

    string UserId => userData.LeaderboardId != "" ? userData.LeaderboardId : userData.LeaderboardId = GenerateUserId();

    public static string GenerateUserId() =>
        $"{BinaryPrimitives.ReadUInt64LittleEndian(RandomNumberGenerator.GetBytes(8)) % 1_000_000_000_000_000_000:D19}";

    protected override void Wake() => userData.OnAvatarChanged.Subscribe(_ => Run(UpdateAvatarUser())).UntilDestroyed(this);

    /// <summary>With success, <see cref="UserData"/> knows that the player is registered, and it is reported.</summary>
    /// <param name="played">Since he has joined the event.</param>
    public async Task<bool> RegisterLeaderboard(int firstScore, TimeSpan played)
    {
        var response = await Send((run, code) => new RegisterLeaderboardCommand(
            UserId, userData.Username, run.Name, code, run.ZoneId ?? "", userData.CurrentAvatar, firstScore, played.Ticks));
        if (response?.RetCode != (int)CmdResult.Success) return false;
        if (RunningEvent?.Name is GameDefine.CARAVAN_NAME or GameDefine.FIESTA_NAME) JoinCaravan();
        if (RunningEvent?.Name is GameDefine.MINER_NAME) JoinMiner();
        return true;
    }

    /// <param name="score">The total so far.</param>
    public async Task<bool> UpdateUserScore(int score)
    {
        var response = await Send((run, code) => new UpdateUserScoreCommand(UserId, code, run.Name, score));
        if (response is { RetCode: (int)CmdResult.Fail }) ForgetRegistration();
        return response?.RetCode == (int)CmdResult.Success;
    }

    /// <summary>Renews <see cref="TopUser"/> and <see cref="UserEventInfo"/>.</summary>
    public async Task<bool> GetLeaderboardTopList()
    {
        var response = await Send((run, code) => new GetLeaderboardCommand(UserId, run.Name, code));
        if (response is null or { Top3Users: "" } || !Take(JsonText.Read<TopUsers>(response.Top3Users)?.Rows)) return false;
        if (JsonText.Read<UserEventInfo>(response.MyRanking) is { } own) UserEventInfo = own;
        else Game.Log.SayOnce(Unreadable);
        return true;
    }

    /// <summary>For developers: puts many more into <see cref="TopUser"/>.</summary>
    public async Task<bool> GetAllUserInLeaderBoard() =>
        await Send((run, code) => new GetAllUserInLeaderBoardCommand(UserId, run.Name, code)) is { } response
        && Take(JsonText.Read<AllUsers>(response.AllUsers)?.Rows);

    Task UpdateAvatarUser() => Send((run, code) => new UpdateUserAvatarCommand(UserId, run.Name, code, userData.CurrentAvatar));

    async Task<T?> Send<T>(Func<EventConfig, int, HttpCommands<T>> command) where T : class, Google.Protobuf.IMessage, new()
    {
        if (RunningEvent is not { } run || !int.TryParse(run.Code, CultureInfo.InvariantCulture, out int code)) return null;
        var (_, response) = await network.Send(command(run, code));
        return run == RunningEvent ? response : null;
    }

    bool Take(IReadOnlyList<UserRankingInfo>? rows)
    {
        if (rows == null) Game.Log.SayOnce(Unreadable);
        else TopUser = [.. rows.OfType<UserRankingInfo>()];
        return rows != null;
    }

    /// <summary>The game may have another server than when the event began. Then the player has yet to register there.</summary>
    void ForgetRegistration()
    {
        if (RunningEvent?.Name is GameDefine.MINER_NAME) userData.HasRegisterLeaderBoardMiner = false;
        else userData.HasRegisterLeaderBoardCaravan = false;
    }

    void JoinCaravan()
    {
        if (userData.HasRegisterLeaderBoardCaravan) return; // several requests may have been on their way
        userData.HasRegisterLeaderBoardCaravan = true;
        int rank = userData.CaravanPoint < userData.CaravanLeaderboardConfig.MinCaravanPoint ? -1 : CaravanBoard?.Rank ?? -1;
        logManager.LogCaravanLeaderBoardJoin((int)userData.CaravanPoint, rank, MinutesOf(CaravanBoard));
    }

    void JoinMiner()
    {
        if (userData.HasRegisterLeaderBoardMiner) return;
        userData.HasRegisterLeaderBoardMiner = true;
        logManager.LogEventZurMinerLeaderboardJoin(
            userData.Level, (int)userData.MinerPoint, MinerBoard?.Rank ?? -1, MinutesOf(MinerBoard), userData.EventMinerIndex);
    }

    static int MinutesOf(BaseLeaderboardManager? board) => (int)(board?.ElapsedTime.TotalMinutes ?? 0);
}
