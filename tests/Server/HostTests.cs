using System.Diagnostics;
using System.Net;
using Protocol;
using Qel.Online;
using ServerHost;

namespace Tests;

public sealed class HostTests
{
    public static TheoryData<string> Kinds => Databases.Kinds;

    [Fact]
    public async Task WhatIsNoRequestIsRefused()
    {
        using var server = new TestServer();
        await using var web = await WebHost.Start(server.Server, IPAddress.Loopback, 0);
        using var http = new HttpClient(new SocketsHttpHandler { UseProxy = false }) { BaseAddress = new(web.Urls.Single()) };
        byte[] login = TestServer.Seal(CmdId.Login, new LoginRequest { ZoneId = "EU" });
        (byte[] Body, int Status)[] cases =
        [
            ([], 400),
            (login[..7], 400),
            (login[..^1], 400),
            (new Envelope(CmdId.Login, login.AsMemory(8)).Seal(1001), 400),
            (new Envelope(CmdId.Login, (byte[])[10, 99]).Seal(1000), 400),
            (TestServer.Seal(CmdId.LoadData, new LoadDataRequest { UserId = "ann" }), 403),
            (new byte[Envelope.Largest + 1], 413),
            (new byte[8], 200),
            (login, 200),
        ];
        foreach (var (body, status) in cases) Assert.Equal(status, (int)(await http.PostAsync("", new ByteArrayContent(body))).StatusCode);

        using var line = ServerLine.To(http.BaseAddress, TestServer.HashKey);
        Assert.Equal((CommandCode.Answered, new() { RetCode = 0 }), await new GetMailboxCommand("ann", 0, 9).SendCommand(line));
    }

    [Theory, MemberData(nameof(Kinds))]
    public async Task ABackupThatWasAnsweredOutlivesAKill(string kind)
    {
        var place = new Databases(kind);
        string id = Accounts.IdOf("ann");
        int answered = 0;
        await RunAndKill(place, async (line, process) =>
        {
            while (await new BackupDataCommand(id, Backup(answered + 1)).SendCommand(line, "ann") is (_, { RetCode: 1 }))
                if (++answered == 10) _ = Task.Run(process.Kill); // in the midst of the next ones
        });
        await RunAndKill(place, async (line, _) =>
        {
            byte[] kept = (await new LoadDataCommand(id).SendCommand(line, "ann")).Response!.UserData.ToByteArray();
            Assert.True(answered >= 10);
            Assert.True(kept.SequenceEqual(Backup(answered)) || kept.SequenceEqual(Backup(answered + 1)));
        });

        static byte[] Backup(int number) => [.. Enumerable.Repeat((byte)number, 100_000)];
    }

    static async Task RunAndKill(Databases place, Func<ServerLine, Process, Task> use)
    {
        string[] arguments = [typeof(WebHost).Assembly.Location, "--port", "0", .. place.Options];
        using var process = Process.Start(new ProcessStartInfo("dotnet", arguments) { RedirectStandardOutput = true })!;
        try
        {
            var address = new Uri((await process.StandardOutput.ReadLineAsync())!.Split(' ')[^1]);
            Assert.True(address.IsLoopback);
            using var line = ServerLine.To(address, GNetworkInfo.TermsIn(new()).HashKey);
            await use(line, process);
        }
        finally
        {
            process.Kill();
            await process.WaitForExitAsync();
        }
    }
}
