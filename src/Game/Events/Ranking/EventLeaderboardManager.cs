using Qel.Account;
using Qel.Analytics;
using Qel.Data;
using Qel.Online;

namespace Qel.Events;

/// <summary>Keeps the board of the player's event up to date, and tells the server his points.</summary>
sealed class EventLeaderboardManager : Component
{
    /// <summary>Seconds from one score that is sent to the next, and after one that has not arrived.</summary>
    const double SendPause = 5, RetryPause = 60;
    [Inject] readonly EventServerManager rotation = null!;
    [Inject] readonly LeaderboardNetworkManager server = null!;
    [Inject] readonly UserData userData = null!;
    [Inject] readonly Rivals rivals = null!;
    [Inject] readonly AvatarConfig avatars = null!;
    [Inject] readonly LogManager log = null!;
    Ranking? ranking;
    Standings? standings;
    int sentScore = -1;
    double nextSend;

    /// <summary>How the board stands. Only to be asked for while there is a current event.</summary>
    public Standings Standings
    {
        get
        {
            if (rotation.Current is { } kind && standings?.Me.Point != kind.Points) UpdateLeaderboard();
            return standings!;
        }
    }
    public int Rank => rotation.Current == null ? -1 : Standings.Me.Rank;
    /// <summary>The player's rank, or -1 while he has too few points for the board.</summary>
    public int ReportedRank => rotation.Current is { } kind && kind.Points >= kind.Board.MinPoint ? Rank : -1;

    bool HasJoined => rotation.Current is { } kind && kind.Points >= kind.Board.JoinPoint;

    public void UpdateLeaderboard()
    {
        if (rotation.Current is { } kind) standings = RankingOf(kind).Compute(server.TopUser);
    }

    public void ForgetRivals()
    {
        rivals.BotLeaderboard = [];
        sentScore = -1;
    }

    Ranking RankingOf(TimedEvent kind) => ranking?.Kind == kind ? ranking : ranking = new(kind, userData, avatars.Collection.Length, Game.Random);

    protected override void Wake()
    {
        log.EventStanding = () => (Rank, HasJoined, rotation.Current?.ElapsedMinutes ?? 0);
        server.OnRegistered.Subscribe(NoteRegistration).UntilDestroyed(this);
        rotation.OnChanged.Where(_ => rotation.Running != null).Subscribe(_ => UpdateLeaderboard()).UntilDestroyed(this);
        Observable.Interval(TimeSpan.FromSeconds(1), Game.InterfaceClock).Subscribe(_ => Tick()).UntilDestroyed(this);
    }

    void Tick()
    {
        if (rotation.Running is not { } kind) return;
        if (standings?.Row != RankingOf(kind).CurrentBotConfig) UpdateLeaderboard();
        bool hasNews = (int)kind.Points != sentScore && kind.Points >= kind.Board.JoinPoint;
        if (hasNews && server.RunningEvent != null && Game.InterfaceClock.Now >= nextSend) Run(Send(kind));
    }

    /// <summary>
    /// Notes whether the server's board knows the player. The game may have another server than when the event began; then he has yet to register
    /// there.
    /// </summary>
    void NoteRegistration(bool isRegistered)
    {
        if (rotation.Kinds.Find(kind => kind.Name == server.RunningEvent?.Name) is not { } kind) return;
        if (kind.IsRegistered == isRegistered) return; // several requests may have been on their way
        kind.IsRegistered = isRegistered;
        if (isRegistered) kind.Report(EventDeed.Joined, ReportedRank);
    }

    async Task Send(TimedEvent kind)
    {
        int score = (int)kind.Points;
        nextSend = Game.InterfaceClock.Now + RetryPause;
        var played = Game.Wall.Local - userData.UserJoinEventDate;
        if (!await (kind.IsRegistered ? server.UpdateUserScore(score) : server.RegisterLeaderboard(score, played))) return;
        sentScore = score;
        nextSend = Game.InterfaceClock.Now + SendPause;
    }
}
