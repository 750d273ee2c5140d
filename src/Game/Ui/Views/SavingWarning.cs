namespace Qel.Ui;

/// <summary>Lies over everything for as long as nothing can be saved. It takes no taps.</summary>
sealed class SavingWarning : Element
{
    readonly Label text = new("", Theme.Number) { Wraps = true, TextAlign = Align.Center };

    public SavingWarning()
    {
        IsVisible = false;
        AlignX = Align.Center;
        AlignY = Align.Start;
        Margin = new(170, 240, 170, 0);
        Padding = new(36, 15, 36, 24);
        Background = Theme.RedWide;
        Children.Add(text);
    }

    /// <param name="folder">Where the game keeps its files.</param>
    public void Show(bool isDiskFull, string folder)
    {
        text.Text = isDiskFull
            ? "Nothing can be saved. Free some disk space before you quit."
            : $"Nothing can be saved until the game can write to {folder}";
        IsVisible = true;
    }

    public static IEnumerable<Exhibit> Exhibits()
    {
        yield return State("disk full", isDiskFull: true);
        yield return State("read-only folder", isDiskFull: false);

        static Exhibit State(string state, bool isDiskFull) => new("Saving warning", state, stand =>
        {
            var warning = new SavingWarning();
            warning.Show(isDiskFull, "/home/somebody/.local/share/qel/");
            stand.Layers.Hud.Children.Add(warning);
        });
    }
}
