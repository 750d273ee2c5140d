using System.Buffers.Binary;
using System.Globalization;
using System.Security.Cryptography;
using Protocol;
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

    /// <summary>Whether the board of <see cref="RunningEvent"/> has the player, told when the server has taken him or does not know him.</summary>
    public Subject<bool> OnRegistered { get; } = new();

    /// <summary>The best, as last heard. Their names are anybody's text.</summary>
    public IReadOnlyList<UserRankingInfo> TopUser { get; private set; } = [];
    public UserEventInfo? UserEventInfo { get; private set; }

    string UserId => userData.LeaderboardId != "" ? userData.LeaderboardId : userData.LeaderboardId = GenerateUserId();

    public static string GenerateUserId() =>
        $"{BinaryPrimitives.ReadUInt64LittleEndian(RandomNumberGenerator.GetBytes(8)) % 1_000_000_000_000_000_000:D19}";

    protected override void Wake() => userData.OnAvatarChanged.Subscribe(_ => Run(UpdateAvatarUser())).UntilDestroyed(this);

    /// <param name="played">Since he has joined the event.</param>
    public async Task<bool> RegisterLeaderboard(int firstScore, TimeSpan played)
    {
        var response = await Send((run, code) => new RegisterLeaderboardCommand(
            UserId, userData.Username, run.Name, code, run.ZoneId ?? "", userData.CurrentAvatar, firstScore, played.Ticks));
        if (response?.RetCode != (int)CmdResult.Success) return false;
        OnRegistered.OnNext(true);
        return true;
    }

    /// <param name="score">The total so far.</param>
    public async Task<bool> UpdateUserScore(int score)
    {
        var response = await Send((run, code) => new UpdateUserScoreCommand(UserId, code, run.Name, score));
        if (response is { RetCode: (int)CmdResult.Fail }) OnRegistered.OnNext(false);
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
}
