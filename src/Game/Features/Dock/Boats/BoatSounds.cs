using Qel.App;

namespace Qel.Features;

/// <summary>Lets one hear nearby how a boat goes through the water.</summary>
sealed class BoatSounds(Helm helm) : Component
{
    const float ShortestPause = 1.8f, LongestPause = 3.2f;
    [Inject] readonly AudioManager audio = null!;
    float pause;

    protected override void Update(float seconds)
    {
        if (!helm.IsInSight || helm.Canvas == 0 || (pause -= seconds) > 0) return;
        audio.PlaySFX("Sail", 0.4f + 0.4f * helm.Canvas, Owner.Position);
        pause = Game.LooksRandom.Number(ShortestPause, LongestPause);
    }
}
