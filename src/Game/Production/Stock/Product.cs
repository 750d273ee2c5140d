using Qel.Data;

namespace Qel.Production;

/// <summary>Products have come into the world or left it for good. What is only carried about, or becomes part of a pile, is not told.</summary>
/// <param name="Count">Below 0 if they are gone.</param>
/// <param name="Why">Where they are from, or what has become of them.</param>
readonly record struct ProductsBooked(ResourceType Product, int Count, string Why);

/// <summary>One piece of something. It changes owner when its flight starts; the flight only shows that.</summary>
sealed class Product : Component
{
    /// <summary>How far apart pieces lie when they are carried one above the other.</summary>
    public const float Height = 0.32f;
    /// <summary>Seconds between two pieces that fly to the same place one after the other.</summary>
    public const float BetweenPieces = 0.08f;
    const float FlightTime = 0.25f, FlightHeight = 1.4f, FallArc = 0.45f, ReboundTime = 0.2f;

    public static readonly Template<Product> Model = new("Product", () =>
    {
        var product = new Product();
        return new() { Components = { product, new ProductLook(product) } };
    });

    FlightTween? flight, fall;
    double fellAt = double.NegativeInfinity;

    public ResourceType ProductType { get; set; }
    /// <summary>The owner of the product. What lies on the ground still belongs to what it came from.</summary>
    public IHolder? Holder { get; private set; }
    /// <summary>The spot on the ground where it lies, if need be on top of others.</summary>
    public Vector3 Spot => Owner.Position with { Y = Holder!.Owner.Position.Y };
    /// <summary>How far it has bounced up, from 0 to 1 and back, just after it has hit the ground.</summary>
    public float Rebound => (float)(Game.Clock.Now - fellAt) / ReboundTime is < 1 and var share ? 4 * share * (1 - share) : 0;

    /// <param name="place">The number of its place there.</param>
    /// <param name="delay">Seconds until it sets out, for products that go one after the other.</param>
    /// <param name="speed">How many times as fast as usual all this goes.</param>
    public void FlyTo(IHolder holder, int place, float delay = 0, int speed = 1)
    {
        Holder = holder;
        flight ??= new(Owner, FlightHeight, FlightTime) { Landed = () => Holder!.Receive(this) };
        flight.Speed = speed;
        Play(flight.To(holder.Owner, holder.PlaceOf(place), delay));
    }

    /// <summary>Drops out of the crown of a tree, to a place before it.</summary>
    public void FallFrom(ResourceNode tree, int place, int speed)
    {
        Holder = tree;
        var ground = tree.PlaceOf(place);
        Owner.Position = Vector3.Transform((ground / 2) with { Y = tree.Kind.Fall.Height }, tree.Owner.Place);
        fall ??= new(Owner, FallArc, seconds: 1) { Landed = HitGround, Shape = Ease.InQuad };
        fall.Speed = speed / tree.Kind.Fall.Seconds;
        Play(fall.To(tree.Owner, ground));
    }

    void HitGround()
    {
        fellAt = Game.Clock.Now;
        Holder!.Receive(this);
    }
}
