using Qel.Data;
using Qel.Progression;

namespace Qel.Events;

/// <summary>The steps that an event's points reach: each has a reward for all, and one for the owners of the pass.</summary>
sealed class EventTrack(TimedEvent kind)
{
    public int Count => kind.Steps.Length;
    /// <summary>The last step that was reached; -1 before the first.</summary>
    public int LastReached
    {
        get
        {
            int step = Count - 1;
            while (step >= 0 && !IsReached(step)) step--;
            return step;
        }
    }

    public bool IsReached(int step) => kind.Points >= kind.Steps[step].PointRequired;

    public bool IsClaimed(TrackPlace place) =>
        kind.Claims.Value.ElementAtOrDefault(place.Level) is { } claims && (place.IsVip ? claims.IsClaimedVip : claims.IsClaimed);

    public bool CanClaim(TrackPlace place) => IsReached(place.Level) && !IsClaimed(place) && (!place.IsVip || kind.HasPass);

    /// <summary>What waits for the player, step by step.</summary>
    public IEnumerable<TrackPlace> Unclaimed =>
        Enumerable.Range(0, Count).SelectMany(step => (TrackPlace[])[new(step, IsVip: false), new(step, IsVip: true)]).Where(CanClaim);

    public bool HasWaiting(int step) => CanClaim(new(step, IsVip: false)) || CanClaim(new(step, IsVip: true));

    public bool HasClaimRewardItem()
    {
        for (int step = 0; step < Count; step++)
            if (HasWaiting(step)) return true;
        return false;
    }

    /// <summary>Points that the next step takes, or the last one when all are reached.</summary>
    public int GetPointRequired() => kind.Steps[Math.Min(LastReached + 1, Count - 1)].PointRequired;

    /// <summary>How many steps are reached, and what share of the way to the next.</summary>
    public float Progress
    {
        get
        {
            int next = LastReached + 1;
            if (next == Count) return Count;
            float from = next == 0 ? 0 : kind.Steps[next - 1].PointRequired;
            return next + (kind.Points - from) / (kind.Steps[next].PointRequired - from);
        }
    }

    /// <summary>Cards are always those of the well's elder.</summary>
    public RewardData RewardOf(TrackPlace place)
    {
        var row = kind.Steps[place.Level];
        var reward = place.IsVip ? new RewardData(row.RewardTypeVip, row.RewardValueVip) : new(row.RewardType, row.RewardValue);
        return reward.IsToken ? reward with { TokenType = StageType.Order } : reward;
    }

    /// <summary>Cards and the better chests are for the main worlds. All else belongs to the map where it is claimed.</summary>
    public static MapType? MapOf(RewardData reward) =>
        reward.IsToken || reward.ChestSet is GachaSet.Premium or GachaSet.Expert ? MapType.Normal : null;

    /// <summary>Marks a reward as taken.</summary>
    public void RewardItemClick(TrackPlace place)
    {
        var claims = kind.Claims.Value;
        while (claims.Count < Count) claims.Add(new());
        if (place.IsVip) claims[place.Level].IsClaimedVip = true;
        else claims[place.Level].IsClaimed = true;
        kind.Claims.Save();
    }
}
