/*
 * Runs the game's server from the command line and turns the outcome into an exit code: 0 after
 * the help or an orderly stop, 1 with just the message for the failures that Main lists. Serve
 * builds from the inside out: database, game server, web host. Disposal goes the other way, so the
 * database outlasts the requests that use it.
 */
using System.Data.Common;
using System.Net.Sockets;
using Microsoft.Extensions.Hosting;
using Protocol;
using Qel.Composition;
using Qel.Data;
using Server;

namespace ServerHost;

/// <summary>The game's server on a port, until it is told to stop.</summary>
static class Program
{
    internal static async Task<int> Main(string[] arguments)
    {
        if (arguments is ["--help" or "-h"])
        {
            Console.WriteLine(HostOptions.Help);
            return 0;
        }
        try
        {
            await Serve(HostOptions.Read(arguments));
            return 0;
        }
        catch (Exception problem) when (problem is ArgumentException or IOException or UnauthorizedAccessException or DbException or SocketException)
        {
            Console.Error.WriteLine(problem.Message);
            return 1;
        }
    }

    static async Task Serve(HostOptions options)
    {
        using Database database = options.Database is { } connection ? new PostgresDatabase(connection) : new SqliteDatabase(options.DataFolder);
        await database.Read("SELECT 1", [], row => row.GetInt32(0)); // better to fail now than at the first player
        var server = new GameServer(ServerTerms.In(new Tables()), database, () => DateTime.Now)
        {
            OperatorKey = Environment.GetEnvironmentVariable(Accounts.OperatorKeyVariable),
        };
        await using var web = await WebHost.Start(server, options);
        // With --port 0 this shows the port that was really taken.
        Console.WriteLine($"Serving at {web.Urls.Single()}");
        using var days = new PeriodicTimer(TimeSpan.FromDays(1));
        // Not awaited, since the loop sweeps at once and then daily. Disposing the timer makes its
        // wait return false, which ends it.
        _ = SweepEachDay();
        await web.WaitForShutdownAsync();

        async Task SweepEachDay()
        {
            do await server.SweepBoards();
            while (await days.WaitForNextTickAsync());
        }
    }
}
