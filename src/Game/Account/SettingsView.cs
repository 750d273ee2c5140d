/*
 * Builds one row for each setting, with a control that starts at the player's stored value and
 * writes each change straight back, so there is no button to save or cancel. The sounds slider
 * goes through SetSounds, which also plays a sample now and then. The privacy row is there only if
 * the consent can be reviewed.
 */
using Qel.App;
using Qel.Data;
using Qel.Shop;

namespace Qel.Account;

/// <summary>How loud the game is, and what ads may know. Every change is kept at once; <see cref="PlayerVolumes"/> hears of it.</summary>
sealed class SettingsView() : PopupView("Settings", "ribbon_blue")
{
    public const string SoundsId = "SfxSlider", MusicId = "MusicSlider", VibrationId = "Vibration", PrivacyId = "ManageUserPrivacy";
    /// <summary>While the slider moves, a sound tells at every such step how loud it is.</summary>
    const float SampleStep = 0.1f;
    [Inject] readonly UserData userData = null!;
    [Inject] readonly AudioManager audio = null!;
    [Inject] readonly IAdConsent consent = null!;

    /// <summary>
    /// The values and CanBeReviewed are read once, while the rows are built. A setting that changes
    /// elsewhere afterwards does not move its control.
    /// </summary>
    protected override void OnInit() => Hold(
        Setting("music", Heading("Music"), Controls.Slider(userData.MusicVolume, volume => userData.MusicVolume = volume).WithId(MusicId)),
        Setting("sound", Heading("Sounds"), Controls.Slider(userData.SfxVolume, SetSounds).WithId(SoundsId)),
        Setting("bolt", Heading("Vibration"), Row(18,
            Hint("A desk does not shake.").CenteredVertically().Growing(),
            Controls.Toggle(userData.CanVibrate, isOn => userData.CanVibrate = isOn).WithId(VibrationId))),
        Setting("lock", Heading("Privacy"), Buttons.Blue("Ad settings", consent.LoadAndShowCmpFlow).WithId(PrivacyId)).If(consent.CanBeReviewed),
        Hint($"Version {GameDefine.VERSION}").Middle());

    void SetSounds(float volume)
    {
        // Compares the nearest tenth before and after, so a slow drag does not play a sound at
        // each tiny move. From 0.52 to 0.54 both round to 5 and it stays quiet; from 0.54 to 0.56
        // it goes from 5 to 6 and plays.
        bool isNextStep = MathF.Round(volume / SampleStep) != MathF.Round(userData.SfxVolume / SampleStep);
        // Has to come after the comparison, which needs the old volume, and before the sample,
        // which should be heard at the new one.
        userData.SfxVolume = volume;
        if (isNextStep) audio.PlaySFX("Coin", 0.7f);
    }

    static Columns Setting(string icon, Label name, Element control) =>
        Row(21, Icon(icon, 72), name.CenteredVertically().Wide(190), Overlay(control.CenteredVertically()).Growing()).On(Theme.Row, 27, 15).High(126);

    public static IEnumerable<Exhibit> Exhibits()
    {
        yield return State("normal", music: 0.6f, sounds: 1);
        yield return State("silent", music: 0, sounds: 0);
        yield return State("with privacy", music: 0.6f, sounds: 1, hasPrivacy: true);

        // Volumes and consent are set before the view is shown, as it reads them only while it
        // builds its rows.
        static Exhibit State(string state, float music, float sounds, bool hasPrivacy = false) => new("Settings", state, stand =>
        {
            stand.Player.MusicVolume = music;
            stand.Player.SfxVolume = sounds;
            stand.Bind(new MadeUpConsent(hasPrivacy));
            stand.Layers.Views.Show(new SettingsView());
        });
    }

    /// <summary>
    /// Stands in for the consent dialogue, so that the privacy row can be shown or left out at will
    /// and its button does nothing.
    /// </summary>
    sealed record MadeUpConsent(bool CanBeReviewed) : IAdConsent
    {
        public void LoadAndShowCmpFlow() { }
    }
}
