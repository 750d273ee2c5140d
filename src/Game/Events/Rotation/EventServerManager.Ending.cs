using Qel.Data;
using Qel.Progression;
using Qel.Rewards;
using Qel.Shop;

namespace Qel.Events;

/// <summary>How a run ends: the rank is frozen, the player is paid what is left of the track, then the reward of his rank.</summary>
partial class EventServerManager
{
    /// <summary>A run does not go on for less. Clocks are set right by some seconds all the time.</summary>
    static readonly TimeSpan leastRest = TimeSpan.FromMinutes(1);
    [Inject] readonly WorldConfig worlds = null!;
    [Inject] readonly RewardGranter granter = null!;
    [Inject] readonly EventLeaderboardManager leaderboard = null!;
    [Inject] readonly LastVisit lastVisit = null!;

    /// <summary>The event that is over, while its track can still be claimed.</summary>
    public TimedEvent? WipeDue => userData.HasShowCaravanRewardView && !HasEndedTooSoon ? Current : null;
    /// <summary>The event of which nothing is left but the reward of the rank.</summary>
    public TimedEvent? ClaimDue => userData.HasFinishedEvent && !userData.HasShowCaravanRewardView ? Current : null;

    /// <summary>Whether the clock was ahead when the run ended, and was set right before anything was wiped.</summary>
    bool HasEndedTooSoon => userData.HasShowCaravanRewardView && userData.EventTimeLeft > leastRest;

    /// <summary>Pays for what is done on the event's map and not yet claimed. Whoever leaves it may not come back before the end.</summary>
    void PayWhatIsDone()
    {
        if (userData.CurrentWorld == Running?.MapId) Publish(new WorldEnds());
    }

    void End(TimedEvent over)
    {
        PayWhatIsDone();
        userData.HasFinishedEvent = true;
        userData.HasShowCaravanRewardView = true;
        userData.EventPreviousStartDate = userData.EventStartDate;
        userData.EventPreviousEndDate = userData.EventEndDate;
        leaderboard.UpdateLeaderboard();
        over.Final = (leaderboard.Rank, (int)over.Points);
        Keep();
    }

    /// <summary>Lets a run go on that has ended too soon. What was claimed stays claimed, and its real end ranks the player anew.</summary>
    void GoOn()
    {
        userData.HasFinishedEvent = userData.HasShowCaravanRewardView = false;
        Keep();
    }

    /// <summary>Pays a reward of a track, once.</summary>
    public void Claim(TimedEvent kind, TrackPlace place)
    {
        var track = new EventTrack(kind);
        if (!track.CanClaim(place)) return;
        var reward = track.RewardOf(place);
        track.RewardItemClick(place);
        granter.Grant(reward, kind.TrackSource with { Map = EventTrack.MapOf(reward) });
        kind.Report(EventDeed.StepClaimed, leaderboard.ReportedRank, place.Level);
        userData.SaveNow();
    }

    /// <summary>Pays what the player has reached and not taken, and wipes the event that is over, once. He must not be on its map.</summary>
    public void ResetData()
    {
        if (WipeDue is not { } over) return;
        foreach (var place in new EventTrack(over).Unclaimed.ToArray()) Claim(over, place);
        userData.HasShowCaravanRewardView = false;
        userData.HasPassedBasicEvent = true; // not before, as the first run may yet go on
        Wipe(over);
    }

    public void Wipe(TimedEvent over)
    {
        userData.DeleteMapDataByName(worlds.GetSceneName(over.MapId));
        userData.SetClaimNewWorldReward(over.MapId, false);
        userData.RemovePurchase(over.PassSku);
        lastVisit.Pay = new();
        over.HasPass = false;
        over.Claims.Value = [];
        over.Wipe();
        leaderboard.ForgetRivals();
        Keep();
    }

    /// <summary>Pays the final rank, once, and makes way for the next event.</summary>
    public void ClaimReward()
    {
        if (ClaimDue is not { } over) return;
        granter.Grant(over.Board.RewardFor(over.Final.Rank)?.Rewards ?? [], over.RankSource);
        over.Report(EventDeed.RankClaimed, over.Final.Rank);
        userData.CurrentEventServerName = "";
        Keep();
    }
}
