using Qel.App;

namespace Qel.Production;

/// <summary>Lets one hear nearby that a machine works, that it has finished or been left, and now and then that it waits.</summary>
/// <param name="model">The name of its site, by which its sounds go.</param>
sealed class MachineAudioController(Machine machine, string model) : Component
{
    const float ShortestPause = 1.5f, LongestPause = 4, ShortestRest = 8, LongestRest = 25;
    [Inject] readonly AudioManager audio = null!;
    readonly string working = $"Work {model}", idle = $"Idle {model}";
    bool wasTurning;
    float pause = ShortestRest;

    protected override void Update(float seconds)
    {
        if (!machine.CanUse) return;
        bool turns = machine.IsTurning;
        if (turns && !wasTurning) pause = 0;
        if (!turns && wasTurning) Sound(machine.IsWorking ? "MachineStops" : "MachineDone", 0.5f, ShortestRest, LongestRest);
        wasTurning = turns;
        if ((pause -= seconds) > 0) return;
        if (turns) Sound(working, 0.5f, ShortestPause, LongestPause);
        else Sound(idle, 0.3f, ShortestRest, LongestRest);
    }

    void Sound(string sound, float volume, float shortestPause, float longestPause)
    {
        audio.PlaySFX(sound, volume, Owner.Position);
        pause = Game.LooksRandom.Number(shortestPause, longestPause);
    }
}
