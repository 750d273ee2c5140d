namespace Qel.Ui;

/// <summary>Asks the view that has taken the world's place to close.</summary>
sealed class ExitEventButton() : HudButton(HudRank.ExitEvent, "way_out", "Exit")
{
    protected override HudMode HiddenIn => HudMode.World;

    protected override void Open() => views.UnderHud.GoBack();
}
