using Qel.App;
using Qel.Data;
using Qel.Orders;
using Qel.Production;

namespace Qel.Events;

/// <summary>The town hall of an event's map. Its level says how many orcs carry for the merchants; no god and no prestige changes its prices.</summary>
sealed class CaravanStage(SceneObject plot, SceneObject works) : OrderStage(plot, works, StageType.Caravan)
{
    [Inject] readonly CaravanEvent kind = null!;
    [Inject] readonly ViewManager views = null!;
    [Inject] readonly CameraController camera = null!;
    [Inject] readonly AudioManager audio = null!;

    protected override OrderLevels Config => kind.Rates;

    public override bool HasUnlocked => UserData.IsUnlockedCaravan;

    public override void ShowUI() => Open(pointsOutUpgrade: false);

    public override void PointOutUpgrade() => Open(pointsOutUpgrade: true);

    protected override void NoteUnlock()
    {
        UserData.IsUnlockedCaravan = true;
        base.NoteUnlock();
    }

    void Open(bool pointsOutUpgrade)
    {
        views.HideAllView();
        views.Show(new PopupCaravanView(() => StageFacts.Of(this), () => UserData.Gold, Owner.Find<CaravanDesk>()!.MakePage())
        {
            PointsOutUpgrade = pointsOutUpgrade,
            Upgraded = BuyLevel,
            OnCloseView = () => camera.Unfocus(),
        });
        camera.Focus(ZoomPos, GameDefine.ZOOM_ORTHO_SIZE);
    }

    void BuyLevel()
    {
        if (Upgrade()) audio.PlaySFX("Upgrade", 0.7f);
    }
}
