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
    /// <summary>Letters in any text of a request. The longest that games send, names and ids of accounts, have 32.</summary>
    const int LongestText = 64;
    readonly Schedule schedule = new(terms.Round);
    readonly Backups backups = new(database);
    readonly Leaderboards boards = new(database, new(terms.Round), now);
    readonly Complaints complaints = new(now);

    /// <summary>Whoever has it may load every backup, and change none.</summary>
    public string? OperatorKey { get; init; }
    /// <summary>Hears of failures. No id and no secret gets there.</summary>
    public Action<string> Log { get; init; } = Console.Error.WriteLine;

    /// <param name="authorization">The header of that name.</param>
    /// <param name="mayBring">Limits what strangers add. Without it, nothing does.</param>
    public async Task<Reply> Answer(ReadOnlyMemory<byte> body, string? authorization, Func<Newcomer, bool>? mayBring = null)
    {
        if (body.Length > Envelope.Largest) return Reply.Refusal(HttpStatusCode.RequestEntityTooLarge);
        if (Envelope.Open(body, terms.HashKey) is not { } envelope) return Reply.Refusal(HttpStatusCode.BadRequest);
        if (envelope.Command != CmdId.BackupData && body.Length > Envelope.LargestWithoutBackup)
            return Reply.Refusal(HttpStatusCode.RequestEntityTooLarge);
        try
        {
            var response = await Serve(envelope.Command, envelope.Message, new(authorization, OperatorKey, mayBring));
            return response == null ? Reply.Refusal(HttpStatusCode.Forbidden) : new(HttpStatusCode.OK, response.ToByteArray());
        }
        catch (Exception problem) when (problem is InvalidProtocolBufferException or InvalidDataException)
        {
            return Reply.Refusal(HttpStatusCode.BadRequest);
        }
        catch (Exception problem) when (IsOfDatabase(problem))
        {
            Complain($"{envelope.Command}", problem);
            return Reply.Refusal(HttpStatusCode.InternalServerError);
        }
    }

    /// <summary>Removes the boards of runs that are long over. To be called now and then.</summary>
    public async Task SweepBoards()
    {
        try { await boards.Sweep(); }
        catch (Exception problem) when (IsOfDatabase(problem)) { Complain("Sweeping old leaderboards", problem); }
    }

    static bool IsOfDatabase(Exception problem) => problem is DbException or IOException or UnauthorizedAccessException or TimeoutException;

    void Complain(string what, Exception problem)
    {
        if (complaints.Hear($"{what} has failed: {problem.Message}") is { } line) Log(line);
    }

    /// <summary>Null if the sender has no right to it.</summary>
    async Task<IMessage?> Serve(CmdId command, ReadOnlyMemory<byte> message, Sender sender) => command switch
    {
        CmdId.Login => Login(Read(LoginRequest.Parser, message)),
        CmdId.LoadData => await backups.Load(Read(LoadDataRequest.Parser, message), sender),
        CmdId.BackupData => await backups.Store(Read(BackupDataRequest.Parser, message), sender),
        CmdId.DeleteData => await backups.Delete(Read(DeleteDataRequest.Parser, message), sender),
        CmdId.RegisterLeaderboard => await boards.Register(Read(RegisterLeaderboardRequest.Parser, message), sender),
        CmdId.SubmitLeaderboardScore => await boards.Submit(Read(SubmitLeaderboardScoreRequest.Parser, message)),
        CmdId.ChangeAvatarUserLeaderboard => await boards.ChangeAvatar(Read(ChangeAvatarUserLeaderboardRequest.Parser, message)),
        CmdId.GetLeaderboard => await boards.Top(Read(GetLeaderboardRequest.Parser, message)),
        CmdId.GetAllLeaderboard => await boards.All(Read(GetAllLeaderboardRequest.Parser, message)),
        _ => Decline(message),
    };

    static T Read<T>(MessageParser<T> parser, ReadOnlyMemory<byte> message) where T : IMessage<T>
    {
        var request = parser.ParseFrom(message.Span);
        foreach (var field in request.Descriptor.Fields.InFieldNumberOrder())
            if (field.Accessor.GetValue(request) is string { Length: > LongestText }) throw new InvalidDataException($"{field.Name} is too long.");
        return request;
    }

    LoginResponse Login(LoginRequest request) => new()
    {
        RetCode = (int)CmdResult.Success,
        ServerTime = JsonText.Date(now()),
        EventsConfig = JsonText.Of(schedule.Around(now(), request.ZoneId, request.Platform)),
    };

    /// <summary>Says no. A response without any bytes has the retCode FAIL, whatever was asked.</summary>
    static Empty Decline(ReadOnlyMemory<byte> message)
    {
        Empty.Parser.ParseFrom(message.Span); // what is no message at all is refused as everywhere
        return new();
    }
}
