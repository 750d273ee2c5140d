/*
 * Puts a gear on the HUD that opens the settings.
 */
namespace Qel.Account;

sealed class SettingsButton() : HudButton(HudRank.Settings, "gear", "Settings")
{
    protected override void Open() => views.Get<SettingsView>().Show();
}
