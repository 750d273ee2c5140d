using Qel.Production;

namespace Bench;

/// <summary>Buys what is more than so much on a pile, so that there is always work.</summary>
sealed class Buyer(int left) : Component
{
    readonly List<Storage> piles = [];

    protected override void Update(float seconds)
    {
        if (piles.Count == 0) piles.AddRange(Scene.FindAll<Storage>());
        foreach (var pile in piles)
            if (pile.ProductCount > left) pile.ChangeCount(-1);
    }
}
