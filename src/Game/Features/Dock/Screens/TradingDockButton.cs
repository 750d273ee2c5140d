namespace Qel.Features;

/// <summary>The short way to the boats, with a dot when one has come.</summary>
sealed class TradingDockButton() : HudButton(HudRank.TradingDock, "trader", "Trade")
{
    [Inject] readonly TradingDockManager dock = null!;

    protected override bool IsShown => dock.Stage.HasUnlocked;
    protected override bool HasNews => dock.HasNews;
    protected override HudMode HiddenIn => HudMode.Beanstalk | HudMode.Mine;

    protected override void Open() => dock.Stage.Open(TradingDockView.Tab.Trade);
}
