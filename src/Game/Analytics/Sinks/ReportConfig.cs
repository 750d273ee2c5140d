namespace Qel.Analytics;

/// <summary>Whether reports are kept at all. Sessions and playing time are counted in any case.</summary>
sealed class ReportConfig
{
    public bool KeepsReports { get; init; } = true;
}
