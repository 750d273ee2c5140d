using Art.Audio;
using Engine.Sound;
using Engine.World;

namespace Qel.App;

/// <summary>Plays effects by the name of their group, and one piece of music at a time.</summary>
sealed class AudioManager : Component
{
    /// <summary>Seconds between two sounds of a group. What happens to many at once is heard once, and the bustle of the world stays calm.</summary>
    const float ShortestGap = 0.1f, GapInWorld = 0.35f;
    readonly Dictionary<string, double> lastPlayed = [];
    Voice? music;

    protected override void Wake() => Game.Screen.Pointer.Clicked += clicked =>
    {
        if (clicked is Button { IsEnabled: true, Clicked: not null } button) PlaySFX(button.Sound ?? "Click");
        else if (clicked is Button { IsRefusing: true }) PlaySFX("Error", 0.7f);
    };

    /// <summary>Whether the piece has ended by itself. False while music is switched off on purpose.</summary>
    public bool HasMusicEnded => music is { IsPlaying: false };

    /// <summary>Plays one of a group, whichever comes.</summary>
    /// <param name="place">Where in the world it comes from: it is softer towards the edge of the screen, and beyond it nothing is heard.</param>
    public void PlaySFX(string group, float volume = 1, Vector3? place = null)
    {
        var sounds = Sounds.Group(group);
        if (sounds.Count == 0) Game.Log.SayOnce($"There is no sound '{group}'.");
        if (sounds.Count == 0 || !Game.Mixer.IsHeard) return;
        if (place is { } at) volume *= NearnessOf(at);
        double now = Game.InterfaceClock.Now, gap = place == null ? ShortestGap : GapInWorld;
        if (volume <= 0 || now - lastPlayed.GetValueOrDefault(group, double.NegativeInfinity) < gap) return;
        lastPlayed[group] = now;
        Game.Mixer.Play(Game.LooksRandom.Pick(sounds), volume: volume);
    }

    float NearnessOf(Vector3 place)
    {
        var camera = Game.View.Camera;
        return Math.Clamp(1.2f - Vector3.Distance(place, camera.Target) / camera.Size, 0, 1) * Camera.Closest / camera.Size;
    }

    /// <summary>Lets another piece come in while the present one fades, or silence.</summary>
    public void PlayMusic(Wave? piece, float volume = 1, float fadeDuration = 2)
    {
        music?.FadeTo(0, fadeDuration);
        music = piece == null ? null : Game.Mixer.Play(piece, Channel.Music, volume: 0);
        music?.FadeTo(volume, fadeDuration);
    }
}
