using System.Buffers;
using Qel.Data;

namespace Qel.Analytics;

/// <summary>Takes all reports as soon as the player has agreed, and passes them on one after the other; when many wait, several at a time.</summary>
sealed class AppsflyerManager : Component
{
    public const string HeaderPrefix = "zur";
    const float Pace = 0.2f;
    const int Many = 50;

    [Inject] readonly UserData userData = null!;
    [Inject] readonly ReportConfig config = null!;
    readonly Queue<(byte[] Rented, int Length)> waiting = [];
    ReportFile file = null!;
    double next;

    public void Send(string report, params ReadOnlySpan<(string Name, Fact Value)> facts)
    {
        if (!config.KeepsReports) return;
        var line = file.Line(report, facts);
        byte[] kept = ArrayPool<byte>.Shared.Rent(line.Length);
        line.CopyTo(kept);
        waiting.Enqueue((kept, line.Length));
    }

    protected override void Wake() => file = new(Game, "appsflyer", numbersAsText: true);

    protected override void Update(float seconds)
    {
        if (Game.Clock.Now < next) return;
        next = Game.Clock.Now + Pace;
        PassOn(1 + waiting.Count / Many);
    }

    /// <summary>Passes on what is still waiting. Runs last, when no more reports can come.</summary>
    protected override void Destroyed() => PassOn(waiting.Count);

    void PassOn(int count)
    {
        if (!userData.HasAgreedToPolicy) return;
        for (; count > 0 && waiting.TryDequeue(out var report); count--)
        {
            file.Write(report.Rented.AsSpan(0, report.Length));
            ArrayPool<byte>.Shared.Return(report.Rented);
        }
    }
}
