namespace Qel.Online;

/// <summary>What the server is told about the machine.</summary>
static class GUtils
{
    /// <summary>The name of the system. The protocol knows only telephones, and takes all else for this one.</summary>
    public static string CurrentPlatformToString() => OperatingSystem.IsIOS() ? "IOS" : "ANDROID";

    public static string GetUserRegion() => RegionAt(TimeZoneInfo.Local.BaseUtcOffset);

    public static string RegionAt(TimeSpan offset) => offset.Hours switch
    {
        >= -3 and <= 4 => "EU",
        >= 5 and <= 14 => "AS",
        _ => "US",
    };
}
