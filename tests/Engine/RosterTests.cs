using Engine.Core;

namespace Tests.Engine;

public sealed class RosterTests
{
    /// <summary>As in a game without a window, where nobody looks at what comes and goes.</summary>
    [Fact]
    public void ComingAndGoingLeavesNoTraceWhereNobodyVisits()
    {
        var roster = new Roster<string>();
        roster.Add("first");
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 1000; i++)
        {
            roster.Add("guest");
            roster.Remove("guest");
        }
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
        roster.Add("second");
        var visited = new List<string>();
        foreach (string member in roster) visited.Add(member);
        Assert.Equal(["first", "second"], visited);
    }
}
