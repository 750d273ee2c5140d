using Qel.App;

namespace Qel.Analytics;

/// <summary>Takes the few reports that tell how far players get.</summary>
sealed class FirebaseManager : Component
{
    public const string HeaderPrefix = "fb";

    [Inject] readonly PrivacyPolicy policy = null!;
    ReportFile file = null!;

    public bool IsInitialized => policy.Agreed;

    public void Send(string report, params ReadOnlySpan<(string Name, Fact Value)> facts)
    {
        if (IsInitialized) file.Write(file.Line(report, facts));
    }

    protected override void Wake() => file = new(Game, "firebase");
}
