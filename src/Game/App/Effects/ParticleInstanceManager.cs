using Art.Looks;
using Engine.World;

namespace Qel.App;

/// <summary>Shows short effects by name, wherever something has happened. Many at once cost no new objects.</summary>
sealed class ParticleInstanceManager : Look
{
    readonly (Burst[] Bursts, Vector3 Place, float Size, double Start)[] latest = new (Burst[], Vector3, float, double)[64];
    int next;

    /// <param name="size">How much larger than usual it is.</param>
    public void Spawn(string key, Vector3 position, float size = 1)
    {
        if (Bursts.All.TryGetValue(key, out var bursts)) latest[next++ % latest.Length] = (bursts, position, size, Game.InterfaceClock.Now);
        else Game.Log.SayOnce($"There is no effect '{key}'.");
    }

    protected override void Draw(View view)
    {
        foreach (var (bursts, place, size, start) in latest)
            if (bursts != null)
                foreach (var burst in bursts) burst.Draw(view, place, (float)(Game.InterfaceClock.Now - start), size);
    }
}
