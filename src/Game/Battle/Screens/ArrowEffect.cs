/*
 * Sets each arrow's opacity from one shared time, every arrow running 0.1 seconds behind the one
 * before.
 */
namespace Qel.Battle;

/// <summary>Arrows in a line that light up one after the other, without end.</summary>
sealed class ArrowEffect : Columns
{
    const float Delay = 0.1f, FadeIn = 0.4f, Linger = 0.05f, FadeOut = 0.25f, Rest = 0.2f, Dimmest = 0.15f;

    float time;

    public ArrowEffect(IEnumerable<Element> arrows) => Fill(this, [.. arrows]);

    protected override void UpdateSelf(float seconds)
    {
        time += seconds;
        for (int i = 0; i < Children.Count; i++)
        {
            float at = MathF.Max(0, time - i * Delay) % (FadeIn + Linger + FadeOut + Rest);
            // The lower of a rising and a falling line: full from 0.4 to 0.45 seconds, dimmest
            // from 0.7 until the round ends at 0.9.
            float lit = MathF.Min(at / FadeIn, 1 - (at - FadeIn - Linger) / FadeOut);
            Children[i].Opacity = float.Lerp(Dimmest, 1, Math.Clamp(lit, 0, 1));
        }
    }
}
