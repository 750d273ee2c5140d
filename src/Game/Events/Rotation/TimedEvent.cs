using Qel.Data;
using Qel.Rewards;

namespace Qel.Events;

/// <summary>How an event shows on cards, buttons and popups.</summary>
/// <param name="PointIcon">The picture of its points.</param>
/// <param name="Motto">Says what the points are: "Earn Golden Lamp".</param>
/// <param name="Poster">What its picture stands on.</param>
sealed record EventSkin(string Title, string Icon, string PointIcon, string Motto, string Story, string Ribbon, BoxStyle Poster)
{
    /// <summary>What pays its points.</summary>
    public string Earners { get; init; } = "quests";
}

/// <summary>
/// One kind of event. Rotation, reward track, ranking and their screens are written once, over this description;
/// a kind tells its numbers and where its state is kept, and joins by <see cref="EventServerManager.Add"/>.
/// </summary>
abstract class TimedEvent(EventServerType type, UserData userData)
{
    /// <summary>The name in the server's schedule, in the save and in reports.</summary>
    public abstract string Name { get; }
    public EventServerType Type => type;
    public abstract EventSkin Skin { get; }
    public abstract int MapId { get; }
    public abstract string PassSku { get; }
    /// <summary>The steps of the reward track: at least two, the cheapest first.</summary>
    public abstract EventRewardData[] Steps { get; }
    public abstract BoardRules Board { get; }
    public abstract RewardSource TrackSource { get; }
    public abstract RewardSource RankSource { get; }

    public abstract CurrencyType PointCurrency { get; }
    /// <summary>What reports call playing on its map.</summary>
    public abstract GameModeInfo Mode { get; }
    public abstract float Points { get; }
    public abstract Observable<Unit> OnPointsChanged { get; }
    public abstract bool HasPass { get; set; }
    /// <summary>What was taken of the track, step by step. Steps that are not in it are untouched.</summary>
    public abstract PreferenceProperty<List<CaravanRewardData>> Claims { get; }
    /// <summary>How many runs of it the player has joined.</summary>
    public abstract int Loop { get; set; }
    /// <summary>The server's board knows the player.</summary>
    public abstract bool IsRegistered { get; set; }
    /// <summary>Rank and points when the last run ended.</summary>
    public abstract (int Rank, int Points) Final { get; set; }
    /// <summary>The codes of the runs that the player has seen announced, and seen running.</summary>
    public abstract (string Card, string ButtonGo) SeenCodes { get; set; }
    /// <summary>What goes on there while the player is elsewhere, for its card and the list's button.</summary>
    public virtual EventErrand? Errand => null;

    /// <summary>Whether it is the player's event, running or waiting for its last claims.</summary>
    public bool IsCurrent => userData.CurrentEventServerName == Name;
    public bool IsRunning => IsCurrent && !userData.HasFinishedEvent;
    /// <summary>Time until the run ends. Zero unless it runs.</summary>
    public TimeSpan RemainingTime => IsRunning ? userData.EventTimeLeft : TimeSpan.Zero;
    public TimeSpan ElapsedTime => userData.EventEndDate - userData.EventStartDate - userData.EventTimeLeft;
    public int ElapsedMinutes => (int)ElapsedTime.TotalMinutes;

    /// <summary>A run has begun for the player.</summary>
    public abstract void Begin(DateTime start);
    /// <summary>Forgets points, purses, pass and all else of a run that is over. The map's file and the track go with it.</summary>
    public abstract void Wipe();
    /// <param name="rank">-1 for a player who has none yet.</param>
    /// <param name="detail">The step that was claimed, or the seconds spent on the map.</param>
    public abstract void Report(EventDeed deed, int rank = -1, int detail = 0);
}

/// <summary>What reports tell of an event.</summary>
enum EventDeed { Shown, Launched, Left, StepClaimed, Joined, BoardViewed, RankClaimed }

/// <param name="Progress">How far it has come, from 0 to 1.</param>
/// <param name="Left">Follows the words.</param>
readonly record struct EventErrand(string Words, float Progress, TimeSpan? Left = null)
{
    public string Text => Left is { } left ? Words + Utility.TimeToString(left) : Words;
    /// <summary>Says it on a button, where little has room.</summary>
    public string Brief { get; init; } = "";
    /// <summary>How many letters of that show now. The others keep their room, so that nothing moves when they come and go.</summary>
    public int BriefLetters { get; init; } = int.MaxValue;
    public bool IsDone => Progress >= 1;
}
