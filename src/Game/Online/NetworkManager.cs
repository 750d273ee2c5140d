using Protocol;
using Qel.Data;

namespace Qel.Online;

/// <summary>
/// The game's session with its server: logs in once, and knows from then on when which event runs. The program that hosts the game
/// says which server it is. Without one, or without an answer, there are no events, and the game plays on.
/// </summary>
sealed class NetworkManager : Component
{
    /// <summary>How far ahead an event can lie. Nobody announces one longer before.</summary>
    static readonly TimeSpan farthest = TimeSpan.FromDays(100);
    Task<ServerLine>? opening;
    Task<(CommandCode, EventSchedule?)>? login;

    /// <summary>Null until it is open.</summary>
    public ServerLine? Line => opening is { IsCompletedSuccessfully: true } ? opening.Result : null;
    /// <summary>The login has been answered or has failed. Until then, no schedule means "not yet".</summary>
    public bool IsLoginOver { get; private set; }
    /// <summary>The runs of all events, in the server's order. Null until it has told them.</summary>
    public IReadOnlyList<EventConfig>? EventConfigs { get; set; }

    /// <summary>Opens a line and logs in, both on another thread, so that the start does not wait for their code to load.</summary>
    public void Connect(Func<ServerLine> open)
    {
        opening = Task.Run(open);
        LogIn(opening);
    }

    void LogIn(Task<ServerLine> opening)
    {
        IsLoginOver = false;
        login = Task.Run(async () => await DoLogin(await opening));
        Run(AwaitLogin());
    }

    /// <summary>Waits for the answer here and now: for a game that plays hours while a server thinks.</summary>
    public void FinishLogin()
    {
        if (login == null || IsLoginOver) return;
        var (code, schedule) = login.Result;
        var runs = schedule?.EventConfig.OfType<EventConfig>().Where(run => run.MakesSense).ToArray();
        EventConfigs = runs is { Length: > 0 } ? runs : null; // a server that knows none is not set up, and ends nobody's event
        IsLoginOver = true;
        if (schedule == null) Game.Log.Warning($"Could not load the event server! The login has ended with {(int)code}.");
    }

    protected override void Wake() => Listen<GameResumed>(_ => AskAnew());

    /// <summary>
    /// Asks for the events again if they are those of another time. The server that is built in tells of the weeks around the present date, and that
    /// was wrong if the clock was.
    /// </summary>
    void AskAnew()
    {
        if (IsLoginOver && opening != null && EventConfigs != null && !KnowsTime(Game.Wall.Local)) LogIn(opening);
    }

    protected override void Destroyed() => Line?.Dispose();

    IEnumerator<Wait> AwaitLogin()
    {
        yield return Wait.For(login!);
        FinishLogin();
    }

    static async Task<(CommandCode, EventSchedule?)> DoLogin(ServerLine line)
    {
        var (code, response) = await new LoginCommand(GameDefine.VERSION).SendCommand(line);
        return (code, response == null ? null : JsonText.Read<EventSchedule>(response.EventsConfig));
    }

    /// <summary>Sends a command to this server, or nowhere while there is none.</summary>
    public Task<(CommandCode Code, T? Response)> Send<T>(HttpCommands<T> command, string? secret = null) where T : class, Google.Protobuf.IMessage, new() =>
        Game.InBackground(() => command.SendCommand(Line, secret));

    /// <summary>Whether the server has told what goes on at a local time. It may have been asked while the clock was wrong.</summary>
    public bool KnowsTime(DateTime time) => EventConfigs is { } runs && runs.Min(run => run.StartDate) <= time && time < runs.Max(run => run.EndDate);

    /// <summary>The run of an event that goes on at a local time.</summary>
    /// <param name="leastMinutes">So many must be left to join it.</param>
    public EventConfig? CheckEventAvailableByName(string eventName, DateTime currentDate, int leastMinutes) => EventConfigs?.FirstOrDefault(run =>
        run.Name == eventName && run.StartDate < currentDate && (run.EndDate - currentDate).TotalMinutes > Math.Max(0, leastMinutes));

    /// <summary>The first run of an event that has not begun.</summary>
    public EventConfig? CheckEventComingSoon(string eventName)
    {
        var now = Game.Wall.Local;
        for (int i = 0; i < EventConfigs?.Count; i++) // the button of the list asks each second
            if (EventConfigs[i] is var run && run.Name == eventName && run.StartDate > now && run.StartDate - now < farthest) return run;
        return null;
    }

    /// <summary>The place of a run of any event in <see cref="EventConfigs"/>, or -1.</summary>
    [Unused] public int GetCaravanEventIndex(string eventId) => EventConfigs?.ToList().FindIndex(run => run.Id == eventId) ?? -1;

    /// <param name="follows">The fingerprint of the backup that it may replace.</param>
    /// <returns>
    /// True only if the server says that it has kept it; else the fingerprint of what is in the way, if that is the reason, or that the server
    /// gives another.
    /// </returns>
    public async Task<(bool IsKept, string Held, bool IsRefused)> DoBackupData(string userId, string secret, byte[] binaryData, string follows)
    {
        var (code, response) = await Send(new BackupDataCommand(userId, binaryData, follows), secret);
        return response is { Held.Length: > 0 }
            ? (false, response.Held, false)
            : (Judge("Backup data", code, response?.RetCode) == SaveLoadResultCode.SUCCESS, "", response is { RetCode: SaveLoadResultCode.FAILED, Message: not "" });
    }

    /// <returns>A <see cref="SaveLoadResultCode"/>, and with SUCCESS the backup.</returns>
    public async Task<(int Result, byte[] Data)> DoLoadData(string userId, string secret)
    {
        var (code, response) = await Send(new LoadDataCommand(userId), secret);
        return (Judge("Load data", code, response?.RetCode), response?.UserData.ToByteArray() ?? []);
    }

    /// <returns>A <see cref="SaveLoadResultCode"/>.</returns>
    public async Task<int> DeleteData(string userId, string secret)
    {
        var (code, response) = await Send(new DeleteDataCommand(userId), secret);
        return Judge("Delete data", code, response?.RetCode);
    }

    /// <summary>Logs a failure, but never whose it was.</summary>
    int Judge(string what, CommandCode code, int? retCode)
    {
        if (retCode is SaveLoadResultCode.SUCCESS or SaveLoadResultCode.EMPTY) return retCode.Value;
        Game.Log.SayOnce($"{what} failed: {(retCode == null ? $"code {(int)code}" : $"retCode {retCode}")}.");
        return SaveLoadResultCode.FAILED;
    }
}
