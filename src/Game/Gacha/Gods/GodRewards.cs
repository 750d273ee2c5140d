/*
 * Keeps a ledger of rewards per god inside PantheonData, keyed by the god's name.
 * AddPantheonReward only changes it in memory; ClaimRewards pays it out, empties it and saves.
 */
using Qel.Data;

namespace Qel.Gacha;

/// <summary>What the gods add to orders is put aside under their names, and paid from there.</summary>
static class GodRewards
{
    extension(UserData player)
    {
        public void AddPantheonReward(PantheonType god, PantheonRewardType kind, float amount)
        {
            if (amount <= 0) return;
            var all = player.Gods.PantheonData.UnClaimRewards;
            // On a god's first reward the new dictionary is stored and assigned to the local at
            // once, so the next line writes into the stored one.
            if (all.GetValueOrDefault($"{god}")?.Rewards is not { } rewards) all[$"{god}"] = new(god, DayAddReward: 0, rewards = []);
            // Added as double, then cut to a whole number and held within int: 7 and 2.6 make 9.
            rewards[kind] = int.CreateSaturating(rewards.GetValueOrDefault(kind) + (double)amount);
        }

        // Returns a new list, which stays intact when ClaimRewards clears the ledger.
        public List<(PantheonRewardType Kind, int Amount)> GetUnclaimedRewards(PantheonType god) =>
        [
            .. from reward in player.Gods.PantheonData.UnClaimRewards.GetValueOrDefault($"{god}")?.Rewards ?? []
               where reward is { Value: > 0, Key: PantheonRewardType.Gold or PantheonRewardType.Gem or PantheonRewardType.Xp or PantheonRewardType.Elixir }
               select (reward.Key, reward.Value),
        ];

        public void ClaimRewards(PantheonType god)
        {
            if (player.Gods.PantheonData.UnClaimRewards.GetValueOrDefault($"{god}")?.Rewards is not { Count: > 0 } rewards) return;
            player.Gold += rewards.GetValueOrDefault(PantheonRewardType.Gold);
            player.Elixir += rewards.GetValueOrDefault(PantheonRewardType.Elixir);
            if (rewards.TryGetValue(PantheonRewardType.Gem, out int gems)) player.Gem += gems;
            if (rewards.TryGetValue(PantheonRewardType.Xp, out int xp)) player.Xp += xp;
            rewards.Clear();
            player.Gods.SavePantheonData();
        }
    }
}
