using Art.Mine;

namespace Qel.Miner;

/// <summary>How much lies on a pile, and how much fits. A full one stands out, as it holds somebody up.</summary>
sealed class PileTag : Element
{
    public PileTag(MinerStorageData pile)
    {
        var count = new ValueLabel(() => pile.OreQuantity + 1000.0 * pile.OreMax, _ => Write(pile), Theme.Small) { Pictures = Icons.Find };
        Fill(this, count).On(Theme.Chip, 12, 2);
    }

    static string Write(MinerStorageData pile) => pile.Room == 0
        ? $"<color={Theme.FullPile}>{pile.OreQuantity}/{pile.OreMax}</color>"
        : $"{pile.OreQuantity}/{pile.OreMax}";
}

/// <summary>Name and level of a station, and the way to its screen.</summary>
sealed class MinerNameBoard : Button
{
    static readonly BoxStyle board = Theme.Dock with { Radius = 24, BorderWidth = 5, Shadow = 8 };

    readonly MinerStage stage;
    readonly Image upgradeNoti = Icon("up", 58), lockIcon = Icon("lock", 48);

    public MinerNameBoard(MinerStage stage, MineDesk desk)
    {
        this.stage = stage;
        Clicked = () =>
        {
            desk.Tap(stage);
            if (!stage.HasUnlocked && !stage.IsLevelReached) Explain(this, $"It can be dug once you reach level {stage.LevelUnlock}.");
        };
        var level = new ValueLabel(() => stage.CurrentLevel, level => level > 0 ? $"Lv {level}" : "Not dug yet", Theme.Small).In(Theme.Gain.Color);
        var words = Column(0, Line(stage.DisplayName, Theme.Sign), level).CenteredVertically();
        Fill(this, Row(9, Icon(stage.Icon, 60), words), upgradeNoti.At(Align.End, Align.Start).WithMargin(0, -30, -56, 0), lockIcon);
        lockIcon.At(Align.End, Align.Start).WithMargin(0, -24, -50, 0);
        this.On(board, 16, 9).WithId(IdOf(stage.Index));
        upgradeNoti.Beat(0.18f);
    }

    public static string IdOf(int areaIndex) => $"MinerBoard{areaIndex}";

    public void NotifyJumpScale() => this.Beat(0.2f, times: 1);

    protected override void UpdateSelf(float seconds)
    {
        upgradeNoti.IsVisible = stage.CanUpgrade;
        lockIcon.IsVisible = !stage.HasUnlocked;
        base.UpdateSelf(seconds);
    }
}

/// <summary>Lies over an area until it is opened, and says what that takes.</summary>
sealed class MinerAreaLock : Element
{
    readonly MinerStage area;
    readonly Element sign, unlockAt;
    readonly Button unlock;

    public MinerAreaLock(MinerStage area, MineDesk desk)
    {
        this.area = area;
        unlock = CreateButton(area, desk).WithId(IdOf(area.Index));
        unlockAt = Row(9, Icon("lock", 54), Number($"Unlock at level {area.LevelUnlock}").CenteredVertically()).Centered();
        sign = Column(12, Overlay(Ornaments.Rays(200), Icon(area.Icon, 130).Centered()).WithMargin(0, 18, 0, 18), unlockAt, unlock);
        sign.On(Theme.Pill, 24, 24);
        Fill(this, sign.At(Align.Center, Align.Start).WithMargin(0, 40, 0, 0));
        this.Wide((Shaft.StopeEnd - Shaft.LiftRight) * ShaftPicture.Unit).High((Shaft.AreaHeight - Shaft.Band) * ShaftPicture.Rise);
    }

    public static string IdOf(int areaIndex) => $"MinerUnlock{areaIndex}";

    /// <summary>Makes the button that opens an area.</summary>
    public static Button CreateButton(MinerStage area, MineDesk desk)
    {
        var price = new PriceTag("miner_currency", area.Price, () => desk.Player.MinerCurrency);
        var prices = Row(12, new ReducePriceComp(area.FullPrice, area.Price), price).Centered();
        var words = Column(3, Line($"Unlock {area.DisplayName}", Theme.ButtonText).Middle(), prices);
        var button = Fill(new Button { Clicked = Ask }, words).On(Theme.Green, 24, 15);
        return button.OnlyIf(() => price.CanPay, Ask);

        void Ask() => desk.ShowUnlockPopup(area);
    }

    protected override void UpdateSelf(float seconds)
    {
        sign.IsVisible = !area.HasUnlocked;
        unlock.IsVisible = area.IsLevelReached;
        unlockAt.IsVisible = !area.IsLevelReached;
        base.UpdateSelf(seconds);
    }
}
