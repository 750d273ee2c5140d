/*
 * Makes a readout and a button for each topic; the button flips its plate, and the red one hides
 * them all. The plates read through DevConsole.Ask, so their steady questions stay out of the log.
 */
namespace Qel.DevTools;

/// <summary>How things stand, each on a plate that a press on its name folds away.</summary>
sealed class InfoPanel : Rows
{
    /// <summary>
    /// Each command must exist without typed arguments, because Ask looks for a count of zero.
    /// </summary>
    static readonly (string Title, string Command, float Period)[] topics =
        [("Camera", "camera", 0), ("Progress", "progress", 0.25f), ("Fest", "fest", 1), ("Thief", "thiefinfo", 1), ("Player", "stats", 1)];

    readonly List<Readout> plates = [];

    public InfoPanel(DevConsole console)
    {
        Gap = 12;
        var names = new Grid(3) { Gap = 10 };
        foreach (var (title, command, period) in topics)
        {
            var plate = new Readout(title, () => console.Ask(command), period);
            plates.Add(plate);
            names.Children.Add(Buttons.Blue(title, () => plate.IsVisible = !plate.IsVisible).High(76));
        }
        names.Children.Add(Buttons.Red("Hide all", HideAllChildren).High(76));
        Fill(this, [names, .. plates]);
    }

    void HideAllChildren()
    {
        foreach (var plate in plates) plate.IsVisible = false;
    }
}
