using Engine.Core;

namespace Engine.Sound;

/// <summary>
/// All that sounds at the moment, as plain data. A host makes it heard; without one everything lasts just as long.
/// It runs on interface time, so that music and clicks go on while the game's time stands.
/// </summary>
public sealed class Mixer
{
    readonly float[] volumes = [1, 1];

    public Roster<Voice> Voices { get; } = new();
    /// <summary>Whether a host plays the sound. If not, short sounds can be skipped.</summary>
    public bool IsHeard { get; set; }

    public Voice Play(Wave wave, Channel channel = Channel.Effects, float volume = 1)
    {
        var voice = new Voice(wave, channel, volume);
        Voices.Add(voice);
        return voice;
    }

    public void SetVolume(Channel channel, float volume) => volumes[(int)channel] = Math.Clamp(volume, 0, 1);

    /// <summary>How loud a sound is in the end. The player's setting counts once, here.</summary>
    public float VolumeOf(Voice voice) => voice.Volume * volumes[(int)voice.Channel];

    internal void Move(float seconds)
    {
        foreach (var voice in Voices)
        {
            voice.Move(seconds);
            if (!voice.IsPlaying) Voices.Remove(voice);
        }
    }
}
