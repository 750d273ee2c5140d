using Qel.App;
using Qel.Data;
using static Qel.Data.PreferenceKey;

namespace Qel.Progression;

/// <summary>Work that goes on while the player is away.</summary>
sealed class AwayInstaller : IInstaller
{
    public void InstallProject(SceneBuilder project) => project.Bind(new IdleManager());

    public void InstallBindings(SceneBuilder world) => world.Bind(new OfflineEarnings());
}

/// <summary>Knows how long the player was away, with the game closed or its window put away.</summary>
sealed class IdleManager : Component
{
    /// <summary>The time is noted so often, or a crash would make hours of play count as absence.</summary>
    const float StampEvery = 60;
    [Inject] readonly UserData userData = null!;
    [Inject] readonly UserDataConfig config = null!;
    float sinceStamp;

    /// <summary>Whether work goes on while the player is away.</summary>
    public bool HasUnlockedIdle { get => userData.Values.Get(HAS_UNLOCKED_IDLE, false); set => userData.Values.Set(HAS_UNLOCKED_IDLE, value); }

    /// <summary>When the player was last seen, in <see cref="UserData.HomeTime"/>. Now, if he has never left.</summary>
    public DateTime OfflineTime
    {
        get => userData.GetHomeTime(OFFLINE_TIME) ?? userData.HomeTime;
        private set => userData.SetHomeTime(OFFLINE_TIME, value);
    }

    /// <summary>An absence that no world has been paid for yet. Until then the time of leaving stays as it is.</summary>
    public TimeSpan? TimeAway { get; private set; }
    public TimeSpan MostTime => TimeSpan.FromMinutes(config.MaxOfflineTime / 60);

    /// <summary>To be called in the frame in which the absence is paid.</summary>
    public void Settle()
    {
        TimeAway = null;
        Stamp();
    }

    protected override void Wake()
    {
        Listen<GameResumed>(_ => Measure());
        Listen<GamePaused>(_ => Stamp());
        Listen<FocusLost>(_ => Stamp());
        Listen<GameQuits>(_ => Stamp());
        Measure(); // a game may be closed again before its first frame
    }

    protected override void Update(float seconds)
    {
        sinceStamp += Game.InterfaceClock.Passed;
        if (sinceStamp >= StampEvery) Stamp();
    }

    void Measure()
    {
        var away = userData.HomeTime - OfflineTime;
        TimeAway = HasUnlockedIdle && away.TotalMinutes > config.MinOfflineTime / 60 ? away : null;
    }

    void Stamp()
    {
        sinceStamp = 0;
        if (TimeAway == null) OfflineTime = userData.HomeTime;
    }
}
