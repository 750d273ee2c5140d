using Qel.Data;
using Qel.Workers;

namespace Qel.Progression;

/// <summary>The way to other worlds opens with the first baker, and is open in all other worlds.</summary>
sealed class WorldMapUnlock : Component
{
    /// <summary>An orc at work there opens the map.</summary>
    public const StageType Bakery = StageType.Bread;

    [Inject] readonly UserData userData = null!;
    [Inject] readonly WorkerManager clan = null!;

    protected override void Wake() => clan.Workers.Changes.Subscribe(_ => CheckUnlockWorldMapCondition()).UntilDestroyed(this);

    protected override void Start() => CheckUnlockWorldMapCondition();

    void CheckUnlockWorldMapCondition()
    {
        if (!userData.HasUnlockedWorldMap && (userData.CurrentWorld >= 1 || HasBaker())) userData.HasUnlockedWorldMap = true;
    }

    bool HasBaker()
    {
        foreach (var worker in clan.Workers)
            if (worker.ResourceArea?.Stage?.StageType == Bakery) return true;
        return false;
    }
}
