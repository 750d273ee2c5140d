using Qel.Data;

namespace Qel.Rewards;

/// <summary>
/// The one way in which the player gets a <see cref="RewardData"/>. Currencies and experience are paid here; the features that own
/// chests, elder cards, beans, relics and faces plug in how those are given.
/// </summary>
/// <remarks>It neither shows nor saves anything: the giver marks its claim in the same frame and calls <see cref="UserData.SaveNow"/>.</remarks>
sealed class RewardGranter : Component
{
    [Inject] readonly UserData userData = null!;
    [Inject] readonly DataFlow dataFlow = null!;
    readonly Dictionary<QuestRewardType, Action<RewardData, RewardSource>> plugged = [];

    /// <summary>Takes over a kind of reward until the result is disposed. While <paramref name="grant"/> runs, the source's map counts.</summary>
    public IDisposable Plug(QuestRewardType type, Action<RewardData, RewardSource> grant)
    {
        plugged.Add(type, grant);
        return Disposable.Create(() => plugged.Remove(type));
    }

    /// <summary>Takes over all four sets of chests. <paramref name="openOne"/> is called once for each chest.</summary>
    public IDisposable PlugChests(Action<GachaSet, RewardSource> openOne)
    {
        return Disposable.Combine(
            Plug(QuestRewardType.GachaNormal, OpenAll),
            Plug(QuestRewardType.GachaAdvance, OpenAll),
            Plug(QuestRewardType.GachaPremium, OpenAll),
            Plug(QuestRewardType.GachaExpert, OpenAll));

        void OpenAll(RewardData chests, RewardSource source)
        {
            for (int i = 0; i < chests.Amount; i++) openOne(chests.ChestSet!.Value, source);
        }
    }

    public void Grant(IEnumerable<RewardData> rewards, RewardSource source)
    {
        foreach (var reward in rewards) Grant(reward, source);
    }

    public void Grant(RewardData reward, RewardSource source)
    {
        using var purse = dataFlow.ForceRewardsTo(source.Map ?? userData.TargetMapType);
        if (plugged.TryGetValue(reward.RewardType, out var grant)) grant(reward, source);
        else if (reward.Currency is { } currency) userData.ChangeResource(AsReported(currency), reward.Amount, source.Name);
        else if (reward.RewardType == QuestRewardType.Exp) userData.Xp += reward.Amount;
        else Game.Log.SayOnce($"{source.Name} gives a reward of the kind {reward.RewardType}, which nobody grants.");
    }

    CurrencyType AsReported(CurrencyType currency) =>
        currency == CurrencyType.CaravanPoint && userData.CurrentEventSkin == EventSkinType.Fiesta ? CurrencyType.FiestaPoint : currency;
}
