namespace Qel.Ui;

/// <summary>Lies over everything for as long as nothing can be saved. It takes no taps.</summary>
sealed class SavingWarning : Element
{
    public SavingWarning()
    {
        AlignX = Align.Center;
        AlignY = Align.Start;
        Margin = new(170, 240, 170, 0);
        Padding = new(36, 15, 36, 24);
        Background = Theme.RedWide;
        Children.Add(new Label("Nothing can be saved. Free some disk space before you quit.", Theme.Number) { Wraps = true, TextAlign = Align.Center });
    }

    public static IEnumerable<Exhibit> Exhibits()
    {
        yield return new("Saving warning", "", stand => stand.Layers.Hud.Children.Add(new SavingWarning()));
    }
}
