using Qel.Data;
using Qel.Workers;

namespace Qel.Production;

/// <summary>A part of the map that lies under clouds at first. It costs nothing; the one with the order well wants to see some wheat in store.</summary>
sealed class ExpansionStage(StageType stageType, SceneObject plot, SceneObject works) : Stage(stageType, plot, works)
{
    [Inject] readonly ResourceAreaManager areas = null!;

    bool IsWellYard => StageType == StageType.ExpansionMap_10;
    public override float UnlockPrice => 0;
    public override bool CanUnlock => IsWellYard
        ? UserData.Level >= Graph.GetMinLevel(StageType) && areas.GetResourceCountInStorage(ResourceType.Wheat) >= Graph.GetUnlockPrice(StageType)
        : base.CanUnlock;

    protected override void Wake()
    {
        if (IsWellYard) Listen<ProductCountChanged>(_ => LookAtTheWheat());
    }

    void LookAtTheWheat()
    {
        if (!HasUnlocked && CanUnlock) Unlock(unlockImmediately: true);
    }
}
