using System.Data.Common;
using System.Net;
using Google.Protobuf;
using Google.Protobuf.WellKnownTypes;

namespace Server;

public readonly record struct Reply(HttpStatusCode Status, byte[] Body)
{
    public static Reply Refusal(HttpStatusCode status) => new(status, []);
}

/// <summary>
/// Envelope in, reply out, on any thread. All that it remembers is in the database before it answers, so several can share one.
/// </summary>
/// <param name="now">The local time.</param>
public sealed class GameServer(Terms terms, Database database, Func<DateTime> now)
{
    readonly Schedule schedule = new(terms.Round);
    readonly Backups backups = new(database);
    readonly Leaderboards boards = new(database);

    /// <summary>Whoever has it may load every backup, and change none.</summary>
    public string? OperatorKey { get; init; }
    /// <summary>Hears of failures. No id and no secret gets there.</summary>
    public Action<string> Log { get; init; } = Console.Error.WriteLine;

    /// <param name="authorization">The header of that name.</param>
    public Reply Answer(ReadOnlyMemory<byte> body, string? authorization)
    {
        if (body.Length > Envelope.Largest) return Reply.Refusal(HttpStatusCode.RequestEntityTooLarge);
        if (Envelope.Open(body, terms.HashKey) is not { } envelope) return Reply.Refusal(HttpStatusCode.BadRequest);
        try
        {
            var response = Serve(envelope.Command, envelope.Message.Span, new Sender(authorization, OperatorKey));
            return response == null ? Reply.Refusal(HttpStatusCode.Forbidden) : new(HttpStatusCode.OK, response.ToByteArray());
        }
        catch (InvalidProtocolBufferException)
        {
            return Reply.Refusal(HttpStatusCode.BadRequest);
        }
        catch (Exception problem) when (problem is DbException or IOException or UnauthorizedAccessException)
        {
            Log($"{envelope.Command} has failed: {problem.Message}");
            return Reply.Refusal(HttpStatusCode.InternalServerError);
        }
    }

    /// <summary>Null if the sender has no right to it.</summary>
    IMessage? Serve(CmdId command, ReadOnlySpan<byte> message, Sender sender) => command switch
    {
        CmdId.Login => Login(LoginRequest.Parser.ParseFrom(message)),
        CmdId.LoadData => backups.Load(LoadDataRequest.Parser.ParseFrom(message), sender),
        CmdId.BackupData => backups.Store(BackupDataRequest.Parser.ParseFrom(message), sender),
        CmdId.DeleteData => backups.Delete(DeleteDataRequest.Parser.ParseFrom(message), sender),
        CmdId.RegisterLeaderboard => boards.Register(RegisterLeaderboardRequest.Parser.ParseFrom(message)),
        CmdId.SubmitLeaderboardScore => boards.Submit(SubmitLeaderboardScoreRequest.Parser.ParseFrom(message)),
        CmdId.ChangeAvatarUserLeaderboard => boards.ChangeAvatar(ChangeAvatarUserLeaderboardRequest.Parser.ParseFrom(message)),
        CmdId.GetLeaderboard => boards.Top(GetLeaderboardRequest.Parser.ParseFrom(message)),
        CmdId.GetAllLeaderboard => boards.All(GetAllLeaderboardRequest.Parser.ParseFrom(message)),
        _ => Decline(message),
    };

    LoginResponse Login(LoginRequest request) => new()
    {
        RetCode = (int)CmdResult.Success,
        ServerTime = JsonText.Date(now()),
        EventsConfig = JsonText.Of(schedule.Around(now(), request.ZoneId, request.Platform)),
    };

    /// <summary>No bytes at all are every response, with the retCode FAIL.</summary>
    static Empty Decline(ReadOnlySpan<byte> message)
    {
        Empty.Parser.ParseFrom(message); // what is no message at all is refused as everywhere
        return new();
    }
}
