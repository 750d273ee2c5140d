using Qel.Data;

namespace Qel.Account;

/// <param name="HasSelected">The player has had a look at it. Until then it counts as new.</param>
[CamelCase]
sealed record AvatarData(int Id, bool HasUnlocked, bool HasSelected);

/// <summary>The faces that the player can choose from. The place of each in the list is its id.</summary>
sealed class Faces(UserData player) : PlayerPart(player)
{
    [Inject] readonly AvatarConfig config = null!;
    [Inject] readonly PantheonConfig gods = null!;
    readonly PreferenceProperty<List<AvatarData>> all = player.Values.Json<List<AvatarData>>(PreferenceKey.AVATAR_DATA);

    public IReadOnlyList<AvatarData> All => all.Value;
    public Observable<Unit> OnChanged => all.OnValueChanged.AsUnitObservable();
    /// <summary>A new one is pointed out, which begins with the second world.</summary>
    public bool HasNews => Player.HighestUnlockedWorld > 0 && all.Value.Exists(face => face is { HasUnlocked: true, HasSelected: false });

    public bool IsUnlocked(int id) => all.Value.ElementAtOrDefault(id) is { HasUnlocked: true };

    public void Unlock(int id)
    {
        if (all.Value.ElementAtOrDefault(id) is { HasUnlocked: false } face) Change(face with { HasUnlocked = true });
    }

    public void NoteSeen(int id)
    {
        if (all.Value.ElementAtOrDefault(id) is { HasSelected: false } face) Change(face with { HasSelected = true });
    }

    void Change(AvatarData face)
    {
        all.Value[face.Id] = face;
        all.Save();
    }

    /// <summary>Takes up faces that are new in the table, and unlocks those that are earned already.</summary>
    public override void BringUpToDate(int version)
    {
        for (int id = all.Value.Count; id < config.Collection.Length; id++) all.Value.Add(new(id, HasUnlocked: id == 0, HasSelected: id == 0));
        all.Save();
        UnlockFor(AvatarUnlockConditionType.None);
        UnlockFor(AvatarUnlockConditionType.MergeWorker, Player.MapData.HighestWorkerLevel);
        UnlockForGods();
    }

    /// <summary>Unlocks those that ask for no more than what was reached.</summary>
    public void UnlockFor(AvatarUnlockConditionType deed, int reached = 0)
    {
        foreach (var (id, face) in config.Collection.Index())
        {
            var (type, param) = face.UnlockCondition;
            if (type == deed && (!int.TryParse(param, out int needed) || needed <= reached)) Unlock(id);
        }
    }

    /// <summary>Unlocks those that ask for a god, or for a card of his.</summary>
    public void UnlockForGods()
    {
        foreach (var (id, face) in config.Collection.Index())
        {
            if (face.UnlockCondition is not (AvatarUnlockConditionType.UnlockMonk, var card)) continue;
            bool hasGod = gods.GetConfigFromCardId(card) is { } god && Player.PantheonData.PantheonOwned.ContainsKey(god.Id);
            if (hasGod || Player.PantheonData.ItemsOwned.ContainsKey(card)) Unlock(id);
        }
    }
}
