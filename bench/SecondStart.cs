using System.Text.RegularExpressions;

namespace Bench;

/// <summary>How long a player waits who comes back: from the start of the program to the first picture, and to the first one of the world.</summary>
static class SecondStart
{
    const int Starts = 5;

    public static void Measure(GameProgram program, string folder)
    {
        program.Run(folder, "--frames", "1");
        var times = Enumerable.Range(0, Starts)
            .Select(_ => Regex.Match(program.Run(folder, "--frames", "40", "--from-start"), @"first frame after \d+ ms, the world after (\d+) ms"))
            .OrderBy(found => int.Parse(found.Groups[1].Value));
        Console.WriteLine($"Second start of {program.Name}, the median of {Starts}: {times.ElementAt(Starts / 2).Value}");
    }
}
