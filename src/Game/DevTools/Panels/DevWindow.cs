namespace Qel.DevTools;

/// <summary>The panels, behind one another at the side of the window. The game can be played beside it.</summary>
sealed class DevWindow : Rows
{
    const int AnswerLines = 6;

    /// <param name="battle">The panel for battles, which comes first in one.</param>
    public DevWindow(DevConsole console, Element? battle = null)
    {
        IsSolid = true;
        Gap = 12;
        this.On(Theme.Paper, 26, 26).Wide(1000).High(1290).At(Align.End, Align.Start).WithMargin(0, 260, 40, 0);
        Tabs.Add(battle == null ? "Cheats" : "Battle", Page(battle ?? new CheatPanel(console)));
        Tabs.Add("State", Page(new InfoPanel(console)));
        Tabs.Add("Chests", Page(new GachaSimulationPanel(console)));
        Tabs.Add("Server", Page(new LoadDataPanelCheat(console)));
        Fill(this, Tabs.Growing(), new Readout("", () => LastAnswer(console.Lines), period: 0.1f));
    }

    public Tabs Tabs { get; } = new();

    static ScrollView Page(Element panel) => new(panel.At(Align.Fill, Align.Start).WithMargin(0, 20, 0, 0)) { Bar = Theme.ScrollBar };

    /// <summary>The last command and its answer, as far as there is room.</summary>
    static string LastAnswer(IReadOnlyList<string> lines)
    {
        int start = lines.Count - 1;
        while (start >= 0 && !lines[start].StartsWith(DevConsole.Prompt)) start--;
        return start < 0 ? "F1 opens the console." : string.Join('\n', lines.Skip(start).Take(AnswerLines));
    }
}
