using System.Diagnostics;
using System.Runtime.CompilerServices;

namespace Bench;

/// <summary>Times frames, and counts what they leave to the garbage collector.</summary>
sealed class FrameMeter
{
    readonly double[] times;
    readonly long[] garbage;

    /// <param name="frame">Run as often as there are frames to measure.</param>
    [MethodImpl(MethodImplOptions.NoInlining)] // a profiler can tell by this name what belongs to the measured frames
    public FrameMeter(int frames, Action frame)
    {
        times = new double[frames];
        garbage = new long[frames];
        for (int i = 0; i < frames; i++)
        {
            long allocated = GC.GetAllocatedBytesForCurrentThread(), start = Stopwatch.GetTimestamp();
            frame();
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            garbage[i] = GC.GetAllocatedBytesForCurrentThread() - allocated;
        }
        Array.Sort(times);
    }

    public double Average => times.Average();
    public double Median => times[times.Length / 2];
    public double Slow => times[times.Length * 99 / 100];
    public double Longest => times[^1];
    public string Garbage => $"garbage: {garbage.Average():F1} bytes a frame, none at all in {garbage.Count(bytes => bytes == 0) * 100.0 / garbage.Length:F1} % of frames";
}
