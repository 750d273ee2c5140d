using static Qel.Data.PreferenceKey;

namespace Qel.Data;

/// <param name="HasSelected">The player has had a look at it. Until then it counts as new.</param>
[CamelCase]
sealed record AvatarData(int Id, bool HasUnlocked, bool HasSelected);

/// <summary>The faces that the player can choose from. The place of each in the list is its id.</summary>
partial class UserData
{
    readonly PreferenceProperty<List<AvatarData>> avatars = values.Json<List<AvatarData>>(AVATAR_DATA);

    public Subject<Unit> OnUnlockAvatar { get; } = new();
    public Subject<Unit> OnSelectAvatar { get; } = new();

    public IReadOnlyList<AvatarData> AvatarData => avatars.Value;
    public bool HasNewAvatar => avatars.Value.Exists(avatar => avatar is { HasUnlocked: true, HasSelected: false });
    /// <summary>A new one is pointed out, which begins with the second world.</summary>
    public bool HasAvatarNews => HighestUnlockedWorld > 0 && HasNewAvatar;

    public void UnlockAvatar(int id)
    {
        if (avatars.Value.ElementAtOrDefault(id) is { HasUnlocked: false } avatar) Change(avatar with { HasUnlocked = true }, OnUnlockAvatar);
    }

    public void SelectAvatar(int id)
    {
        if (avatars.Value.ElementAtOrDefault(id) is { HasSelected: false } avatar) Change(avatar with { HasSelected = true }, OnSelectAvatar);
    }

    void Change(AvatarData avatar, Subject<Unit> changed)
    {
        avatars.Value[avatar.Id] = avatar;
        avatars.Save();
        changed.OnNext(default);
    }

    /// <summary>Takes up avatars that are new in the table.</summary>
    public void LoadAvatarData()
    {
        for (int id = avatars.Value.Count; id < avatarConfig.Collection.Length; id++) avatars.Value.Add(new(id, HasUnlocked: id == 0, HasSelected: id == 0));
        avatars.Save();
        UnlockAvatars(AvatarUnlockConditionType.None);
        UnlockAvatars(AvatarUnlockConditionType.MergeWorker, MapData.HighestWorkerLevel);
        CheckAvatarUnlockMonkCondition();
    }

    /// <summary>To be called when there are new cards of a god.</summary>
    public void CheckAvatarUnlockMonkCondition()
    {
        foreach (var (id, avatar) in avatarConfig.Collection.Index())
            if (avatar.UnlockCondition is (AvatarUnlockConditionType.UnlockMonk, var card) && gods?.HasMet(card) == true) UnlockAvatar(id);
    }

    /// <summary>To be called when there is a better orc than ever, in any world.</summary>
    public void CheckAvatarMergeWorkerUnlockCondition() => UnlockAvatars(AvatarUnlockConditionType.MergeWorker, dataFlow.HighestLevelWorker);

    /// <param name="count">Orders served during market fests.</param>
    public void CheckAvatarCompleteOrderMarketFestUnlockCondition(int count) => UnlockAvatars(AvatarUnlockConditionType.CompleteOrderMarketFest, count);

    /// <summary>Unlocks those that ask for no more than what was reached.</summary>
    void UnlockAvatars(AvatarUnlockConditionType condition, int reached = 0)
    {
        for (int id = 0; id < avatarConfig.Collection.Length; id++)
        {
            var (type, param) = avatarConfig.Collection[id].UnlockCondition;
            if (type == condition && (!int.TryParse(param, out int needed) || needed <= reached)) UnlockAvatar(id);
        }
    }
}
