using Qel.Data;

namespace Qel.Account;

/// <summary>The faces that a player can wear. An avatar's place in the list is its id.</summary>
sealed class AvatarConfig
{
    [Sheet("AvatarConfigSheet")] public AvatarConfigData[] Collection { get; init; } = [];

    public AvatarConfigData GetAvatarConfigData(int id) => Collection.Nearest(id);
    public string GetAvatarIcon(int id) => GetAvatarConfigData(id).AvatarIcon;
    public string GetAvatarFrame(int id) => GetAvatarConfigData(id).AvatarFrame;
}

sealed record AvatarConfigData(int Id, string Description, AvatarUnlockCondition UnlockCondition)
{
    public string AvatarIcon { get; } = SpriteUtil.FaceOf(Id);
    public string AvatarFrame { get; } = "avatar_frame";
}

/// <summary>What the player must do for an avatar, written as "MergeWorker:5".</summary>
/// <param name="Param">What the kind of condition needs to know.</param>
readonly record struct AvatarUnlockCondition(AvatarUnlockConditionType Type, string Param);

enum AvatarUnlockConditionType { None, MergeWorker, CompleteOrderMarketFest, UnlockMonk }
