using Qel.Data;
using Qel.Gacha;

namespace Qel.Account;

/// <param name="HasSelected">The player has had a look at it. Until then it counts as new.</param>
[CamelCase]
sealed record AvatarData(int Id, bool HasUnlocked, bool HasSelected);

/// <summary>The faces that the player can choose from. The place of each in the list is its id.</summary>
sealed class Faces(UserData player) : PlayerPart(player)
{
    [Inject] readonly AvatarConfig config = null!;
    readonly PreferenceProperty<List<AvatarData>> all = player.Values.Json<List<AvatarData>>(PreferenceKey.AVATAR_DATA);

    public IReadOnlyList<AvatarData> All => all.Value;
    public Subject<Unit> OnUnlockAvatar { get; } = new();
    public Subject<Unit> OnSelectAvatar { get; } = new();
    public bool HasNewAvatar => all.Value.Exists(face => face is { HasUnlocked: true, HasSelected: false });
    /// <summary>A new one is pointed out, which begins with the second world.</summary>
    public bool HasNews => Player.HighestUnlockedWorld > 0 && HasNewAvatar;

    public bool IsUnlocked(int id) => all.Value.ElementAtOrDefault(id) is { HasUnlocked: true };

    public void UnlockAvatar(int id)
    {
        if (all.Value.ElementAtOrDefault(id) is { HasUnlocked: false } face) Change(face with { HasUnlocked = true }, OnUnlockAvatar);
    }

    public void SelectAvatar(int id)
    {
        if (all.Value.ElementAtOrDefault(id) is { HasSelected: false } face) Change(face with { HasSelected = true }, OnSelectAvatar);
    }

    void Change(AvatarData face, Subject<Unit> changed)
    {
        all.Value[face.Id] = face;
        all.Save();
        changed.OnNext(default);
    }

    public override void BringUpToDate() => LoadAvatarData();

    /// <summary>Takes up faces that are new in the table, and unlocks those that are earned already.</summary>
    public void LoadAvatarData()
    {
        for (int id = all.Value.Count; id < config.Collection.Length; id++) all.Value.Add(new(id, HasUnlocked: id == 0, HasSelected: id == 0));
        all.Save();
        UnlockFor(AvatarUnlockConditionType.None);
        CheckAvatarMergeWorkerUnlockCondition(Player.MapData.HighestWorkerLevel);
        CheckAvatarUnlockMonkCondition();
    }

    /// <param name="level">The level of the player's best orc, in any world.</param>
    public void CheckAvatarMergeWorkerUnlockCondition(int level) => UnlockFor(AvatarUnlockConditionType.MergeWorker, level);

    /// <param name="count">Orders served during market fests.</param>
    public void CheckAvatarCompleteOrderMarketFestUnlockCondition(int count) => UnlockFor(AvatarUnlockConditionType.CompleteOrderMarketFest, count);

    /// <summary>Unlocks those that ask for no more than what was reached.</summary>
    void UnlockFor(AvatarUnlockConditionType deed, int reached = 0)
    {
        foreach (var (id, face) in config.Collection.Index())
        {
            var (type, param) = face.UnlockCondition;
            if (type == deed && (!int.TryParse(param, out int needed) || needed <= reached)) UnlockAvatar(id);
        }
    }

    /// <summary>Unlocks those that ask for a god, or for a card of his.</summary>
    public void CheckAvatarUnlockMonkCondition()
    {
        foreach (var (id, face) in config.Collection.Index())
            if (face.UnlockCondition is (AvatarUnlockConditionType.UnlockMonk, var card) && Player.Gods.HasMet(card)) UnlockAvatar(id);
    }
}
