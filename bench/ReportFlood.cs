/*
 * Plays the same 60 seconds of game time without and with reports, and takes the difference in
 * processor time as the price of the reports. An extra 0.3 seconds of work would be printed as
 * 0.50 %.
 */
using System.Diagnostics;
using Qel.Analytics;
using Qel.Composition;
using Qel.Data;

namespace Bench;

/// <summary>A thousand reports in each second, far more than any player causes.</summary>
static class ReportFlood
{
    const int Seconds = 60, ReportsASecond = 1000;

    public static void Measure(string folder)
    {
        Play(folder, 0); // compiles the code
        double without = Play(folder, 0), with = Play(folder, ReportsASecond);
        Console.WriteLine($"Reports: 1,000 a second take {(with - without) / Seconds * 100:F2} % of a processor, all threads together");
    }

    /// <summary>The seconds that processors were busy.</summary>
    static double Play(string folder, int reportsASecond)
    {
        using var process = Process.GetCurrentProcess();
        double before = process.TotalProcessorTime.TotalSeconds;
        using (var game = QelGame.Start(folder, _ => { }))
        {
            game.Scope.Get<UserData>().AgreeToPolicy();
            var manager = game.Scope.Get<LogManager>();
            for (int frame = 0; frame < Seconds * Game.FramesPerSecond; frame++)
            {
                // The reports are spread over the frames in whole numbers; with 0 a second, the
                // loop does nothing.
                for (int i = 0; i < reportsASecond / (int)Game.FramesPerSecond; i++)
                    manager.LogResourceChange(1, 1, ResourceChangeType.EARN, CurrencyType.Gold, "order",
                        5, 12, manager.Session, manager.TotalRealPlayingTime, 40, 100, 140);
                game.Advance(1 / Game.FramesPerSecond);
            }
        }
        // Drops what the process object has cached, so that the second reading is a new one.
        process.Refresh();
        // The game is disposed by now, so work done on closing counts in both runs.
        return process.TotalProcessorTime.TotalSeconds - before;
    }
}
