/*
 * Starts the server as a child process, finds the running event, signs up the players and then
 * measures two things: how many scores a second come through from eight senders at once, and how
 * long one reader waits for a board. All commands share one connection. Sign-ups, scores and reads
 * pass through Expect, so a refused command ends the run instead of counting as a quick one.
 */
using System.Diagnostics;
using Protocol;
using Qel.Composition;
using Qel.Online;

namespace Bench;

/// <summary>A real server in a process of its own, asked over loopback by the game's own commands, with 10,000 players on one board.</summary>
static class BusyBoard
{
    const int Players = 10_000, Scores = 30_000, Reads = 2000;
    static readonly string program = Path.Combine(AppContext.BaseDirectory, "../../../../src/ServerHost/bin/Release/net10.0/ServerHost.dll");

    public static void Measure(string folder)
    {
        // Port 0 lets the system choose a free port, so the address is only known from what the
        // server prints.
        string[] arguments = [program, "--port", "0", "--data", Path.Combine(folder, "server"), "--competitors", $"{Players}"];
        using var process = Process.Start(new ProcessStartInfo("dotnet", arguments) { RedirectStandardOutput = true })!;
        try
        {
            // Waits for the first line of output, whose last word must be the address.
            var address = new Uri(process.StandardOutput.ReadLine()!.Split(' ')[^1]);
            using var line = ServerLine.To(address, ServerTerms.In(new()).HashKey);
            Task.Run(() => Measure(line)).Wait();
        }
        finally
        {
            process.Kill();
            process.WaitForExit();
        }
    }

    static async Task Measure(ServerLine line)
    {
        var (name, code) = await FindEvent(line);
        await Crowd(Players, async id =>
            (await new RegisterLeaderboardCommand($"{id}", $"Player {id}", name, code, "EU", 0, id % 500, id).SendCommand(line)).Response?.RetCode);
        long start = Stopwatch.GetTimestamp();
        // Each player scores three times, always higher: player 7 sends 507, 10,507 and 20,507.
        await Crowd(Scores, async turn =>
            (await new UpdateUserScoreCommand($"{turn % Players}", code, name, 500 + turn).SendCommand(line)).Response?.RetCode);
        double scoresASecond = Scores / Stopwatch.GetElapsedTime(start).TotalSeconds;

        var times = new double[Reads];
        for (int read = 0; read < Reads; read++)
        {
            start = Stopwatch.GetTimestamp();
            // Readers are spread evenly over the players: 0, 5, 10 and so on up to 9,995.
            Expect((await new GetLeaderboardCommand($"{read * Players / Reads}", name, code).SendCommand(line)).Response?.RetCode);
            times[read] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        Array.Sort(times);
        Console.WriteLine($"Server, {Players:N0} players on a board: {scoresASecond:N0} scores a second; "
            + $"a board is read in {times[Reads / 2]:F1} ms, 99th {times[Reads * 99 / 100]:F1}");
    }

    /// <summary>The one that is on; in a pause between two, the server still takes scores of the last.</summary>
    static async Task<(string Name, int Code)> FindEvent(ServerLine line)
    {
        var (_, login) = await new LoginCommand("bench").SendCommand(line);
        // Takes the last entry that has begun, so the schedule must be in order of time; with none
        // begun, this throws.
        var run = JsonText.Read<EventSchedule>(login!.EventsConfig)!.EventConfig.Last(run => run.StartDate < DateTime.Now);
        return (run.Name, int.Parse(run.Code!));
    }

    /// <summary>Eight at a time.</summary>
    static Task Crowd(int count, Func<int, Task<int?>> ask) =>
        Parallel.ForAsync(0, count, new ParallelOptions { MaxDegreeOfParallelism = 8 }, async (number, _) => Expect(await ask(number)));

    static void Expect(int? retCode)
    {
        // A missing response arrives as null, which is not 1 either, and so fails too.
        if (retCode != 1) throw new InvalidOperationException($"The server has answered {retCode?.ToString() ?? "nothing"}.");
    }
}
