namespace Qel.Online;

/// <summary>The board of an event as the player sees it.</summary>
abstract class BaseLeaderboardManager : Component
{
    /// <summary>The player's.</summary>
    public virtual int Rank => 0;
    /// <summary>Since the event began, for reports.</summary>
    public virtual TimeSpan ElapsedTime => TimeSpan.Zero;

    /// <summary>Puts the board together anew.</summary>
    public virtual void UpdateLeaderboard() { }
}
