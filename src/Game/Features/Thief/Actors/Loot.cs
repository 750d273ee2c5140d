using Art.Worlds;
using Qel.Production;

namespace Qel.Features;

/// <summary>
/// What a thief has taken from a pile: on his back, or dropped on his way. It is stored as the pile's until he has got away with it.
/// </summary>
sealed class Loot(Storage pile) : Component, IHolder
{
    const float Abreast = 0.4f, Shoulders = 2.1f, Nearest = 1, Farthest = 2.5f;

    readonly List<Product> taken = [], dropped = [];
    readonly Litter ground = new();
    float[] hpMarksToDrop = [];

    /// <summary>What he still has on his back.</summary>
    public int StolenAmount => taken.Count - dropped.Count;

    /// <summary>How high the load on his back reaches over the ground.</summary>
    public float Top => PlaceOf(StolenAmount).Y + Product.Height;

    public void TakeOne()
    {
        if (pile.StealProduct() is not { } product) return;
        product.FlyTo(this, taken.Count);
        taken.Add(product);
    }

    /// <summary>Spreads the load over the hits that he can still bear. The last piece taken falls first, and the first never.</summary>
    public void SetDropMarks(int hp) =>
        hpMarksToDrop = [.. taken.Select((_, number) => taken.Count > 1 ? hp * number / (taken.Count - 1f) : hp / 2f)];

    /// <param name="hp">What a hit has left him.</param>
    public void DropProduct(int hp)
    {
        for (int i = 0; i < hpMarksToDrop.Length; i++)
            if (hpMarksToDrop[i] > hp) Drop(taken[i]);
    }

    public void DropAll() => taken.ForEach(Drop);

    /// <summary>What lies on the ground goes back to the pile, and the rest is gone.</summary>
    public void Settle()
    {
        pile.FinishStealing(dropped, lost: StolenAmount);
        foreach (var product in taken.Except(dropped)) product.Owner.ReturnToPool();
        taken.Clear();
        dropped.Clear();
    }

    public Vector3 PlaceOf(int number) => new((number % 3) switch { 0 => 0, 1 => Abreast, _ => -Abreast }, Shoulders + number / 3 * Product.Height, -0.5f);

    void IHolder.Receive(Product product) { }

    protected override void Start() => Scene.Objects.Add(ground.Owner);

    protected override void Destroyed()
    {
        if (ground.Owner.IsAlive) ground.Owner.Destroy();
    }

    void Drop(Product product)
    {
        if (dropped.Contains(product)) return;
        var place = Owner.Position + Game.LooksRandom.OnCircle(Game.LooksRandom.Number(Nearest, Farthest));
        ground.Places.Add(place with { Y = Island.Meadow });
        product.FlyTo(ground, dropped.Count);
        dropped.Add(product);
    }

    sealed class Litter : IHolder
    {
        public SceneObject Owner { get; } = new("Dropped loot");
        public List<Vector3> Places { get; } = [];

        public Vector3 PlaceOf(int number) => Places[number];
        public void Receive(Product product) { }
    }
}
