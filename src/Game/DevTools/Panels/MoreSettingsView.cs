using Qel.Data;
using Qel.Shop;

namespace Qel.DevTools;

/// <summary>What the settings have for developers.</summary>
sealed class MoreSettingsView : PopupView
{
    public MoreSettingsView(DevSwitches switches, UserData player, DevConsole console) : base("More settings", "ribbon_blue") => Hold(
        Column(12,
            PanelParts.Switch("Cheat buttons", switches.ShowsButtons, isOn => switches.ShowsButtons = isOn),
            PanelParts.Switch("Experience booster", player.HasExpModifier, isOn => player.HasExpModifier = isOn),
            PanelParts.Switch("Quick stage info", switches.ShowsQuickInfo, isOn => switches.ShowsQuickInfo = isOn),
            PanelParts.Switch("Fake rewarded ads", player.ShowFakeRewardedAds, isOn => player.ShowFakeRewardedAds = isOn),
            PanelParts.Switch("Skip tutorials", player.IsSkipTutorial, isOn => player.IsSkipTutorial = isOn)),
        Row(18, console.ButtonFor("BACK UP", "backupData").Growing(), console.ButtonFor("DELETE BACKUP", "deleteData").Growing()));
}

/// <summary>Settings for developers that last only as long as the game runs.</summary>
sealed class DevSwitches
{
    /// <summary>The buttons for console and panels, the frame rate, and the rows on a stage's screen. The keys work without them.</summary>
    public bool ShowsButtons { get; set; } = true;

    public bool ShowsQuickInfo { get; set; } = true;
}
