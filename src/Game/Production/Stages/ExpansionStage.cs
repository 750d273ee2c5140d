using Engine.World;
using Qel.Data;
using Qel.Locks;
using Qel.Workers;

namespace Qel.Production;

/// <summary>A part of the map that lies under clouds at first. It costs nothing; the one with the order well wants to see some wheat in store.</summary>
sealed class ExpansionStage(StageType stageType, SceneObject plot, SceneObject works) : Stage(stageType, plot, works)
{
    const float CloudTime = 1.8f;
    [Inject] readonly ResourceAreaManager areas = null!;
    [Inject] readonly TutorialManager tutorials = null!;

    /// <summary>Whether the well has to wait: however long a new player takes over his first orcs, it does not cut in.</summary>
    bool IsHeldBack => tutorials.CurrentFlow == TutorialId.IntroduceGame && !tutorials.AwaitsTour;
    bool IsWellYard => StageType == StageType.ExpansionMap_10;
    protected override float ListedUnlockPrice => 0;
    public override bool CanUnlock => IsWellYard
        ? !IsHeldBack && UserData.Level >= Graph.GetMinLevel(StageType)
            && areas.GetResourceCountInStorage(ResourceType.Wheat) >= Graph.GetUnlockPrice(StageType)
        : base.CanUnlock;

    public override string WaitsFor =>
        base.WaitsFor is "" && IsWellYard && !CanUnlock ? $"{Graph.GetUnlockPrice(StageType)} <sprite name=Wheat> in store" : base.WaitsFor;

    /// <summary>What it waits for itself. As it opens by itself, that is what counts for the stages after it.</summary>
    protected override string AsCondition => WaitsFor is not "" and var first ? first : base.AsCondition;

    public override bool CanZoomIn => StageManager.Covered.Contains(StageType);

    protected override void NoteUnlock()
    {
        base.NoteUnlock();
        if (Graph.CanZoomCamera(StageType)) StageManager.Covered.Add(StageType);
    }

    /// <summary>The clouds wait for the camera, and then it for them.</summary>
    public override Tween? OnCameraZoomIn(Camera camera) => new TweenSequence()
        .Append(camera.MoveTo(Owner.Position, 1, Ease.OutCubic)).Call(Clear).Wait(CloudTime).Call(() => StageManager.Clearing.Remove(StageType));

    void Clear()
    {
        StageManager.Clearing.Add(StageType);
        StageManager.Covered.Remove(StageType);
    }

    protected override void PlayUnlockFx() { }

    protected override void Wake()
    {
        if (!IsWellYard) return;
        Listen<ProductCountChanged>(_ => LookAtTheWheat());
        tutorials.OnEndFlow.Subscribe(_ => LookAtTheWheat()).UntilDestroyed(this);
    }

    void LookAtTheWheat()
    {
        if (!HasUnlocked && CanUnlock) Unlock(unlockImmediately: true);
    }
}
