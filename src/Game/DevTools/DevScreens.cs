/*
 * Builds one page with the developer buttons, the panels and the console, and keeps it in the
 * screen's root while the component is enabled. Update applies the switches and compares the scene
 * that LoadingScreen shows with the one furnished last; when they differ, Furnish builds the
 * panels anew. A scene with a BattleManager gets the battle panel, another gets the cheats and
 * extra rows in its stage and settings popups. The console view and the switches are not rebuilt,
 * so they carry over from scene to scene.
 */
using Engine.Input;
using Qel.Account;
using Qel.Battle;
using Qel.Composition;
using Qel.Data;
using Qel.Production;

namespace Qel.DevTools;

/// <summary>
/// Lays console and panels over everything else, where no tutorial blocks them and no journey takes them away.
/// Into each scene that opens it brings the rows that a stage's screen and the settings have for developers.
/// </summary>
sealed class DevScreens : Component
{
    public const string ConsoleId = "DevConsole", PanelsId = "DevPanels", MoreSettingsId = "MoreSettings";

    [Inject] readonly DevConsole console = null!;
    [Inject] readonly UserData player = null!;
    [Inject] readonly LoadingScreen loading = null!;

    readonly DevSwitches switches = new();
    readonly ViewManager views = new();
    readonly Element panels = new() { IsVisible = false };
    /// <summary>
    /// Null until Wake has built them; Enable and Update rely on that.
    /// </summary>
    Element page = null!, buttons = null!;
    ConsoleView consoleView = null!;
    Scene? furnished;
    QuickInfos? quickInfos;
    double frameRate = Game.FramesPerSecond;

    public void ShowQuickLoad()
    {
        var snapshots = new Snapshots(Game);
        views.Show(new PopupQuickLoadView(snapshots.List, Load, snapshots.Delete));

        bool Load(Snapshot snapshot)
        {
            // A snapshot that fails the check is not loaded, and the popup gets false as its
            // answer.
            bool isFit = snapshots.Check(snapshot);
            if (isFit) loading.LoadBackup(snapshot.FullPath);
            return isFit;
        }
    }

    /// <summary>Hides all that players do not have, or shows it again.</summary>
    public void ToggleButtons() => switches.ShowsButtons = !switches.ShowsButtons;

    protected override void Wake()
    {
        consoleView = views.Add(new ConsoleView(console));
        buttons = Row(10,
            Overlay(new ValueLabel(() => Math.Round(frameRate), rate => $"{rate} fps", Theme.Small).CenteredVertically()),
            Buttons.Blue("F1 Console", ToggleConsole).WithId(ConsoleId).High(64),
            Buttons.Blue("F3 Panels", TogglePanels).WithId(PanelsId).High(64));
        page = Overlay(buttons.At(Align.Center, Align.Start), panels, views, new Ear(this));
    }

    protected override void Enable() => Game.Screen.Root.Children.Add(page);

    protected override void Disable() => Game.Screen.Root.Children.Remove(page);

    protected override void Update(float seconds)
    {
        // Goes a twentieth of the way to the current rate in each frame, which keeps the number
        // steady: from 60, one frame at 30 gives 58.5. A passed time of zero is left out, because
        // the infinite rate would spoil the average for good.
        if (Game.RunningClock.Passed > 0) frameRate += (1 / Game.RunningClock.Passed - frameRate) * 0.05;
        buttons.IsVisible = switches.ShowsButtons;
        buttons.Margin = new(0, ReferenceCanvas.IsWide(Game.Screen.Size) ? 28 : 2 * HUDView.TopHeight, 0, 0); // beside the purses, or below the first buttons
        // The scene is noted in the same step, so it is furnished once and not in each frame. A
        // second round would add its rows to the popups again.
        if (loading.Shown != furnished) Furnish(furnished = loading.Shown);
        quickInfos?.IsOn = switches.ShowsQuickInfo;
    }

    void Furnish(Scene? scene)
    {
        // Comes before the early return, so that the panels of the last scene also go when no
        // scene is shown.
        panels.Children.Clear();
        quickInfos = scene?.Find<QuickInfos>();
        if (scene?.Scope is not { } scope) return;
        // The other battle services are asked for only once a BattleManager has been found.
        // Without one, cheats stays null, and DevWindow takes that as the sign to show its cheat
        // panel.
        var cheats = scope.Find<BattleManager>() is { } battle
            ? new PveCheatView(battle, scope.Get<UnitSpawner>(), scope.Get<BattleWorld>(), scope.Get<BattleEffects>())
            : null;
        panels.Children.Add(new DevWindow(console, cheats));
        if (cheats == null) AddRows(scope.Get<ViewManager>());
    }

    void AddRows(ViewManager screens)
    {
        var info = screens.Get<StageInfoView>();
        // Both rows call this when they need the area instead of keeping it, since the popup's
        // stage can change. It is null for a locked stage and for one that produces nothing.
        ResourceArea? Area() => info.Stage is ProductionStage { HasUnlocked: true } stage ? stage.ResourceArea : null;
        var stock = Row(30, new StorageCheat(() => Area()?.GetStorage()).Growing(), new WorkerCheat(Area, player).Growing());
        HoldLast(info, stock);
        // The switch is read when the popup opens, so a change made meanwhile shows at the next
        // opening.
        info.OnShowView += () => stock.IsVisible = switches.ShowsButtons;
        var more = Buttons.Blue("More settings", () => screens.Show(new MoreSettingsView(switches, player, console)));
        HoldLast(screens.Get<SettingsView>(), more.WithId(MoreSettingsId));
    }

    /// <summary>Puts a row at the end of a popup when that opens, since it takes up its own parts only then.</summary>
    static void HoldLast(PopupView view, Element row) => view.OnShowView += () =>
    {
        // After the first opening the row has a parent, and this test keeps later openings from
        // adding it again.
        if (row.Parent == null) view.Hold(row);
    };

    void TogglePanels() => panels.IsVisible = !panels.IsVisible;

    void ToggleConsole()
    {
        if (consoleView.IsOpen) consoleView.Close();
        else consoleView.Show();
    }

    sealed class Ear(DevScreens screens) : Element
    {
        public override bool UseKey(KeyPressed key)
        {
            if (key is { Key: Key.F1, IsRepeat: false }) screens.ToggleConsole();
            if (key is { Key: Key.F3, IsRepeat: false }) screens.TogglePanels();
            // A held key toggles once, but its repeats are still reported as used.
            return key.Key is Key.F1 or Key.F3;
        }
    }
}
