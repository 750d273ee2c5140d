using System.Net;
using Google.Protobuf;
using Protocol;
using Server;

namespace Tests.Server;

public sealed class ServerTests
{
    public static TheoryData<string> Kinds => Databases.Kinds;

    [Theory, MemberData(nameof(Kinds))]
    public void ABackupComesBackAsItWasLastStored(string kind)
    {
        using var server = new TestServer(kind);
        Assert.Equal(SaveLoadResultCode.EMPTY, server.Load("ann").RetCode);
        Assert.Equal(1, server.Store("ann", [1, 2, 3]));
        Assert.Equal(1, server.Store("ann", [0, 255]));
        Assert.Equal(1, server.Store("bob", []));
        Assert.Equal([0, 255], server.Load("ann").UserData.ToByteArray());
        Assert.Equal(new() { RetCode = 1 }, server.Load("bob"));

        var delete = new DeleteDataRequest { UserId = Accounts.IdOf("ann") };
        Assert.Equal(1, server.Ask<DeleteDataResponse>(CmdId.DeleteData, delete, "ann").RetCode);
        Assert.Equal(SaveLoadResultCode.EMPTY, server.Ask<DeleteDataResponse>(CmdId.DeleteData, delete, "ann").RetCode);
        Assert.Equal(SaveLoadResultCode.EMPTY, server.Load("ann").RetCode);
        Assert.Equal(1, server.Load("bob").RetCode);
    }

    [Theory, MemberData(nameof(Kinds))]
    public void ABackupReplacesOnlyTheOneThatItFollowsOn(string kind)
    {
        var place = new Databases(kind);
        using TestServer server = new(place.Open(), Assert.Fail), another = new(place.Open(), Assert.Fail); // several processes may share one
        string nothing = Fingerprint.Of([]), first = Fingerprint.Of([1]);
        Assert.Equal(1, server.Follow("ann", [1], nothing).RetCode);
        foreach (string other in (string[])[nothing, Fingerprint.Of([2]), "'", first.ToUpperInvariant()])
        {
            var answer = server.Follow("ann", [9], other);
            Assert.Equal((SaveLoadResultCode.FAILED, first), (answer.RetCode, answer.Held));
        }
        Assert.Equal([1], server.Load("ann").UserData.ToByteArray());

        for (byte round = 2; round < 40; round++)
        {
            string held = Fingerprint.Of(server.Load("ann").UserData.Span);
            using var start = new Barrier(4);
            var answers = new int[4];
            Parallel.Invoke([.. Enumerable.Range(0, 4).Select<int, Action>(number => () =>
            {
                start.SignalAndWait(TimeSpan.FromSeconds(1));
                answers[number] = (number % 2 == 0 ? server : another).Follow("ann", [round, (byte)number], held).RetCode;
            })]);
            Assert.Single(answers, SaveLoadResultCode.SUCCESS);
        }
        Assert.Equal(1, server.Store("ann", [3])); // an earlier version does not say
    }

    [Theory, MemberData(nameof(Kinds))]
    public void KnowingAnIdOpensNothingAndTheOperatorOnlyReads(string kind)
    {
        using var server = new TestServer(kind);
        server.Store("ann", [1]);
        string id = Accounts.IdOf("ann");
        var load = new LoadDataRequest { UserId = id };
        foreach (string? secret in (string?[])[null, "", "bob", id, TestServer.OperatorKey])
        {
            Assert.Equal(HttpStatusCode.Forbidden, server.Send(CmdId.BackupData, new BackupDataRequest { UserId = id }, secret).Status);
            Assert.Equal(HttpStatusCode.Forbidden, server.Send(CmdId.DeleteData, new DeleteDataRequest { UserId = id }, secret).Status);
            if (secret != TestServer.OperatorKey) Assert.Equal(HttpStatusCode.Forbidden, server.Send(CmdId.LoadData, load, secret).Status);
        }
        Assert.Equal([1], server.Ask<LoadDataResponse>(CmdId.LoadData, load, TestServer.OperatorKey).UserData.ToByteArray());

        using var withoutKey = new TestServer(kind, operatorKey: "");
        Assert.Equal(HttpStatusCode.Forbidden, withoutKey.Send(CmdId.LoadData, load, "").Status);
    }

    [Theory, MemberData(nameof(Kinds))]
    public void TheHighestTotalCountsAndOnlyOfThoseRegistered(string kind)
    {
        using var server = new TestServer(kind);
        Assert.Equal(0, server.Score("ann", 900));
        Assert.Equal(0, server.Board("ann").Mine.EventRank);
        server.Register("ann", 10, timer: 50);
        server.Register("bob", 40);
        server.Register("cid", 30, timer: 20);
        server.Register("dot", 35);
        server.Register("eve", 999, board: "Miner", code: TestServer.Miner);
        Assert.Equal(1, server.Score("ann", 30));
        Assert.Equal(1, server.Score("ann", 20));
        server.Register("ann", 5, "Ann again");

        var (top, mine) = server.Board("ann");
        Assert.Equal(["BOB", "DOT", "CID"], top.Select(row => row.UserName));
        Assert.Equal(new("ann", "Caravan", TestServer.Caravan, 4, 30, 50, false), mine);
        Parallel.For(41, 141, total => server.Score("ann", total));
        var newFace = new ChangeAvatarUserLeaderboardRequest { UserId = "ann", EventName = "Caravan", EventCode = TestServer.Caravan, AvatarId = 3 };
        server.Send(CmdId.ChangeAvatarUserLeaderboard, newFace);
        Assert.Equal(new("ann", "Ann again", 140, 50, 3), server.Board("ann").Top[0]);
        Assert.Equal([1, 2, 3, 4], ((string[])["ann", "bob", "dot", "cid"]).Select(id => server.Board(id).Mine.EventRank));
    }

    [Theory, MemberData(nameof(Kinds))]
    public void ABoardShowsTheBestTwoHundredAndNobodyElsesId(string kind)
    {
        using var server = new TestServer(kind);
        for (int score = 1; score <= 205; score++) server.Register($"id{score}", score, "Somebody");
        var request = new GetAllLeaderboardRequest { UserId = "id200", EventName = "Caravan", EventCode = TestServer.Caravan };
        var rows = JsonText.Read<AllUsers>(server.Ask<GetAllLeaderboardResponse>(CmdId.GetAllLeaderboard, request).AllUsers)!.Rows;
        Assert.Equal(Enumerable.Range(6, 200).Reverse(), rows.Select(row => row.Score));
        Assert.Equal("id200", Assert.Single(rows, row => row.UserId.StartsWith("id")).UserId);
        Assert.Equal(0, server.Score(rows[0].UserId, 9999));
    }

    [Theory, MemberData(nameof(Kinds))]
    public void AnyTextIsOnlyAnId(string kind)
    {
        using var server = new TestServer(kind);
        string[] ids = ["'); DROP TABLE scores; --", "a\0b", "<b>Ünï\n🥞\"", "007", "7"];
        foreach (var (score, id) in ids.Index()) Assert.Equal(1, server.Register(id, score, name: "Ann"));
        foreach (var (score, id) in ids.Index()) Assert.Equal(score, server.Board(id).Mine.EventTotalScore);
    }

    [Theory]
    [InlineData("Ann", "Caravan", TestServer.Caravan, 1)]
    [InlineData("Ann", "Miner", TestServer.Miner, 1)]
    [InlineData("Ann", "Caravan", TestServer.Miner, 0)]
    [InlineData("Ann", "Caravan", TestServer.Caravan + 2, 0)]
    [InlineData("Ann", "Caravan", TestServer.Caravan - 2, 0)]
    [InlineData("Ann", "Party", -1, 0)]
    [InlineData("", "Caravan", TestServer.Caravan, 0)]
    [InlineData("Ann\n", "Caravan", TestServer.Caravan, 0)]
    [InlineData("Ann, whose name is too long for her.", "Caravan", TestServer.Caravan, 0)]
    public void ABoardTakesNamesOfTheGameAndRunsThatAreOn(string name, string board, int code, int result)
    {
        using var server = new TestServer();
        Assert.Equal(result, server.Register("ann", 5, name, board, code));
        Assert.Equal(result, server.Board("ann", board, code).Top.Count);
    }

    [Fact]
    public void NobodyHasMorePointsThanThereAreToEarn()
    {
        using var server = new TestServer();
        server.Register("liar", int.MaxValue, timer: long.MinValue);
        server.Register("ann", 8999, timer: long.MaxValue);
        server.Score("ann", 9001);
        Assert.Equal([(9000, 0), (9000, 48)], server.Board("ann").Top.Select(row => (row.Score, (int)new TimeSpan(row.EventTimer).TotalHours)));

        server.Register("ann", -5, board: "Miner", code: TestServer.Miner);
        server.Register("liar", int.MaxValue, board: "Miner", code: TestServer.Miner);
        Assert.Equal([1400, 0], server.Board("ann", "Miner", TestServer.Miner).Top.Select(row => row.Score)); // it began 14 hours ago in the far east
    }

    [Theory, MemberData(nameof(Kinds))]
    public async Task BoardsGoSomeWeeksAfterTheirRun(string kind)
    {
        using var server = new TestServer(kind);
        for (int number = 0; number < 1200; number++) server.Register($"{number}", number, "Ann");
        server.Now += TimeSpan.FromDays(15);
        server.Register("ann", 5, code: TestServer.Caravan + 6);
        await server.Server.SweepBoards();
        Assert.Equal(1200, server.Board("0").Mine.EventRank);
        server.Now += TimeSpan.FromDays(10);
        await server.Server.SweepBoards();
        Assert.Empty(server.Board("0").Top);
        Assert.Single(server.Board("ann", code: TestServer.Caravan + 6).Top);
    }

    [Theory, MemberData(nameof(Kinds))]
    public void WhereTooManyNewcomersComeFromOnlyTheyAreRefused(string kind)
    {
        using var server = new TestServer(kind);
        server.Register("ann", 5);
        server.Store("ann", [1]);
        server.Admits = _ => false;
        Assert.Equal((1, 1, 1), (server.Register("ann", 6), server.Score("ann", 7), server.Store("ann", [2])));
        Assert.Equal((0, SaveLoadResultCode.FAILED), (server.Register("bob", 6), server.Store("bob", [2])));
        Assert.Equal((7, SaveLoadResultCode.EMPTY), (Assert.Single(server.Board("ann").Top).Score, server.Load("bob").RetCode));
    }

    [Theory]
    [InlineData(CmdId.Login, 64, 200)]
    [InlineData(CmdId.Login, 65, 400)]
    [InlineData(CmdId.GetLeaderboard, 65, 400)]
    [InlineData(CmdId.Login, 4000, 400)]
    [InlineData(CmdId.Login, 4_000_000, 413)]
    [InlineData(CmdId.MailBoxGet, 4_000_000, 413)]
    [InlineData(CmdId.BackupData, 4_000_000, 200)]
    public void OnlyABackupIsLarge(CmdId command, int length, int status)
    {
        using var server = new TestServer();
        IMessage request = command == CmdId.BackupData
            ? new BackupDataRequest { UserId = Accounts.IdOf("ann"), UserData = ByteString.CopyFrom(new byte[length]) }
            : new LoginRequest { Platform = new('a', length) };
        var reply = server.Send(command, request, "ann");
        Assert.Equal(status, (int)reply.Status);
        Assert.True(reply.Body.Length < 20_000);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void OthersOnTheMachineCannotReadItsFile(bool isFromBefore)
    {
        if (OperatingSystem.IsWindows()) return;
        string folder = TestFolder.Create();
        if (isFromBefore) File.WriteAllBytes(Path.Combine(folder, "server.db"), []);
        using var server = new TestServer(new SqliteDatabase(folder), Assert.Fail);
        server.Store("ann", [1]);
        var rights = Directory.GetFiles(folder).Select(File.GetUnixFileMode).ToArray();
        Assert.Equal(Enumerable.Repeat(UnixFileMode.UserRead | UnixFileMode.UserWrite, 3), rights);
    }

    [Fact]
    public void ADatabaseThatIsAwayIsComplainedOfOnceAMinute()
    {
        List<string> log = [];
        string folder = TestFolder.Create(), notAFolder = Path.Combine(folder, "file");
        File.WriteAllText(notAFolder, "");
        using var server = new TestServer(new SqliteDatabase(notAFolder), log.Add);
        var request = new LoadDataRequest { UserId = Accounts.IdOf("ann") };
        for (int i = 0; i < 50; i++) Assert.Equal(HttpStatusCode.InternalServerError, server.Send(CmdId.LoadData, request, "ann").Status);
        Assert.Single(log);
        server.Now += TimeSpan.FromMinutes(2);
        server.Send(CmdId.LoadData, request, "ann");
        Assert.Contains("49 more", log[1]);
    }

    [Theory, MemberData(nameof(Kinds))]
    public void TenThousandBadRequestsLeaveItServingAndOthersUntouched(string kind)
    {
        using var server = new TestServer(kind);
        server.Store("ann", [1, 2, 3]);
        server.Register("0123456789012345678", 50, "Ann");
        string id = Accounts.IdOf("ann");
        byte[][] sound =
        [
            .. new IMessage[]
            {
                new LoginRequest { Platform = "ANDROID", ZoneId = "EU" },
                new BackupDataRequest { UserId = id, UserData = ByteString.CopyFrom(9, 9, 9) },
                new BackupDataRequest { UserId = Accounts.IdOf("mal"), UserData = ByteString.CopyFrom(9) },
                new RegisterLeaderboardRequest { UserId = "mal", EventName = "Caravan", EventCode = TestServer.Caravan, FirstScore = 1, UserName = "Mal" },
                new SubmitLeaderboardScoreRequest { UserId = "mal", EventName = "Caravan", EventCode = TestServer.Caravan, DeltaScore = 5 },
            }.Select(message => message.ToByteArray()),
        ];
        var chance = new Random(1);
        HashSet<HttpStatusCode> seen = [];
        for (int round = 0; round < 10_000; round++)
        {
            byte[] message = round % 4 == 0 ? new byte[chance.Next(40)] : Mutate(sound[chance.Next(sound.Length)]);
            if (round % 4 == 0) chance.NextBytes(message);
            byte[] envelope = new Envelope((CmdId)chance.Next(-1, 23), message).Seal(TestServer.HashKey);
            seen.Add(server.Send(round % 5 == 0 ? Mutate(envelope) : envelope, round % 3 == 0 ? null : "mal").Status);
        }
        Assert.Equal([HttpStatusCode.OK, HttpStatusCode.BadRequest, HttpStatusCode.Forbidden], seen.Order());
        Assert.Equal([1, 2, 3], server.Load("ann").UserData.ToByteArray());
        Assert.Equal(50, server.Board("0123456789012345678").Mine.EventTotalScore);

        byte[] Mutate(byte[] bytes)
        {
            byte[] changed = chance.Next(6) == 0 ? bytes[..chance.Next(bytes.Length)] : [.. bytes];
            for (int left = chance.Next(3); left > 0 && changed.Length > 0; left--) changed[chance.Next(changed.Length)] = (byte)chance.Next(256);
            return changed;
        }
    }

    [Fact]
    public void TheScheduleRollsOnAndARunKeepsItsCode()
    {
        using var server = new TestServer();
        var first = Login();
        Assert.True(first[0].StartDate < server.Now && first[^1].StartDate > server.Now.AddDays(42));
        foreach (var (run, next) in first.Zip(first.Skip(1)))
        {
            Assert.Equal(run.Name == "Caravan" ? (48, 24) : (36, 12), ((run.EndDate - run.StartDate).TotalHours, (next.StartDate - run.EndDate).TotalHours));
            Assert.Equal(int.Parse(run.Code!) + 1, int.Parse(next.Code!));
        }
        server.Now += TimeSpan.FromDays(20);
        Assert.Subset(Login().ToHashSet(), first.Where(run => run.EndDate > server.Now).ToHashSet());
        server.Now = new(1999, 1, 1);
        Assert.Equal("1", Login()[0].Code);

        IReadOnlyList<EventConfig> Login() =>
            JsonText.Read<EventSchedule>(server.Ask<LoginResponse>(CmdId.Login, new LoginRequest { ZoneId = "EU" }).EventsConfig)!.EventConfig;
    }
}
