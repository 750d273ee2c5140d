using Qel.App;

namespace Qel.Production;

/// <summary>Lets one hear nearby that a machine works.</summary>
sealed class MachineAudioController(Machine machine, string sound) : Component
{
    const float ShortestPause = 1.5f, LongestPause = 4;
    [Inject] readonly AudioManager audio = null!;
    float pause;

    protected override void Update(float seconds)
    {
        if (!machine.IsTurning || (pause -= seconds) > 0) return;
        audio.PlaySFX(sound, 0.5f, Owner.Position);
        pause = Game.LooksRandom.Number(ShortestPause, LongestPause);
    }
}
