using System.Diagnostics;
using System.Runtime.CompilerServices;

namespace Bench;

/// <summary>Times frames, and counts what they leave to the garbage collector.</summary>
sealed class FrameMeter
{
    readonly double[] times;
    readonly long[] garbage;

    /// <param name="frame">Run as often as there are frames to measure.</param>
    /// <param name="warming">As many come before, and do not count.</param>
    /// <param name="warm">Called between the two.</param>
    public FrameMeter(int frames, Action frame, int warming = 0, Action? warm = null)
    {
        times = new double[frames];
        garbage = new long[frames];
        for (int i = 0; i < warming; i++) frame();
        warm?.Invoke();
        Measure(frame);
        Array.Sort(times);
    }

    [MethodImpl(MethodImplOptions.NoInlining)] // a profiler can tell by this name what belongs to the measured frames
    void Measure(Action frame)
    {
        for (int i = 0; i < times.Length; i++)
        {
            long allocated = GC.GetAllocatedBytesForCurrentThread(), start = Stopwatch.GetTimestamp();
            frame();
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            garbage[i] = GC.GetAllocatedBytesForCurrentThread() - allocated;
        }
    }

    public double Average => times.Average();
    public double Median => times[times.Length / 2];
    public double Slow => times[times.Length * 99 / 100];
    public double Longest => times[^1];
    public string Garbage => $"garbage: {garbage.Average():F1} bytes a frame, none at all in {garbage.Count(bytes => bytes == 0) * 100.0 / garbage.Length:F1} % of frames";
}
