using Engine.Sound;

namespace Art.Audio;

/// <summary>One part of what an instrument sounds like.</summary>
/// <param name="fade">Seconds in which it dies away by itself; null if it sounds as long as the tone is held.</param>
abstract class Source(float strength, float? fade)
{
    public float Strength => strength;
    public float? Fade => fade;

    /// <param name="bends">Factors on the frequency, one for every <see cref="Instrument.Step"/> samples.</param>
    public abstract void Fill(Span<float> samples, float frequency, float[] bends, Random chance);

    protected static float Any(Random chance) => chance.NextSingle() * 2 - 1;
}

/// <summary>A sine.</summary>
/// <param name="ratio">How many times higher than the tone it is.</param>
sealed class PureTone(float ratio, float strength, float? fade) : Source(strength, fade)
{
    public override void Fill(Span<float> samples, float frequency, float[] bends, Random chance)
    {
        float phase = 0, step = MathF.Tau * frequency * ratio / Wave.Rate;
        for (int i = 0; i < samples.Length; i++)
        {
            samples[i] = MathF.Sin(phase);
            phase += step * bends[i / Instrument.Step];
            if (phase > MathF.Tau) phase -= MathF.Tau;
        }
    }
}

/// <summary>A plucked string: a short noise runs round in a loop that is as long as the string and swallows a little of what is sharp in each round.</summary>
/// <param name="softness">From 0 for a nail on wire to 1 for a thumb on gut.</param>
sealed class PluckedString(float softness, float strength, float? fade) : Source(strength, fade)
{
    public override void Fill(Span<float> samples, float frequency, float[] bends, Random chance)
    {
        float round = Wave.Rate / frequency - 0.5f;
        int length = (int)round;
        // The loop holds whole samples; this filter delays by the rest, or the string would be out of tune.
        float rest = round - length, tuning = (1 - rest) / (1 + rest), before = 0, after = 0, last = 0;
        float[] loop = Pluck(length, chance);
        for (int i = 0, at = 0; i < samples.Length; i++, at = at + 1 == length ? 0 : at + 1)
        {
            float now = loop[at];
            samples[i] = now;
            float softened = 0.5f * (now + last);
            last = now;
            after = tuning * (softened - after) + before;
            before = softened;
            loop[at] = after;
        }
    }

    float[] Pluck(int length, Random chance)
    {
        var loop = new float[length];
        float smooth = 0, sum = 0, keep = 0.2f + 0.75f * softness;
        for (int i = 0; i < length; i++) sum += loop[i] = smooth = keep * smooth + (1 - keep) * Any(chance);
        float strongest = 0;
        for (int i = 0; i < length; i++) strongest = MathF.Max(strongest, MathF.Abs(loop[i] -= sum / length));
        for (int i = 0; i < length; i++) loop[i] /= strongest;
        return loop;
    }
}

/// <summary>Wind, breath, splinters and grain: noise round a frequency of its own.</summary>
/// <param name="width">How many times its frequency it covers.</param>
sealed class Noise(float middle, float width, float strength, float? fade) : Source(strength, fade)
{
    public override void Fill(Span<float> samples, float frequency, float[] bends, Random chance)
    {
        float low = 0, band = 0;
        for (int i = 0; i < samples.Length; i++)
        {
            float speed = 2 * MathF.Sin(MathF.PI * MathF.Min(middle * bends[i / Instrument.Step], Wave.Rate / 7f) / Wave.Rate);
            low += speed * band;
            band += speed * (Any(chance) - low - width * band);
            samples[i] = band;
        }
    }
}
