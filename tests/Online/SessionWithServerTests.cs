using System.Net;
using System.Net.Sockets;
using Engine.Core;
using Protocol;
using Qel.Data;
using Qel.Events;
using Qel.Online;
using Tests.Server;

namespace Tests.Online;

public sealed class SessionWithServerTests
{
    [Fact]
    public void TheScheduleTellsWhatRunsAndWhatComes()
    {
        using var game = TestGame.StartWhole();
        game.Wall.Set(new(2031, 5, 5, 0, 0, 0, DateTimeKind.Utc));
        new FlakyServer().Connect(game);
        var network = game.Scope.Get<NetworkManager>();
        var next = network.CheckEventComingSoon("Fiesta")!;
        Assert.InRange(next.StartDate, game.Wall.Local, game.Wall.Local.AddDays(14));
        Assert.Same(next, network.EventConfigs![network.GetCaravanEventIndex(next.Id!)]);

        var lastChance = next.EndDate.AddMinutes(-10);
        DateTime[] times = [next.StartDate, next.StartDate.AddSeconds(1), lastChance.AddSeconds(-1), lastChance];
        Assert.Equal([null, next, next, null], times.Select(time => network.CheckEventAvailableByName("Fiesta", time, leastMinutes: 10)));
        Assert.Null(network.CheckEventAvailableByName("fiesta", times[1], leastMinutes: 10));
    }

    [Fact]
    public void AReplyThatIsNoneLeavesTheGameWithoutEvents()
    {
        List<string> log = [];
        using var game = TestGame.StartWhole(log);
        new FlakyServer { Spoil = _ => FlakyServer.Saying([10, 99]) }.Connect(game);
        Assert.Null(game.Scope.Get<NetworkManager>().CheckEventComingSoon("Miner"));
        Assert.Contains("-2", Assert.Single(log));
    }

    [Fact]
    public async Task AServerThatIsSilentOrGoneIs902()
    {
        using var silent = new TcpListener(IPAddress.Loopback, 0);
        silent.Start();
        var address = new Uri($"http://{silent.LocalEndpoint}/");
        using var line = new ServerLine(address, new SocketsHttpHandler { UseProxy = false }, 1000) { Patience = TimeSpan.FromMilliseconds(50) };
        Assert.Equal(902, (int)(await new LoginCommand("1").SendCommand(line)).Code);
        silent.Stop();
        Assert.Equal(902, (int)(await new LoginCommand("1").SendCommand(line)).Code);
    }

    [Fact]
    public async Task NoReplyIsReadWithoutEnd()
    {
        var endless = new Endless();
        using var line = ServerLine.To(new Saying(endless), TestServer.HashKey);
        Assert.Equal(CommandCode.Unreachable, (await new LoginCommand("1").SendCommand(line)).Code);
        Assert.InRange(endless.Position, Envelope.Largest, 2 * Envelope.Largest);
    }

    sealed class Saying(Stream reply) : HttpMessageHandler
    {
        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellation) =>
            Task.FromResult(new HttpResponseMessage { Content = new StreamContent(reply) });
    }

    sealed class Endless : MemoryStream
    {
        public override long Position { get; set; }

        public override ValueTask<int> ReadAsync(Memory<byte> buffer, CancellationToken cancellation = default)
        {
            Position += buffer.Length;
            return new(buffer.Length);
        }
    }

    [Theory]
    [InlineData("01-03-2027 12:00:00", "03-03-2027 12:00:00", "7", true)]
    [InlineData("01-03-2027 12:00:00", "31-12-9999 12:00:00", "7", false)]
    [InlineData("03-03-2027 12:00:00", "01-03-2027 12:00:00", "7", false)]
    [InlineData("01-03-2027 12:00:00", "03-03-2027 12:00:00", "seven", false)]
    [InlineData("01-03-9999 12:00:00", "03-03-9999 12:00:00", "7", false)]
    public void OnlyRunsThatMakeSenseAreTaken(string start, string end, string code, bool isTaken)
    {
        using var game = TestGame.StartWhole();
        game.Wall.Set(new(2027, 2, 20, 0, 0, 0, DateTimeKind.Utc));
        string schedule = $$"""{"EventConfig":[{"Name":"Fiesta","StartDate":"{{start}}","EndDate":"{{end}}","Code":"{{code}}"}]}""";
        new FlakyServer { Spoil = _ => FlakyServer.Saying(new LoginResponse { RetCode = 1, EventsConfig = schedule }) }.Connect(game);
        Assert.Equal(isTaken, game.Scope.Get<NetworkManager>().CheckEventComingSoon("Fiesta") != null);
    }

    /// <summary>Or whoever has set it up wrongly would end everybody's event.</summary>
    [Fact]
    public void AServerWithoutAnyRunHasNotAnswered()
    {
        using var game = TestGame.StartWhole();
        new FlakyServer { Spoil = _ => FlakyServer.Saying(new LoginResponse { RetCode = 1, EventsConfig = """{"EventConfig":[]}""" }) }.Connect(game);
        var network = game.Scope.Get<NetworkManager>();
        Assert.Equal((true, null), (network.IsLoginOver, network.EventConfigs));
    }

    [Theory]
    [InlineData(5.5, "AS")]
    [InlineData(4.5, "EU")]
    [InlineData(-3.5, "EU")]
    [InlineData(-4, "US")]
    public void TheRegionGoesByWholeHours(double hours, string region) => Assert.Equal(region, GUtils.RegionAt(TimeSpan.FromHours(hours)));

    [Fact]
    public void APlayerClimbsTheBoardOfTheRunningEvent()
    {
        var server = new FlakyServer();
        using var game = TestGame.StartWhole();
        server.Connect(game);
        var boards = game.Scope.Get<LeaderboardNetworkManager>();
        var player = game.Scope.Get<UserData>();
        Assert.False(game.Await(() => boards.UpdateUserScore(5)));
        Assert.Equal(0, server.CountOf(CmdId.SubmitLeaderboardScore));

        boards.RunningEvent = game.Scope.Get<NetworkManager>().CheckEventComingSoon("Fiesta")!;
        game.Wall.Set(game.Wall.Utc + (boards.RunningEvent.StartDate - game.Wall.Local) + TimeSpan.FromHours(1));
        server.Spoil = _ => FlakyServer.Saying(new RegisterLeaderboardResponse { RetMessage = "No." });
        Assert.False(game.Await(() => boards.RegisterLeaderboard(5, TimeSpan.FromTicks(9))));
        Assert.Empty(Registered(game));

        server.Spoil = _ => null;
        Assert.True(game.Await(() => boards.RegisterLeaderboard(5, TimeSpan.FromTicks(9))));
        Assert.Equal(["Caravan", "Fiesta"], Registered(game)); // one event in two forms
        Assert.True(game.Await(() => boards.UpdateUserScore(70)));
        game.Call(() => player.CurrentAvatar = 2);
        game.Until(() => game.Await(boards.GetLeaderboardTopList) && boards.TopUser[0].UserAvatarId == 2);
        Assert.Equal([new(player.LeaderboardId, player.Username, 70, 9, 2)], boards.TopUser);
        Assert.Equal(1, boards.UserEventInfo!.EventRank);
        Assert.Matches(@"^0\d{18}$", player.LeaderboardId);

        server.Spoil = _ => FlakyServer.Saying(new SubmitLeaderboardScoreResponse { RetMessage = "Never heard of him." });
        Assert.False(game.Await(() => boards.UpdateUserScore(80)));
        Assert.Empty(Registered(game)); // the next score takes him to that server's board
    }

    [Fact]
    public void ARegistrationThatIsAnsweredAfterItsEventCountsForNoOther()
    {
        using var game = TestGame.StartWhole();
        new FlakyServer().Connect(game);
        var boards = game.Scope.Get<LeaderboardNetworkManager>();
        var network = game.Scope.Get<NetworkManager>();
        boards.RunningEvent = network.CheckEventComingSoon("Caravan");
        var registering = game.Call(() => boards.RegisterLeaderboard(5, TimeSpan.Zero));
        boards.RunningEvent = network.CheckEventComingSoon("Fiesta");
        Assert.False(game.Await(() => registering));
        Assert.Empty(Registered(game));
    }

    static IEnumerable<string> Registered(Game game) =>
        game.Scope.Get<EventServerManager>().Kinds.Where(kind => kind.IsRegistered).Select(kind => kind.Name);
}
