/*
 * Declares the reports for sessions, the timer, progress, the tutorial, resources, levels and
 * buttons. Some carry two attributes, so one call sends to both Appsflyer and Firebase. A leading
 * slash keeps a name free of the receiver's prefix.
 */
using Qel.Data;

namespace Qel.Analytics;

/// <summary>Sessions, time and the first steps.</summary>
partial class Reports
{
    [Appsflyer("session_start")]
    protected partial void LogSessionStart(int mapId, int maxMap, int session);

    [Appsflyer("session_result")]
    protected partial void LogSessionResult(int mapId, int maxMap, int session, int sessionDuration);

    /// <summary>
    /// The slash stands on the key too, so minutes goes out as plain time.
    /// </summary>
    [Appsflyer("/timer", "/time=minutes")]
    [Firebase("/timer", "/time=minutes")]
    protected partial void LogTimer(int minutes);

    [Appsflyer("/progress", "/level_number /level_name")]
    [Firebase("/progress", "/level_number /level_name")]
    public partial void LogProgress(int levelNumber, string levelName);

    /// <summary>
    /// step is sent as step_id through the usual names.
    /// </summary>
    [Appsflyer("tutorial_start")]
    [Firebase("tutorial_start")]
    public partial void LogTutorialStart(string stepName, int step, int session, int totalPlayingTime, int totalRealPlayingTime);

    [Appsflyer("tutorial_complete")]
    [Firebase("tutorial_complete")]
    public partial void LogTutorialComplete(string stepName, int step, int session, int totalPlayingTime, int totalRealPlayingTime);

    /// <summary>
    /// Sends just the step's name and number, the latter as plain step and not step_id. The session
    /// and both times are taken but not listed, so they are not sent.
    /// </summary>
    [Appsflyer("/tutorial", "/step_name /step")]
    [Firebase("/tutorial", "/step_name /step")]
    public partial void LogAQTutorial(string stepName, int step, int session, int totalPlayingTime, int totalRealPlayingTime);

    /// <summary>
    /// Virtual, so a derived class can add to it; an override that does not call the base sends no
    /// resource_change.
    /// </summary>
    [Appsflyer("resource_change")]
    public virtual partial void LogResourceChange(
        int mapId, int maxMap, ResourceChangeType resChangeType, CurrencyType currencyType, string source, int userLevel,
        int orcCount, int session, int totalTime, float resourceAmount, float resourceBefore, float resourceAfter);

    /// <summary>
    /// The same holds for an override here: without the base call, level_up is not sent.
    /// </summary>
    [Appsflyer("level_up")]
    public virtual partial void LogLevelUp(
        int mapId, int maxMap, float gold, float gem, float elixir, int userLevel, int session, float totalPlayingTime);

    [Appsflyer("button_interact")]
    public partial void LogButtonInteract(
        int mapId, int maxMap, int userLevel, float gold, float gem, float elixir,
        string buttonName, int session, int totalPlayingTime);
}
