using Art.Audio;
using Engine.Sound;

namespace Qel.App;

/// <summary>Plays effects by the name of their group, and one piece of music at a time.</summary>
sealed class AudioManager : Component
{
    const float Hearing = 10;
    Voice? music, single;

    protected override void Wake() => Game.Screen.Pointer.Clicked = clicked =>
    {
        if (clicked is Button { IsEnabled: true } button) PlaySFX(button.Sound ?? "Click");
    };

    public bool IsMusicPlaying => music is { IsPlaying: true };

    /// <summary>Plays one of a group, whichever comes.</summary>
    public void PlaySFX(string group, float volume = 1) => Play(group, volume);

    /// <summary>For sounds that must not pile up: stays silent while the last one of this kind still sounds.</summary>
    /// <param name="place">Where it comes from. From afar nothing is heard.</param>
    public void PlaySFXWithOneSource(string group, float volume = 1, Vector3? place = null)
    {
        if (single is { IsPlaying: true }) return;
        float nearness = place is { } at ? 1 - Vector3.Distance(at, Game.View.Camera.Target) / Hearing : 1;
        if (nearness > 0) single = Play(group, volume * nearness);
    }

    public void StopSFX()
    {
        foreach (var voice in Game.Mixer.Voices)
            if (voice.Channel == Channel.Effects) voice.Stop();
    }

    /// <summary>Lets another piece come in while the present one fades, or silence.</summary>
    public void PlayMusic(Wave? piece, float volume = 1, float fadeDuration = 2)
    {
        music?.FadeTo(0, fadeDuration);
        music = piece == null ? null : Game.Mixer.Play(piece, Channel.Music, volume: 0);
        music?.FadeTo(volume, fadeDuration);
    }

    Voice? Play(string group, float volume)
    {
        var sounds = Sounds.Group(group);
        if (sounds.Count > 0) return Game.Mixer.Play(Game.LooksRandom.Pick(sounds), volume: volume);
        Game.Log.SayOnce($"There is no sound '{group}'.");
        return null;
    }
}
