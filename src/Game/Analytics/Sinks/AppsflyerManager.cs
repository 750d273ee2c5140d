using Qel.App;

namespace Qel.Analytics;

/// <summary>Takes all reports as soon as the player has agreed, and passes them on one after the other; when many wait, several at a time.</summary>
sealed class AppsflyerManager : Component
{
    public const string HeaderPrefix = "zur";
    const float Pace = 0.2f;
    const int Many = 50;

    [Inject] readonly PrivacyPolicy policy = null!;
    readonly Queue<byte[]> waiting = [];
    ReportFile file = null!;
    double next;

    public bool IsInitialized => policy.Agreed;

    public void Send(string report, params ReadOnlySpan<(string Name, Fact Value)> facts) => waiting.Enqueue(file.Line(report, facts).ToArray());

    /// <summary>For what must not wait its turn.</summary>
    public void SendAtOnce(string report, params ReadOnlySpan<(string Name, Fact Value)> facts) => file.Write(file.Line(report, facts));

    protected override void Wake() => file = new(Game, "appsflyer", numbersAsText: true);

    protected override void Update(float seconds)
    {
        if (!IsInitialized || Game.Clock.Now < next) return;
        next = Game.Clock.Now + Pace;
        PassOn(1 + waiting.Count / Many);
    }

    /// <summary>After the last report of all.</summary>
    protected override void Destroyed()
    {
        if (IsInitialized) PassOn(waiting.Count);
    }

    void PassOn(int count)
    {
        for (; count > 0 && waiting.TryDequeue(out var report); count--) file.Write(report);
    }
}
