using Engine.Sound;
using Qel.Data;

namespace Qel.App;

/// <summary>Sounds and music are as loud as the player has set them. Music is softer while the player is elsewhere.</summary>
sealed class PlayerVolumes : Component
{
    const float Elsewhere = 0.25f, QuietestDecibels = 80;
    [Inject] readonly UserData userData = null!;
    bool isElsewhere;

    protected override void Start()
    {
        userData.OnChangedSFXVolume.Subscribe(_ => Apply()).UntilDestroyed(this);
        userData.OnChangedMusicVolume.Subscribe(_ => Apply()).UntilDestroyed(this);
        userData.OnLoadWorld.Subscribe(_ => Apply()).UntilDestroyed(this); // a backup may have brought others
        Listen<FocusLost>(_ => GoElsewhere(true));
        Listen<FocusGained>(_ => GoElsewhere(false));
        Apply();
    }

    void GoElsewhere(bool isElsewhere)
    {
        this.isElsewhere = isElsewhere;
        Apply();
    }

    void Apply()
    {
        Game.Mixer.SetVolume(Channel.Effects, userData.CanPlaySFX ? LoudnessOf(userData.SfxVolume) : 0);
        Game.Mixer.SetVolume(Channel.Music, userData.CanPlayMusic ? LoudnessOf(userData.MusicVolume) * (isElsewhere ? Elsewhere : 1) : 0);
    }

    /// <summary>A slider's way is even to the ear: from 0 dB at its end down to silence, with -40 dB half way.</summary>
    static float LoudnessOf(float volume) => volume > 0 ? MathF.Pow(10, (Math.Min(volume, 1) - 1) * QuietestDecibels / 20) : 0;
}
