/*
 * Offers a grid of buttons made from a table of captions and console lines, and below it buttons
 * for game speed, saving and loading. The captions for speed and saving start empty and are
 * written by UpdateSelf, which follows the clock and the console. The readout on top goes through
 * DevConsole.Ask, so it neither waits in the queue nor fills the log.
 */
namespace Qel.DevTools;

/// <summary>Buttons for the commands that are wanted most.</summary>
sealed class CheatPanel : Rows
{
    public const string TimeScaleId = "ChangeTimescale", QuickSaveId = "QuickSave";
    const int TimeStep = 5;

    /// <summary>
    /// Each command is a line as it would be typed, so a semicolon may join several. After renaming
    /// a command, change it here too.
    /// </summary>
    static readonly (string Caption, string Command)[] cheats =
    [
        ("+10K GOLD", "gold 10000"), ("+1K GEMS", "gem 1000"), ("+1K ELIXIR", "elixir 1000"),
        ("+100 XP", "xp 100"), ("LEVEL UP", "levelup"), ("RESET LEVEL", "level 1"),
        ("NEXT STAGE", "stage"), ("ALL STAGES", "stages"), ("WORLD MAP", "worldmap"),
        ("ORCS", "orcs"), ("SPAWN LEVEL", "spawnlevel"), ("ORDER MIX", "ordermix"),
        ("FILL PILES", "fill"), ("EMPTY PILES", "empty"), ("HIDE BOTTOM", "hideui"),
        ("CARDS", "cards 20; relicall 20"), ("ELDERS", "elders"), ("LUCKY GODS", "pantheonOn"),
        ("END QUEST", "quest"), ("QUEST POOL", "questpool"), ("NO TUTORIAL", "canceltutorial"),
        ("ARMY", "army"), ("PVE", "pve"), ("THIEF", "fill; thief"),
    ];

    readonly DevConsole console;
    readonly Label timeScale, quickSave;
    /// <summary>
    /// Zero differs from the first step, 5, so the first update writes the caption.
    /// </summary>
    int shownScale;

    public CheatPanel(DevConsole console)
    {
        this.console = console;
        Gap = 12;
        var faster = Buttons.Green("", () => console.Enter($"timescale {NextScale}")).WithId(TimeScaleId);
        var save = Buttons.Green("", () => console.Enter(SaveCommands.QuickSave)).WithId(QuickSaveId);
        timeScale = CaptionOf(faster);
        quickSave = CaptionOf(save);
        Fill(this,
            new Readout("", () => console.Ask("threshold"), period: 0.25f),
            Fill(new Grid(3) { Gap = 10 }, [.. cheats.Select(cheat => console.ButtonFor(cheat.Caption, cheat.Command))]),
            Fill(new Grid(2) { Gap = 10 },
                faster.High(76), console.ButtonFor("RESET TIME", "timescale 1"), save.High(76), console.ButtonFor("QUICK LOAD", "quickload")));
    }

    /// <summary>
    /// Whole division drops to the step below before one is added: 1 gives 5, 5 gives 10, and 7
    /// gives 10 as well.
    /// </summary>
    static int NextScale => (int)Game.Current.Clock.Scale / TimeStep * TimeStep + TimeStep;

    /// <summary>
    /// Relies on the label being the first child of the button's first child. If Buttons builds
    /// them otherwise, the panel's constructor fails here.
    /// </summary>
    static Label CaptionOf(Button button) => (Label)button.Children[0].Children[0];

    protected override void UpdateSelf(float seconds)
    {
        if (shownScale != NextScale) timeScale.Text = $"TIME SCALE x{shownScale = NextScale}";
        quickSave.Text = console.Running == SaveCommands.QuickSave ? "SAVING..." : "QUICK SAVE";
        base.UpdateSelf(seconds);
    }
}
