/*
 * Rewards pile up in PantheonData.UnClaimRewards under each god's id until ClaimRewards pays them
 * into the player's balances and empties the pile. Adding does not itself save; claiming does.
 */
namespace Qel.Data;

/// <summary>What the gods add to orders is put aside under their names, and paid from there.</summary>
partial class UserData
{
    public void AddPantheonReward(PantheonType god, PantheonRewardType kind, float amount)
    {
        if (amount <= 0) return;
        string id = godIds[(int)god];
        if (PantheonData.UnClaimRewards.GetValueOrDefault(id)?.Rewards is not { } rewards)
            PantheonData.UnClaimRewards[id] = new(god, DayAddReward: 0, rewards = []);
        // Summed in double, cut to a whole number and held within int, so each call drops its
        // fraction: 2 held plus 1.7 gives 3.
        rewards[kind] = int.CreateSaturating(rewards.GetValueOrDefault(kind) + (double)amount);
    }

    /// <summary>
    /// Skips entries of 0, which a first amount below 1 leaves behind.
    /// </summary>
    public List<(PantheonRewardType Kind, int Amount)> GetUnclaimedRewards(PantheonType god) =>
    [
        .. from reward in PantheonData.UnClaimRewards.GetValueOrDefault(godIds[(int)god])?.Rewards ?? []
           where reward is { Value: > 0, Key: PantheonRewardType.Gold or PantheonRewardType.Gem or PantheonRewardType.Xp or PantheonRewardType.Elixir }
           select (reward.Key, reward.Value),
    ];

    public void ClaimRewards(PantheonType god)
    {
        if (PantheonData.UnClaimRewards.GetValueOrDefault(godIds[(int)god])?.Rewards is not { Count: > 0 } rewards) return;
        Gold += rewards.GetValueOrDefault(PantheonRewardType.Gold);
        Elixir += rewards.GetValueOrDefault(PantheonRewardType.Elixir);
        if (rewards.TryGetValue(PantheonRewardType.Gem, out int gems)) Gem += gems;
        if (rewards.TryGetValue(PantheonRewardType.Xp, out int xp)) Xp += xp;
        // Emptied before saving, or the stored pile would still hold what was just paid.
        rewards.Clear();
        SavePantheonData();
    }
}
