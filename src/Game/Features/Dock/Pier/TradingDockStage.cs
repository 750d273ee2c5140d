using Engine.Geometry;
using Qel.App;
using Qel.Data;
using Qel.Production;

namespace Qel.Features;

/// <summary>The pier as a stage. Its level says how many boats it serves at once.</summary>
sealed class TradingDockStage(SceneObject plot, SceneObject works) : ProductionStage(StageType.TradingDock, plot, works)
{
    /// <summary>The harbour from the racks to the stern of the longest boat, seen from where the pier stands.</summary>
    static readonly Rect harbour = new(-7.3f, -7.5f, 21.2f, 15);
    static readonly Vector3 overPlanks = new(4, 0, 0);

    [Inject] readonly TradingDockManager dock = null!;
    [Inject] readonly TradingDockConfig config = null!;
    [Inject] readonly ViewManager views = null!;
    [Inject] readonly CameraController camera = null!;
    [Inject] readonly AudioManager audio = null!;
    [Inject] readonly NotificationPopup notification = null!;
    [Inject] readonly ProductionChain chain = null!;

    public int MaxOrderSlotCount => SlotsAt(CurrentLevel);
    public int MaxOrderSlotCountNextLevel => SlotsAt(CurrentLevel + 1);
    public int ModelIndex => config.GetModelIndex(CurrentLevel);
    public override Vector3 ZoomPos => HasUnlocked ? Owner.Position + overPlanks : Owner.Position;
    public override Rect Ground => HasUnlocked ? harbour with { X = Owner.Position.X + harbour.X, Y = Owner.Position.Z + harbour.Y } : base.Ground;
    public bool IsShowingUI => views.IsOpen<TradingDockView>();

    /// <summary>The first level with so many berths; 0 if there is none.</summary>
    public int CheckLevelCanUnlockSlot(int slot) => Array.Find(config.Levels, row => row.NumOrderSlots == slot)?.Level ?? 0;

    public override void ShowUI()
    {
        if (HasUnlocked || CanUnlock) Open(TradingDockView.Tab.Dock);
        else notification.ShowNotification($"{DisplayName}: {WaitsFor}");
    }

    public override void PointOutUpgrade()
    {
        ShowUI();
        views.Get<TradingDockView>().HighlightUpgradeButton();
    }

    /// <param name="tab">Without one it opens where the player has left it.</param>
    /// <param name="berth">The one that he has come for.</param>
    public void Open(TradingDockView.Tab? tab, int? berth = null)
    {
        if (IsPlayingUnlockSequence || StageManager.IsBlockClick) return;
        var view = views.Get<TradingDockView>();
        view.FinishClosing();
        views.HideAllView(but: view);
        view.Desk ??= new(dock, ReadFacts) { Built = Build, Upgraded = Rise, Listed = dock.UpdateClickedVariable, Asked = ShowMaker };
        view.OnCloseView = () => camera.Unfocus(returnToOriginalPos: true);
        view.Show(tab, berth);
        camera.FocusBeside(Ground);
    }

    int SlotsAt(int level) => config.Levels.Nearest(level - 1).NumOrderSlots;

    DockFacts ReadFacts() => new(StageFacts.Of(this), MaxOrderSlotCount, MaxOrderSlotCountNextLevel, CheckLevelCanUnlockSlot);

    void Build()
    {
        LeaveView();
        if (Unlock(unlockImmediately: false)) audio.PlaySFX("UnlockStage", 0.7f);
    }

    void Rise() => Upgrade(() => audio.PlaySFX("Upgrade", 0.7f));

    void ShowMaker(ResourceType product)
    {
        if (chain.FindMaker(product) is not { HasUnlocked: true } maker) return;
        LeaveView();
        camera.MoveToPosition(maker.ZoomPos, orthoSize: CameraController.CloseUpOrthoSize);
    }

    /// <summary>Closes it without the camera going back to where it came from.</summary>
    void LeaveView()
    {
        var view = views.Get<TradingDockView>();
        view.OnCloseView = () => camera.Unfocus();
        view.Close();
    }
}
