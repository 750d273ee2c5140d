/*
 * Feeds the slices of a voice's wave into an SDL stream, which the device plays while more are
 * made. The constructor binds the stream before it starts the task, as Make puts data into it.
 * SetVolume holds that task back through the mute flag, which both threads share.
 */
using Engine.Core;
using Engine.Sound;
using SDL;
using static SDL.SDL3;

namespace Desktop.Audio;

/// <summary>Brings one sound to the audio device. Another thread makes it, a second ahead of what is heard.</summary>
sealed class SoundStream : IDisposable
{
    /// <summary>
    /// One second in bytes, for two channels of 16 bits; IsFull compares it with what is queued.
    /// </summary>
    const int Ahead = Wave.Rate * 2 * sizeof(short);
    readonly unsafe SDL_AudioStream* stream;
    readonly Task making;
    volatile bool isMute;

    public unsafe SoundStream(Voice voice, SDL_AudioDeviceID device, Log log)
    {
        var format = new SDL_AudioSpec { format = SDL_AudioFormat.SDL_AUDIO_S16LE, channels = 2, freq = Wave.Rate };
        Voice = voice;
        stream = SDL_CreateAudioStream(&format, null);
        SDL_BindAudioStream(device, stream);
        making = Task.Run(() => Make(log));
    }

    public Voice Voice { get; }
    /// <summary>
    /// A voice that ended by itself is over only once the stream has nothing left to give.
    /// </summary>
    public unsafe bool IsOver => making.IsCompleted && (Voice.IsStopped || !Voice.IsPlaying && SDL_GetAudioStreamAvailable(stream) <= 0);
    unsafe bool IsFull => SDL_GetAudioStreamQueued(stream) > Ahead;

    public unsafe void SetVolume(float volume)
    {
        isMute = volume == 0;
        SDL_SetAudioStreamGain(stream, volume);
        if (Voice.IsStopped) SDL_ClearAudioStream(stream);
    }

    async Task Make(Log log)
    {
        try
        {
            foreach (short[] slice in Voice.Wave.Make())
            {
                Put(slice);
                while (Voice.IsPlaying && (IsFull || isMute)) await Task.Delay(50); // what nobody hears is not made
                if (Voice.IsStopped || isMute) return;
            }
            Finish();
        }
        catch (Exception problem) { log.Report("Sound", problem); }
    }

    unsafe void Put(short[] slice)
    {
        fixed (short* first = slice) SDL_PutAudioStreamData(stream, (nint)first, slice.Length * sizeof(short));
    }

    /// <summary>
    /// Tells SDL that no more follows, so it does not hold back the last samples while converting.
    /// </summary>
    unsafe void Finish() => SDL_FlushAudioStream(stream);

    public unsafe void Dispose()
    {
        // Make must have ended, or it could put data into a destroyed stream.
        making.Wait();
        SDL_DestroyAudioStream(stream);
    }
}
