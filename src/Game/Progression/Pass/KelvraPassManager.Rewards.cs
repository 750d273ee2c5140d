/*
 * Decides which rewards of the track can be taken, pays them, and keeps what was taken in the
 * record. CanClaim is the test both for a single press, through ClaimReward, and for the rest at
 * the season's end, through UnclaimedReward. Both go through Pay, which marks and grants but does
 * not save, so each caller ends in SaveClaims.
 */
using Qel.Analytics;
using Qel.Data;
using Qel.Online;
using Qel.Rewards;

namespace Qel.Progression;

/// <summary>One reward of a track with a free and a paid side.</summary>
readonly record struct TrackPlace(int Level, bool IsVip);

/// <summary>What the levels pay.</summary>
partial class KelvraPassManager
{
    static readonly RewardSource
        free = new("KelvraPassFree", GachaSource.KelvraPass) { Map = MapType.Normal },
        premium = free with { Name = "KelvraPassPremium" };
    [Inject] readonly RewardGranter granter = null!;
    [Inject] readonly LogManager log = null!;
    [Inject] readonly SaveLoadManager backups = null!;

    /// <summary>
    /// Level by level, the free side before the paid one: place 5 is the paid side of level 2.
    /// </summary>
    public IEnumerable<TrackPlace> Places => Enumerable.Range(0, 2 * PassCount).Select(place => new TrackPlace(place / 2, place % 2 == 1));
    public IEnumerable<TrackPlace> Unclaimed => Places.Where(CanClaim);
    public bool HasUnclaimReward
    {
        get
        {
            for (int level = 0; level < PassCount; level++) // the pass's button asks each second
                if (CanClaim(new(level, IsVip: false)) || CanClaim(new(level, IsVip: true))) return true;
            return false;
        }
    }

    public RewardData RewardOf(TrackPlace place)
    {
        var row = Rows[place.Level];
        return place.IsVip
            ? new(row.RewardTypeVip, row.RewardValueVip, row.RewardTokenTypeVip)
            : new(row.RewardTypeFree, row.RewardValueFree, row.RewardTokenTypeFree);
    }

    public bool IsClaimed(TrackPlace place) =>
        Record.RewardData.GetValueOrDefault(place.Level) is { } claims && (place.IsVip ? claims.IsClaimedVip : claims.IsClaimedFree);

    /// <summary>
    /// The level being played is not reached yet: at step 3 only levels 0 to 2 can pay.
    /// </summary>
    public bool CanClaim(TrackPlace place) => place.Level < CurrentStep && (IsActivated || !place.IsVip) && !IsClaimed(place);

    public bool ClaimReward(TrackPlace place)
    {
        if (!CanClaim(place)) return false;
        log.LogPassClaimReward(place.Level + 1, place.IsVip, Season.ElapsedSeconds);
        Pay(place);
        // Without the premium track the paid places stay unclaimed, so the book stays open here
        // until FollowSeason retires it after the end.
        if (Places.All(IsClaimed)) book.HasKelvraPassCompleted = true;
        SaveClaims();
        return true;
    }

    /// <summary>Pays all that the season has left, and closes its book.</summary>
    public void UnclaimedReward()
    {
        // The list is fixed first, because Pay changes what CanClaim answers.
        foreach (var place in Unclaimed.ToList()) Pay(place);
        Record.IsUnClaimed = true;
        Retire();
    }

    void Retire()
    {
        book.HasKelvraPassCompleted = true;
        SaveClaims();
    }

    /// <summary>A clock that was ahead has closed the book of a season that still goes on. What was paid then stays paid.</summary>
    void Reopen()
    {
        // FollowSeason comes here each second while the book is closed in a running season, so a
        // track that is wholly claimed must leave before the save.
        if (Places.All(IsClaimed)) return;
        Record.IsUnClaimed = book.HasKelvraPassCompleted = false;
        SaveData();
    }

    void Pay(TrackPlace place)
    {
        // A level has no entry until its first claim, and both sides then share it.
        if (Record.RewardData.GetValueOrDefault(place.Level) is not { } claims) Record.RewardData[place.Level] = claims = new();
        if (place.IsVip) claims.IsClaimedVip = true;
        else claims.IsClaimedFree = true;
        granter.Grant(RewardOf(place), place.IsVip ? premium : free);
    }

    void SaveClaims()
    {
        SaveData();
        userData.SaveNow();
        backups.TriggerBackupData(LocationSave.KelvraPassClaimed);
    }
}
