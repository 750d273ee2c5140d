using Art.Fair;
using Engine.World;

namespace Qel.Events;

/// <summary>The evening of the beach, over and over: a low sun, a red sundown, a night with stars in the sea. Its lamps follow it.</summary>
sealed class FiestaLightAnimation : Look
{
    const float CycleDuration = 90;
    readonly FiestaChildLight[] lights = [.. EmberBeach.Lights.Select(light => new FiestaChildLight(light))];
    float time, lastDrawn;

    public float GetCurrentProgress() => time / CycleDuration;

    protected override void Update(float seconds) => time = (time + seconds) % CycleDuration;

    protected override void Draw(View view)
    {
        view.Scenery.Mood = EmberBeach.MoodAt(GetCurrentProgress());
        foreach (var light in lights)
        {
            light.UpdateLight(GetCurrentProgress(), view.Time - lastDrawn);
            if (light.Strength > 0) light.Data.Draw(view, light.Strength);
        }
        lastDrawn = view.Time;
    }
}

/// <summary>Something that shines from late in one cycle until early in the next. It comes and goes softly.</summary>
sealed class FiestaChildLight(BeachLight data)
{
    const float FadeTime = 0.5f;
    float share;

    public BeachLight Data => data;
    /// <summary>How brightly it shines, from 0 to 1.</summary>
    public float Strength => Ease.OutQuad(share);

    public void UpdateLight(float progress, float seconds)
    {
        bool isOn = progress >= data.ActiveAtTime || progress <= data.DeactiveAtTime;
        share = Math.Clamp(share + (isOn ? seconds : -seconds) / FadeTime, 0, 1);
    }
}
