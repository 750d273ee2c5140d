/*
 * Holds the building blocks that debug panels share, and two small panels that work through the
 * developer console. PanelParts makes command buttons, labelled switches and steppers, and leaves
 * the effect to the callbacks it is given. The two panels send commands to the console as text, so
 * the work is done by whatever answers those commands.
 */
namespace Qel.DevTools;

static class PanelParts
{
    public static Button ButtonFor(this DevConsole console, string caption, string command) =>
        Buttons.Blue(caption, () => console.Enter(command)).High(76);

    /// <summary>
    /// The toggle gets its starting state once, as a plain value, and reports later changes through
    /// the callback.
    /// </summary>
    public static Columns Switch(string name, bool isOn, Action<bool> changed) =>
        Row(18, Heading(name).CenteredVertically().Growing(), Controls.Toggle(isOn, changed).WithId(name)).On(Theme.Row, 27, 10).High(96);

    /// <summary>A number between a minus and a plus.</summary>
    public static Columns Stepper(string id, Label shown, Action<int> step) => Row(12,
        Buttons.Red("-", () => step(-1)).WithId($"Minus{id}").Wide(90).High(72),
        shown.Middle().CenteredVertically().Growing(),
        Buttons.Green("+", () => step(1)).WithId($"Plus{id}").Wide(90).High(72));
}

/// <summary>The pool of cards, and chests that are opened only to see what they draw.</summary>
sealed class GachaSimulationPanel : Rows
{
    public GachaSimulationPanel(DevConsole console)
    {
        Gap = 12;
        // The buttons enter commands, while the readout asks for the pool four times a second, so
        // the effect of a command shows up without further wiring.
        Fill(this,
            Fill(new Grid(2) { Gap = 10 },
                console.ButtonFor("NORMAL SET", "draw normal"), console.ButtonFor("ADVANCED SET", "draw advance"),
                console.ButtonFor("CLEAR POOL", "clearpool"), console.ButtonFor("INIT POOL", "initpool")),
            new Readout("Pool", () => console.Ask("pool"), period: 0.25f));
    }
}

/// <summary>Fetches somebody's game from the server.</summary>
sealed class LoadDataPanelCheat : Rows
{
    public const string UserId = "UserIdField";

    public LoadDataPanelCheat(DevConsole console)
    {
        Gap = 12;
        var user = Controls.Field("", "User id").WithId(UserId);
        user.MaxLength = 100;
        // Semicolons are taken out of the id, so "12;34" is entered as "loaduser 1234". This must
        // be set before the button below is made, as the button takes over the same action.
        user.Entered = () => console.Enter($"loaduser {user.Text.Replace(";", "")}");
        Fill(this,
            Note("Puts a backup from the server in the place of this game. Make a quick save first."),
            Row(12, user.Growing(), Buttons.Red("LOAD", user.Entered).Wide(220)));
    }
}
