using Google.Protobuf;
using Protocol;

namespace Qel.Online;

/// <summary>How a command has ended.</summary>
enum CommandCode
{
    /// <summary>There is a response, whose retCode may still say no.</summary>
    Answered = 1,
    /// <summary>What came back is no response.</summary>
    Garbled = -2,
    Unreachable = 902,
    /// <summary>No answer to a request for mail or for a redeem code.</summary>
    Failed = -3,
}

/// <summary>One request to the server. It is never repeated, and never throws.</summary>
abstract class HttpCommands<TResponse>(CmdId cmdId, IMessage request, CommandCode failure = CommandCode.Unreachable)
    where TResponse : class, IMessage, new()
{
    /// <summary>All of the work is done on another thread; a game's own await goes on within a frame.</summary>
    /// <param name="line">Null where there is no server at all.</param>
    public Task<(CommandCode Code, TResponse? Response)> SendCommand(ServerLine? line, string? secret = null) => Task.Run(async () =>
    {
        byte[]? reply = line == null ? null : await line.PostServer(new(cmdId, request.ToByteArray()), secret);
        return reply == null ? (failure, null) : Decode(reply);
    });

    static (CommandCode, TResponse?) Decode(byte[] reply)
    {
        try
        {
            var response = new TResponse();
            response.MergeFrom(reply);
            return (CommandCode.Answered, response);
        }
        catch (InvalidProtocolBufferException)
        {
            return (CommandCode.Garbled, null);
        }
    }
}
