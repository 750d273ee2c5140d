/*
 * Lets the player hurry one gallery for a while in return for an ad. The button reads its state
 * from MinerDoubleSpeed and refreshes on its OnChanged: idle, it glows and opens the popup;
 * active, it counts down and leads to the hurried area. The popup starts the boost only from the
 * callback of the ad.
 */
using Qel.App;
using Qel.Features;
using Qel.Rewards;

namespace Qel.Miner;

/// <summary>Offers double speed, and counts down while it lasts. It is gone while that rests.</summary>
sealed class MinerDoubleSpeedButton() : HudButton(HudRank.MinerDoubleSpeed, "bolt", "Speed x2")
{
    [Inject] readonly MinerDoubleSpeed boost = null!;
    [Inject] readonly MinerConfig config = null!;
    [Inject] readonly MineDesk desk = null!;

    protected override bool ShrinksAway => true;
    protected override bool IsShown => userData.Level >= config.DoubleSpeedLevelUnlock && !boost.IsInCooldown;
    protected override float RevealSeconds => 0.25f;
    protected override bool StartsWithBadge => !boost.IsActive;
    protected override TimeSpan? TimeLeft => boost.IsActive ? boost.RemainingTime : null;

    protected override void Begin() => RefreshOn(boost.OnChanged);

    protected override void Dress(FeatureButton button) => button.IsGlowing = !boost.IsActive;

    protected override void Open()
    {
        // Only an active boost has an area to point at. The index is -1 for none, which would fail
        // as an index into the stages.
        if (boost.IsActive) desk.PointOut(desk.Mine.Stages[desk.Mine.Data.DoubleSpeedAreaIndex]);
        else views.Show(new PopupMinerDoubleSpeedView());
    }
}

/// <summary>Hurries the area that the player chooses, for an ad.</summary>
sealed class PopupMinerDoubleSpeedView() : PopupView("Double speed", "ribbon_purple")
{
    [Inject] readonly MinerDoubleSpeed boost = null!;
    [Inject] readonly EventMinerManager mine = null!;
    [Inject] readonly IRewardedAds ads = null!;
    [Inject] readonly AudioManager audio = null!;

    protected override void OnInit()
    {
        // The chooser answers with a position in this filtered list, not with a stage index, so
        // choices must keep the order of areas. BoostProcess then takes the true index from the
        // stage itself.
        var areas = Array.FindAll(mine.Stages, stage => stage is { IsArea: true, HasUnlocked: true });
        BoostChoice[] choices = [.. areas.Select(area => new BoostChoice(area.Icon, area.DisplayName, mine.StopesOf(area.Index).Any(IsWorked)))];
        Hold(new BoostChooser(choices, mine.Config.DoubleSpeedDuration, ads, chosen => ads.Watch("MinerX2Speed", () => BoostProcess(areas[chosen])), "pick"));

        static bool IsWorked(MinerAreaStope stope) => stope.WorkerLevel > 0;
    }

    void BoostProcess(MinerStage area)
    {
        boost.ActivateDoubleSpeed(area.Index);
        audio.PlaySFX("Spell", 0.7f);
        Close();
    }
}
