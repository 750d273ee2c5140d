using Qel.App;

namespace Qel.Features;

/// <summary>Calls the witch, and counts down while her spell lasts. It is gone while she sleeps.</summary>
sealed class BoosterButton() : HudButton(HudRank.Booster, "witch", "Speed x2")
{
    [Inject] readonly BoosterArea booster = null!;
    [Inject] readonly CameraController camera = null!;

    public override bool IsUnlocked
    {
        get => userData.IsUnlockedBooster;
        protected set => userData.IsUnlockedBooster = userData.IsWitchOutside = value;
    }

    protected override bool IsReady => booster.CampPlace != null;
    protected override bool MeetsUnlockCondition => booster.CanUnlock;
    protected override bool ShrinksAway => true;
    protected override bool IsShown => !booster.IsCooldownTime && !booster.IsOnHoliday;
    protected override float RevealSeconds => 0.25f;
    protected override bool ComesWithBadge => true;
    protected override TimeSpan? TimeLeft => booster.IsActiveBooster ? booster.RemainingTime : null;

    protected override void Begin()
    {
        RefreshOn(booster.Status);
        booster.Status.Skip(1).Subscribe(status => IsBadgeRaised = status == WitchStatus.Idle).UntilDestroyed(this);
    }

    protected override void Dress(FeatureButton button) => button.IsGlowing = booster.IsReady;

    protected override void Open()
    {
        if (booster.IsReady) views.Get<PopupDoubleSpeedView>().Open(booster);
        else if (booster.CurrentAreaHasBuff is { } area) camera.MoveToPosition(area.Owner.Position);
    }
}
