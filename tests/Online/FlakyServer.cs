using System.Collections.Concurrent;
using System.Net;
using Engine.Core;
using Google.Protobuf;
using Protocol;
using Qel.Composition;
using Qel.Online;
using Server;
using Tests.Server;

namespace Tests.Online;

/// <summary>The built-in server for games under test, behind a line that can be watched and spoilt.</summary>
sealed class FlakyServer
{
    readonly string folder = TestFolder.Create();
    readonly ConcurrentQueue<CmdId> heard = [];
    readonly ConcurrentQueue<HttpRequestMessage> onTheirWay = [];

    /// <summary>Answers in the server's place, unless it gives null. With <see cref="Silence"/> the game's patience runs out.</summary>
    public Func<CmdId, HttpResponseMessage?> Spoil { get; set; } = _ => null;

    /// <summary>What it has done is done, but nobody hears of it.</summary>
    public bool LosesReplies { get; set; }

    /// <summary>Backups get no further than to somewhere on the way, until <see cref="LandFirst"/>.</summary>
    public bool HoldsBackupsBack { get; set; }

    public static HttpResponseMessage Silence => throw new TaskCanceledException();
    public static HttpResponseMessage Saying(IMessage response) => Saying(response.ToByteArray());
    public static HttpResponseMessage Saying(byte[] body) => new(HttpStatusCode.OK) { Content = new ByteArrayContent(body) };

    public int CountOnTheirWay => onTheirWay.Count;

    public int CountOf(CmdId command) => heard.Count(other => other == command);

    /// <summary>When this returns, the game knows the schedule.</summary>
    public void Connect(Game game, string address = "https://qel.example/")
    {
        var network = game.Scope.Get<NetworkManager>();
        network.Connect(() => Line(() => game.Wall.Local, address));
        network.FinishLogin();
    }

    /// <summary>The backup that it holds for the key in a game's folder; none has no bytes.</summary>
    public byte[] BackupOf(string dataFolder)
    {
        string secret = File.ReadAllText(Path.Combine(dataFolder, KeyFileLoginManager.FileName));
        using var line = ServerLine.To(BuiltIn(() => default), TestServer.HashKey);
        return new LoadDataCommand(Accounts.IdOf(secret)).SendCommand(line, secret).Result.Response!.UserData.ToByteArray();
    }

    /// <summary>The backup that was held back first reaches the server after all, when nobody waits for an answer any more.</summary>
    /// <param name="slower">So many of the others are slower still.</param>
    public void LandFirst(int slower = 0)
    {
        for (; slower > 0 && onTheirWay.TryDequeue(out var other); slower--) onTheirWay.Enqueue(other);
        Assert.True(onTheirWay.TryDequeue(out var request));
        using var server = new HttpMessageInvoker(BuiltIn(() => default));
        using var reply = server.SendAsync(request, default).Result;
        Assert.True(reply.IsSuccessStatusCode);
    }

    ServerLine Line(Func<DateTime> now, string address) => new(new(address), new Tap(this, BuiltIn(now)), TestServer.HashKey);

    BuiltInServer BuiltIn(Func<DateTime> now) => new(ServerTerms.In(new()), folder, now, TestServer.OperatorKey);

    sealed class Tap(FlakyServer owner, HttpMessageHandler server) : DelegatingHandler(server)
    {
        protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellation)
        {
            byte[] body = await request.Content!.ReadAsByteArrayAsync(cancellation);
            var command = Envelope.Open(body, TestServer.HashKey)!.Value.Command;
            owner.heard.Enqueue(command);
            if (owner.HoldsBackupsBack && command == CmdId.BackupData)
            {
                owner.onTheirWay.Enqueue(new() { Content = new ByteArrayContent(body), Headers = { Authorization = request.Headers.Authorization } });
                return Silence;
            }
            var reply = owner.Spoil(command) ?? await base.SendAsync(request, cancellation);
            return owner.LosesReplies ? Silence : reply;
        }
    }
}
