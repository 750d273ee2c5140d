/*
 * Mixes notes into slices of 16-bit samples, left and right in turn. Play hands out a slice once
 * the next note begins after it, which is why notes must come in the order of time: nothing can be
 * added to what has left. Add and Next share ahead and filled, which both count from the next
 * sample to be heard.
 */
using Engine.Sound;

namespace Art.Audio;

/// <summary>Plays notes in a room, slice by slice.</summary>
/// <param name="notes">In the order of time.</param>
/// <param name="echo">How much is heard of the room.</param>
sealed class Performance(IEnumerable<Note> notes, float echo, Random chance)
{
    /// <summary>Seconds for which the room rings on.</summary>
    public const float Tail = 1.5f;
    const float Ringing = 0.78f;
    const int Slice = 8192;
    readonly Room[] rooms = [new(1, Ringing), new(1.035f, Ringing)];
    /// <summary>What is to be heard from now on, for each ear.</summary>
    readonly float[][] ahead = [new float[Slice], new float[Slice]];
    int filled;

    public IEnumerable<short[]> Play()
    {
        int played = 0;
        foreach (var note in notes)
        {
            // A note at sample 20000 first lets two slices go; then played is 16384 and the note
            // starts at 3616 in the buffers.
            for (; note.At * Wave.Rate >= played + Slice; played += Slice) yield return Next();
            Add(note, Math.Max(0, (int)(note.At * Wave.Rate) - played));
        }
        for (int left = filled + (echo > 0 ? (int)(Tail * Wave.Rate) : 0); left > 0; left -= Slice) yield return Next();
    }

    void Add(Note note, int start)
    {
        float[] sound = note.Instrument.Play(note.Pitch, note.Held, chance);
        filled = Math.Max(filled, start + sound.Length);
        for (int ear = 0; ear < 2; ear++)
        {
            if (ahead[ear].Length < filled) Array.Resize(ref ahead[ear], filled + Slice);
            // The squares for both ears add up to 1 on any side: 0 gives each ear 0.71, 1 gives
            // everything to the right.
            float strength = note.Strength * MathF.Sqrt((1 + (ear == 0 ? -note.Side : note.Side)) / 2);
            for (int i = 0; i < sound.Length; i++) ahead[ear][start + i] += sound[i] * strength;
        }
    }

    short[] Next()
    {
        var slice = new short[Slice * 2];
        for (int ear = 0; ear < 2; ear++)
        {
            float[] sound = ahead[ear];
            for (int i = 0; i < Slice; i++)
            {
                float heard = sound[i] + (echo > 0 ? echo * rooms[ear].Next(sound[i]) : 0);
                slice[2 * i + ear] = (short)(Math.Clamp(heard, -1, 1) * short.MaxValue);
            }
            // The rest moves to the front, and the end is cleared so that later notes are added to
            // silence.
            Array.Copy(sound, Slice, sound, 0, sound.Length - Slice);
            Array.Clear(sound, sound.Length - Slice, Slice);
        }
        filled = Math.Max(0, filled - Slice);
        return slice;
    }
}
