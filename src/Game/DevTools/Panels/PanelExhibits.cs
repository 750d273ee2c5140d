/*
 * Yields the exhibits of the developer tools, each with a function that builds its view on a
 * stand. ConsoleOn gives the stand a working DevConsole with a made-up table of commands, so the
 * panels run their usual code but get fixed answers. ShowWindow and ShowQuickLoad put up the views
 * that several exhibits share.
 */
using Qel.Battle;

namespace Qel.DevTools;

/// <summary>The console and each panel, with commands that only answer.</summary>
static class PanelExhibits
{
    const string Name = "Developer tools";

    /// <summary>
    /// The keys are command names. A new topic in InfoPanel needs an entry here, since
    /// DevConsole.Ask throws for a name that it cannot find.
    /// </summary>
    static readonly Dictionary<string, string> answers = new()
    {
        ["threshold"] = "User Level: 12\nThreshold: 29K",
        ["camera"] = "[ ] Dragging an object\n[x] Pointer over the interface\n[ ] Stage info open\n[ ] Order open\n[ ] Camera playing",
        ["progress"] = "212/330",
        ["fest"] = "Status: Active\nRemaining Time: 264\nDouble speed: False\nMultiplier: 2",
        ["thiefinfo"] = "Status: Ready\nStuck areas: <color=#FFE36B>Wheat 40</color>, <color=#FFFFFF>Flour 24</color>",
        ["stats"] = "Session: 3\nTotal Playing Time (this session): 12m05s\nNo ad watched",
        ["pool"] = "Current Pool Level: 2\nGranny Stalk:6;\nMoo Agatha:4;\nWobbly Sven:2;",
    };

    public static IEnumerable<Exhibit> Exhibits()
    {
        yield return new(Name, "console", stand =>
        {
            var console = ConsoleOn(stand);
            // Brings out an answer of several lines, a refusal, since plenty is not a number, and
            // a short answer.
            console.Enter("help timers; gold plenty; progress");
            stand.Layers.Views.Show(new ConsoleView(console));
        });
        // The index serves as the tab's number, so these names must keep the order in which
        // DevWindow adds its tabs.
        foreach (var (tab, state) in ((string[])["cheats", "state", "chests", "server"]).Index())
            yield return new(Name, state, stand => ShowWindow(stand, battle: null).Tabs.Show(tab));
        yield return Battle.Islands.OnStand(Name, "battle", level: 1, (stand, parts) => ShowWindow(stand, new PveCheatView(
            parts.OfType<BattleManager>().Single(), parts.OfType<UnitSpawner>().Single(),
            parts.OfType<BattleWorld>().Single(), parts.OfType<BattleEffects>().Single())));
        yield return new(Name, "more settings", stand => stand.Layers.Views.Show(new MoreSettingsView(new(), stand.Player, ConsoleOn(stand))));
        // Both cheats get a null area, just as DevScreens gives them for a locked stage.
        yield return new(Name, "rows of a stage", stand => stand.Layers.Views.Show(new SideView("Wheat Field").Hold(
            Row(30, new StorageCheat(() => null).Growing(), new WorkerCheat(() => null, stand.Player).Growing()))));
        yield return new(Name, "quick load", stand => ShowQuickLoad(stand, minutesAgo: [2, 50, 3000]));
        yield return new(Name, "quick load, nothing saved", stand => ShowQuickLoad(stand, minutesAgo: []));
    }

    static DevWindow ShowWindow(Stand stand, Element? battle)
    {
        var window = new DevWindow(ConsoleOn(stand), battle);
        stand.Layers.Children.Add(window);
        return window;
    }

    static void ShowQuickLoad(Stand stand, int[] minutesAgo)
    {
        // Select is lazy, so the times are counted back from the clock whenever the list is read.
        // 3000 minutes lie two days and two hours back.
        var times = minutesAgo.Select(minutes => Game.Current.Wall.Local.AddMinutes(-minutes));
        // Loading and deleting only report success here and touch no save.
        stand.Layers.Views.Show(new PopupQuickLoadView(() => times.Select(time => new Snapshot($"{time:yyyyMMdd-HHmmss}", time)), _ => true, _ => true));
    }

    static DevConsole ConsoleOn(Stand stand)
    {
        // The fixed answers become commands without parameters, the form that Ask can find.
        Command[] madeUp =
        [
            new("help", "", (string word) => string.Join('\n', TimerCommands.All.Select(command => $"{command.Usage} - {command.Description}"))),
            new("gold", "", (float amount) => amount),
            .. answers.Select(answer => new Command(answer.Key, "", () => answer.Value)),
        ];
        return stand.Add(new DevConsole([new("Gallery", madeUp)]));
    }
}
