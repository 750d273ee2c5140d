using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using System.Text;
using Microsoft.AspNetCore.Builder;
using Microsoft.Data.Sqlite;
using Protocol;
using Qel.Composition;
using Qel.Online;
using ServerHost;

namespace Tests.Server;

public sealed class HostTests
{
    static readonly string program = typeof(WebHost).Assembly.Location;

    public static TheoryData<string> Kinds => Databases.Kinds;

    [Fact]
    public async Task WhatIsNoRequestIsRefused()
    {
        using var server = new TestServer();
        await using var web = await WebHost.Start(server.Server, new() { Port = 0 });
        using var http = Client(web);
        byte[] login = TestServer.Seal(CmdId.Login, new LoginRequest { ZoneId = "EU" });
        (byte[] Body, int Status)[] cases =
        [
            ([], 400),
            (login[..7], 400),
            (login[..^1], 400),
            (new Envelope(CmdId.Login, login.AsMemory(8)).Seal(1001), 400),
            (new Envelope(CmdId.Login, (byte[])[10, 99]).Seal(1000), 400),
            (TestServer.Seal(CmdId.LoadData, new LoadDataRequest { UserId = "ann" }), 403),
            (new byte[8], 200),
            (login, 200),
        ];
        foreach (var (body, status) in cases) Assert.Equal(status, (int)(await http.PostAsync("", new ByteArrayContent(body))).StatusCode);

        using var line = ServerLine.To(http.BaseAddress!, TestServer.HashKey);
        Assert.Equal((CommandCode.Answered, new() { RetCode = 0 }), await new GetMailboxCommand("ann", 0, 9).SendCommand(line));
    }

    [Theory]
    [InlineData("", Envelope.LargestWithoutBackup + 1)]
    [InlineData("Authorization: Bearer x\r\n", Envelope.Largest + 1)]
    public async Task WhatIsTooLargeIsRefusedBeforeItComes(string secret, int length)
    {
        using var server = new TestServer();
        await using var web = await WebHost.Start(server.Server, new() { Port = 0 });
        using var reply = new StreamReader(Connect(web, $"{secret}Content-Length: {length}"));
        Assert.Equal("HTTP/1.1 413 Payload Too Large", await reply.ReadLineAsync());
    }

    /// <summary>Thousands of connections may bring some, and each holds on to them for twenty seconds.</summary>
    [Fact]
    public async Task HeadersAreShort()
    {
        using var server = new TestServer();
        await using var web = await WebHost.Start(server.Server, new() { Port = 0 });
        using var reply = new StreamReader(Connect(web, $"Content-Length: 0\r\nX: {new string('x', 5000)}"));
        Assert.StartsWith("HTTP/1.1 431", await reply.ReadLineAsync());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task OneAddressCannotTakeAllConnectionsUnlessItIsTheProxy(bool isProxy)
    {
        using var server = new TestServer();
        await using var web = await WebHost.Start(server.Server, new() { Port = 0, Proxy = isProxy ? IPAddress.Loopback : null });
        var open = Enumerable.Range(0, 500).Select(_ => Connect(web, "Content-Length: 9")).ToArray();
        if (isProxy) Assert.True(await IsLetIn());
        else for (var limit = DateTime.UtcNow.AddMinutes(1); await IsLetIn();) Assert.True(DateTime.UtcNow < limit, "It never happens."); // it has yet to take the others
        foreach (var connection in open) connection.Dispose();

        async Task<bool> IsLetIn()
        {
            using var http = Client(web);
            try { return (await http.PostAsync("", new ByteArrayContent(new byte[8]))).IsSuccessStatusCode; }
            catch (HttpRequestException) { return false; }
        }
    }

    /// <summary>A client that waits for "100 Continue" hears it when the server begins to read what he has.</summary>
    [Fact]
    public async Task OneAddressSendsFewBackupsAtATimeAndOthersWait()
    {
        using var server = new TestServer();
        await using var web = await WebHost.Start(server.Server, new() { Port = 0 });
        List<NetworkStream> senders = [];
        for (int i = 0; i < 30; i++) senders.Add(Connect(web, $"Authorization: Bearer x\r\nExpect: 100-continue\r\nContent-Length: {Envelope.Largest}"));
        await Until(() => senders.Count(sender => sender.DataAvailable) == 4);
        await Login(web);
        Assert.Equal(4, senders.Count(sender => sender.DataAvailable));

        foreach (var sender in senders.Where(sender => sender.DataAvailable).ToArray())
        {
            sender.Dispose();
            senders.Remove(sender);
        }
        await Until(() => senders.Count(sender => sender.DataAvailable) == 4);
        senders.ForEach(sender => sender.Dispose());
    }

    [Fact]
    public async Task UploadsThatAreHeldBackOnManyAddressesHoldUpNobodyElse()
    {
        using var server = new TestServer();
        await using var web = await WebHost.Start(server.Server, new() { Port = 0, Proxy = IPAddress.Loopback });
        var senders = Enumerable.Range(0, 32).Select(number => Connect(web,
            $"X-Forwarded-For: 1.1.1.{number / 4}\r\nAuthorization: Bearer x\r\nExpect: 100-continue\r\nContent-Length: {Envelope.Largest}")).ToArray();
        await Until(() => senders.Count(sender => sender.DataAvailable) >= 8);
        using var line = new ServerLine(new(web.Urls.Single()), new SocketsHttpHandler { UseProxy = false }, TestServer.HashKey) { Patience = TimeSpan.FromSeconds(5) };
        var reply = await new BackupDataCommand(Accounts.IdOf("ann"), new byte[100_000]).SendCommand(line, "ann");
        Assert.Equal(SaveLoadResultCode.SUCCESS, reply.Response?.RetCode);
        foreach (var sender in senders) sender.Dispose();
    }

    /// <summary>Each says how much will come, sends one byte of it, and waits.</summary>
    [Theory, MemberData(nameof(Kinds))]
    public Task PromisedLengthsTakeNoMemoryAndTheLargestBackupStillArrives(string kind) => RunAndKill(new(kind), ["--proxy", "127.0.0.1"], async (line, _) =>
    {
        const int count = 60; // would take more than the server has
        var senders = Enumerable.Range(0, count).Select(number => Connect(new Uri(line.Address),
            $"X-Forwarded-For: 1.1.1.{number / 4}\r\nAuthorization: Bearer x\r\nExpect: 100-continue\r\nContent-Length: {Envelope.Largest}")).ToArray();
        await Until(() => senders.All(sender => sender.DataAvailable));
        foreach (var sender in senders) sender.WriteByte(0);
        var reply = await new BackupDataCommand(Accounts.IdOf("ann"), new byte[Envelope.Largest - 100]).SendCommand(line, "ann");
        Assert.Equal(SaveLoadResultCode.SUCCESS, reply.Response?.RetCode);
        foreach (var sender in senders) sender.Dispose();
    });

    [Theory]
    [InlineData("Content-Length: 0")]
    [InlineData("Authorization: Bearer x\r\nContent-Length: 9")]
    public async Task WhoeverSaysNoMoreLosesHisConnection(string headers)
    {
        using var server = new TestServer();
        await using var web = await WebHost.Start(server.Server, new() { Port = 0, Patience = TimeSpan.FromSeconds(1) });
        using var reply = new StreamReader(Connect(web, headers));
        await reply.ReadToEndAsync().WaitAsync(TimeSpan.FromSeconds(30));
    }

    [Fact]
    public async Task ALoginNeedsNoDatabase()
    {
        var place = new Databases("SQLite");
        using var server = new TestServer(place.Open(), _ => { });
        server.Register("ann", 1);
        await using var web = await WebHost.Start(server.Server, new() { Port = 0 });
        using var another = new SqliteConnection($"Data Source={Path.Combine(place.Options[1], "server.db")}");
        another.Open();
        using var busy = another.BeginTransaction();
        using var http = Client(web);
        byte[] score = TestServer.Seal(CmdId.SubmitLeaderboardScore,
            new SubmitLeaderboardScoreRequest { UserId = "ann", EventName = "Caravan", EventCode = TestServer.Caravan, DeltaScore = 9 });
        var scores = Enumerable.Range(0, 300).Select(_ => http.PostAsync("", new ByteArrayContent(score))).ToArray();
        await Task.Delay(100);
        await Login(web);
        Assert.DoesNotContain(scores, task => task.IsCompleted);
        busy.Rollback();
        Assert.All(await Task.WhenAll(scores), reply => Assert.Equal(HttpStatusCode.OK, reply.StatusCode));
    }

    [Theory]
    [InlineData(false, "1.1.1.1", "2.2.2.2", false)]
    [InlineData(true, "1.1.1.1", "2.2.2.2", true)]
    [InlineData(true, "1.1.1.1", "2.2.2.2, 1.1.1.1", false)]
    [InlineData(true, "2001:db8::1", "2001:db8::2", false)]
    [InlineData(true, "2001:db8::1", "2001:db8:0:ffff::1", false)]
    [InlineData(true, "2001:db8::1", "2001:db8:1::1", true)]
    public async Task NewAccountsAreCountedByAddressAndOnlyANamedProxyTellsIt(bool isNamed, string first, string second, bool isAnother)
    {
        using var server = new TestServer();
        await using var web = await WebHost.Start(server.Server, new() { Port = 0, Accounts = 1, Proxy = isNamed ? IPAddress.Loopback : null });
        Assert.Equal(1, await Open("ann", first));
        Assert.Equal(1, await Open("ann", second));
        Assert.Equal(isAnother ? 1 : SaveLoadResultCode.FAILED, await Open("bob", second));

        async Task<int> Open(string secret, string address)
        {
            using var http = Client(web);
            http.DefaultRequestHeaders.Add("X-Forwarded-For", address);
            http.DefaultRequestHeaders.Authorization = new(Accounts.Scheme, secret);
            byte[] backup = TestServer.Seal(CmdId.BackupData, new BackupDataRequest { UserId = Accounts.IdOf(secret) });
            var reply = await http.PostAsync("", new ByteArrayContent(backup));
            return BackupDataResponse.Parser.ParseFrom(await reply.Content.ReadAsByteArrayAsync()).RetCode;
        }
    }

    [Fact]
    public async Task AFolderThatIsOfNoUseGetsASentence()
    {
        string folder = TestFolder.Create();
        Directory.CreateDirectory(Path.Combine(folder, "server.db"));
        using var process = Process.Start(new ProcessStartInfo("dotnet", [program, "--port", "0", "--data", folder]) { RedirectStandardError = true })!;
        string told = await process.StandardError.ReadToEndAsync();
        await process.WaitForExitAsync();
        Assert.Equal(1, process.ExitCode);
        Assert.Contains(folder, Assert.Single(told.Split('\n', StringSplitOptions.RemoveEmptyEntries)));
    }

    [Theory, MemberData(nameof(Kinds))]
    public async Task ABackupThatWasAnsweredOutlivesAKill(string kind)
    {
        var place = new Databases(kind);
        string id = Accounts.IdOf("ann");
        int answered = 0;
        await RunAndKill(place, [], async (line, process) =>
        {
            while (await new BackupDataCommand(id, Backup(answered + 1)).SendCommand(line, "ann") is (_, { RetCode: 1 }))
                if (++answered == 10) _ = Task.Run(process.Kill); // in the midst of the next ones
        });
        await RunAndKill(place, [], async (line, _) =>
        {
            byte[] kept = (await new LoadDataCommand(id).SendCommand(line, "ann")).Response!.UserData.ToByteArray();
            Assert.True(answered >= 10);
            Assert.True(kept.SequenceEqual(Backup(answered)) || kept.SequenceEqual(Backup(answered + 1)));
        });

        static byte[] Backup(int number) => [.. Enumerable.Repeat((byte)number, 100_000)];
    }

    static HttpClient Client(WebApplication web) => new(new SocketsHttpHandler { UseProxy = false }) { BaseAddress = new(web.Urls.Single()) };

    /// <summary>Sends the head of a POST, and no more.</summary>
    static NetworkStream Connect(WebApplication web, string headers) => Connect(new Uri(web.Urls.Single()), headers);

    static NetworkStream Connect(Uri address, string headers)
    {
        var socket = new Socket(SocketType.Stream, ProtocolType.Tcp);
        socket.Connect(IPAddress.Loopback, address.Port);
        socket.Send(Encoding.ASCII.GetBytes($"POST / HTTP/1.1\r\nHost: x\r\n{headers}\r\n\r\n"));
        return new(socket, ownsSocket: true);
    }

    static async Task Login(WebApplication web)
    {
        using var line = new ServerLine(new(web.Urls.Single()), new SocketsHttpHandler { UseProxy = false }, TestServer.HashKey) { Patience = TimeSpan.FromSeconds(5) };
        Assert.Equal(CommandCode.Answered, (await new LoginCommand("1").SendCommand(line)).Code);
    }

    static async Task Until(Func<bool> isSo)
    {
        for (var limit = DateTime.UtcNow.AddMinutes(1); !isSo(); await Task.Delay(5)) Assert.True(DateTime.UtcNow < limit, "It never happens.");
    }

    /// <summary>Uses a server in a process of its own, which has 128 MB of memory for what it keeps.</summary>
    static async Task RunAndKill(Databases place, string[] options, Func<ServerLine, Process, Task> use)
    {
        string[] arguments = [program, "--port", "0", .. place.Options, .. options];
        var start = new ProcessStartInfo("dotnet", arguments) { RedirectStandardOutput = true, Environment = { ["DOTNET_GCHeapHardLimit"] = "0x8000000" } };
        using var process = Process.Start(start)!;
        try
        {
            var address = new Uri((await process.StandardOutput.ReadLineAsync())!.Split(' ')[^1]);
            Assert.True(address.IsLoopback);
            using var line = ServerLine.To(address, ServerTerms.In(new()).HashKey);
            await use(line, process);
        }
        finally
        {
            process.Kill();
            await process.WaitForExitAsync();
        }
    }
}
