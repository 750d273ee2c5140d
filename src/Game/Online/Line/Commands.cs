/*
 * Pairs each request that the game sends with its CmdId and the type that its reply is parsed as;
 * the compiler does not check that these belong together. A constructor fills the message at once,
 * and SendCommand turns it into bytes later, on another thread. Without a reply these commands end
 * as Unreachable, since none names another failure.
 */
using Google.Protobuf;
using Protocol;

namespace Qel.Online;

/// <summary>
/// The region follows the time zone's offset without daylight saving: +7 hours gives AS, -5 gives
/// US.
/// </summary>
sealed class LoginCommand(string buildVer) : HttpCommands<LoginResponse>(CmdId.Login,
    new LoginRequest { BuildVersion = buildVer, Platform = GUtils.CurrentPlatformToString(), ZoneId = GUtils.GetUserRegion() });

sealed class LoadDataCommand(string userId) : HttpCommands<LoadDataResponse>(CmdId.LoadData,
    new LoadDataRequest { UserId = userId });

/// <summary>
/// The bytes are copied as the command is made, so later changes to the caller's array do not reach
/// the request.
/// </summary>
sealed class BackupDataCommand(string userId, byte[] userData, string follows = "") : HttpCommands<BackupDataResponse>(CmdId.BackupData,
    new BackupDataRequest { UserId = userId, UserData = ByteString.CopyFrom(userData), Follows = follows });

sealed class DeleteDataCommand(string userId) : HttpCommands<DeleteDataResponse>(CmdId.DeleteData,
    new DeleteDataRequest { UserId = userId });

/// <summary>
/// The message takes no null text, so the caller replaces a missing ZoneId first. The timer is in
/// ticks: one second is 10,000,000.
/// </summary>
sealed class RegisterLeaderboardCommand(
    string userId, string userName, string eventName, int eventCode, string userZone, int userAvatarId, int firstScore, long eventTimer)
    : HttpCommands<RegisterLeaderboardResponse>(CmdId.RegisterLeaderboard, new RegisterLeaderboardRequest
    {
        UserId = userId,
        UserName = userName,
        EventName = eventName,
        EventCode = eventCode,
        UserZone = userZone,
        UserAvatarId = userAvatarId,
        FirstScore = firstScore,
        EventTimer = eventTimer,
    });

/// <summary>
/// DeltaScore carries the total so far, not the gain: 30 points and then 20 more send 30, then 50.
/// </summary>
sealed class UpdateUserScoreCommand(string userId, int eventCode, string eventName, int score)
    : HttpCommands<SubmitLeaderboardScoreResponse>(CmdId.SubmitLeaderboardScore,
        new SubmitLeaderboardScoreRequest { UserId = userId, EventName = eventName, EventCode = eventCode, DeltaScore = score });

sealed class UpdateUserAvatarCommand(string userId, string eventName, int eventCode, int userAvatarId)
    : HttpCommands<ChangeAvatarUserLeaderboardResponse>(CmdId.ChangeAvatarUserLeaderboard,
        new ChangeAvatarUserLeaderboardRequest { UserId = userId, EventName = eventName, EventCode = eventCode, AvatarId = userAvatarId });

sealed class GetLeaderboardCommand(string userId, string eventName, int eventCode)
    : HttpCommands<GetLeaderboardResponse>(CmdId.GetLeaderboard,
        new GetLeaderboardRequest { UserId = userId, EventName = eventName, EventCode = eventCode });

sealed class GetAllUserInLeaderBoardCommand(string userId, string eventName, int eventCode)
    : HttpCommands<GetAllLeaderboardResponse>(CmdId.GetAllLeaderboard,
        new GetAllLeaderboardRequest { UserId = userId, EventName = eventName, EventCode = eventCode });
