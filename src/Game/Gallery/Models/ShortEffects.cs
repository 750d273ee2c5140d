/*
 * Lines up all bursts four to a row and replays them from the view's time alone.
 */
using Art.Looks;
using Engine.World;

namespace Qel.Gallery;

/// <summary>Dust, smoke, stars and leaves, again and again.</summary>
static class ShortEffects
{
    public static IEnumerable<Exhibit> Exhibits()
    {
        yield return new("Puffs and stars", "", stand =>
            stand.LineUp(columns: 4, apart: 4.2f, [.. Bursts.All.Select(effect => (effect.Key, (Look[])[new BurstLook(effect.Value)]))]));
    }

    sealed class BurstLook(Burst[] bursts) : Look
    {
        const float Round = 1.8f;

        protected override void Draw(View view)
        {
            // At time 0 a burst is already 0.62 into its round; at 1.18 it starts again from 0.
            foreach (var burst in bursts) burst.Draw(view, Owner.Position, (view.Time + 0.62f) % Round);
        }
    }
}
