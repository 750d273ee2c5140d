namespace Qel.App;

/// <summary>Lets waves roll in and gulls pass by, also between two pieces of music.</summary>
sealed class Seaside : Component
{
    [Inject] readonly AudioManager audio = null!;
    [Inject] readonly Layers layers = null!;

    protected override void Start()
    {
        Run(Repeat("Surf", 0.6f, 4, 8));
        Run(Repeat("Gull", 0.5f, 20, 70));
    }

    IEnumerator<Wait> Repeat(string sound, float volume, float shortest, float longest)
    {
        while (true)
        {
            yield return Wait.InterfaceSeconds(Game.LooksRandom.Number(shortest, longest));
            if (!layers.IsWorldReplaced) audio.PlaySFX(sound, volume);
        }
    }
}
