using Art.Audio;
using Engine.Sound;
using Engine.World;

namespace Qel.App;

/// <summary>Plays effects by the name of their group, and one piece of music at a time.</summary>
sealed class AudioManager : Component
{
    /// <summary>Seconds between two sounds of a group. What happens to many at once is heard once.</summary>
    const float ShortestGap = 0.06f;
    readonly Dictionary<string, double> lastPlayed = [];
    Voice? music;

    protected override void Wake() => Game.Screen.Pointer.Clicked = clicked =>
    {
        if (clicked is Button { IsEnabled: true } button) PlaySFX(button.Sound ?? "Click");
    };

    public bool IsMusicPlaying => music is { IsPlaying: true };

    /// <summary>Plays one of a group, whichever comes.</summary>
    /// <param name="place">Where in the world it comes from: it is softer towards the edge of the screen, and beyond it nothing is heard.</param>
    public void PlaySFX(string group, float volume = 1, Vector3? place = null)
    {
        if (place is { } at) volume *= NearnessOf(at);
        if (volume <= 0 || Game.InterfaceClock.Now - lastPlayed.GetValueOrDefault(group, double.NegativeInfinity) < ShortestGap) return;
        var sounds = Sounds.Group(group);
        if (sounds.Count > 0) Game.Mixer.Play(Game.LooksRandom.Pick(sounds), volume: volume);
        else Game.Log.SayOnce($"There is no sound '{group}'.");
        lastPlayed[group] = Game.InterfaceClock.Now;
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
