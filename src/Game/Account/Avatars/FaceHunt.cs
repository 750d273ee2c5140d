using Qel.Data;
using Qel.Rewards;

namespace Qel.Account;

/// <summary>Hears on all maps of what earns the player a face. What features above know of, they tell the <see cref="Faces"/> themselves.</summary>
sealed class FaceHunt : Component
{
    [Inject] readonly UserData userData = null!;
    [Inject] readonly RewardGranter granter = null!;
    [Inject] readonly Faces faces = null!;

    protected override void Wake()
    {
        granter.Plug(QuestRewardType.Avatar, (face, _) => faces.UnlockAvatar(id: face.Amount)).UntilDestroyed(this);
        userData.OnHighestWorkerLevelChanged.Subscribe(ShowOrc).UntilDestroyed(this);
        userData.Ledger.RelicsChanged.Subscribe(_ => faces.CheckAvatarUnlockMonkCondition()).UntilDestroyed(this);
        userData.OnLoadWorldCompleted.Take(1).Subscribe(_ => Run(UpdateHighestWorkerLevel())).UntilDestroyed(this);
    }

    void ShowOrc(int level) => faces.CheckAvatarMergeWorkerUnlockCondition(level);

    /// <summary>The best orc may work in a world where the player is not.</summary>
    async Task UpdateHighestWorkerLevel() => ShowOrc(await userData.FindGlobalHighestWorkerLevel());
}
