using Engine.Sound;

namespace Art.Audio;

/// <summary>What makes a tone: pure tones, strings and noises that begin together.</summary>
sealed class Instrument
{
    /// <summary>Samples from one look at a pitch that changes to the next.</summary>
    public const int Step = 16;

    public List<Source> Sources { get; } = [];
    /// <summary>Seconds until a tone is there, and until it has gone when it is let go.</summary>
    public float Attack { get; set; } = 0.002f;
    public float Release { get; set; } = 0.05f;
    /// <summary>Semitones up and down, and how often in a second.</summary>
    public (float Depth, float Speed) Vibrato { get; set; }
    /// <summary>How many semitones away each tone begins, and in how many seconds it arrives.</summary>
    public (float From, float Seconds) Slide { get; set; }

    /// <param name="held">Seconds. What is struck or plucked rings on.</param>
    public float LengthOf(float held) => Sources.Max(source => LengthOf(source, held));

    float LengthOf(Source source, float held) => source.Fade ?? held + Release;

    public float[] Play(float pitch, float held, Random chance)
    {
        float[] sound = new float[(int)(LengthOf(held) * Wave.Rate)], part = new float[sound.Length], bends = Bends(sound.Length);
        float frequency = 440 * MathF.Pow(2, (pitch - 69) / 12);
        foreach (var source in Sources)
        {
            var samples = part.AsSpan(0, Math.Min(part.Length, (int)(LengthOf(source, held) * Wave.Rate)));
            source.Fill(samples, frequency, bends, chance);
            Add(source, samples, sound);
        }
        return sound;
    }

    /// <summary>Lets a part come up softly, die away by itself or when it is let go, and end in silence.</summary>
    void Add(Source source, Span<float> samples, float[] sound)
    {
        float decay = source.Fade is { } fade ? MathF.Exp(-6.9f / (fade * Wave.Rate)) : 1, level = source.Strength;
        float attack = 1 / (Attack * Wave.Rate), release = 1 / (Release * Wave.Rate);
        for (int i = 0; i < samples.Length; i++, level *= decay)
            sound[i] += samples[i] * level * MathF.Min(1, MathF.Min(i * attack, (samples.Length - i) * release));
    }

    /// <summary>The factors by which slide and vibrato change the frequency, one for every <see cref="Step"/> samples.</summary>
    float[] Bends(int length)
    {
        float[] bends = new float[length / Step + 1];
        for (int i = 0; i < bends.Length; i++)
        {
            float time = i * Step / (float)Wave.Rate, semitones = 0;
            if (time < Slide.Seconds) semitones += Slide.From * (1 - time / Slide.Seconds);
            if (Vibrato.Depth > 0) semitones += Vibrato.Depth * MathF.Min(1, time * 2) * MathF.Sin(MathF.Tau * Vibrato.Speed * time);
            bends[i] = MathF.Pow(2, semitones / 12);
        }
        return bends;
    }
}
