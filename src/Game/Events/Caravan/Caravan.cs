using Art.Fair;
using Art.Figures;
using Engine.World;
using Qel.Data;
using Qel.Production;

namespace Qel.Events;

/// <summary>The player has touched the merchant.</summary>
readonly record struct CaravanTapped;

/// <summary>A merchant with his camel, or a pirate with his ship. It shows what has been delivered; how much that is, the deal knows.</summary>
sealed class Caravan(bool isShip) : Look, IHolder
{
    const float Speed = 3.6f, JoyTime = 1.5f, AppearTime = 0.5f, GreetingTime = 1.5f;
    /// <summary>The chest waits until the chosen card has reached him.</summary>
    const float ChestDelay = 1, ChestFlight = 0.5f;
    const int MostPieces = 12;
    [Inject] readonly CaravanDeals deals = null!;
    [Inject] readonly StageVariantsConfig variants = null!;
    int coat;
    bool isMoving;
    double happyUntil, greetsUntil;
    float dealAge;

    /// <summary>A place over the merchant and the head of his camel, where a sign hides neither hall nor carriers.</summary>
    public Vector3 Top => Owner.Position + new Vector3(2.6f, 3.9f, 0.6f);

    public static Caravan Create(Vector3 at, bool isShip)
    {
        var caravan = new Caravan(isShip);
        var touch = new Pickable(new(6.2f, 3, 2.6f)) { Tapped = caravan.Tap };
        _ = new SceneObject("Caravan") { LocalPosition = at, Components = { caravan, touch } };
        return caravan;
    }

    public IEnumerator<Wait> Arrive(Vector3 stand)
    {
        Owner.LocalScale = default;
        Play(Owner.ScaleTo(Vector3.One, AppearTime, Ease.OutBack));
        yield return Wait.For(MoveToTarget(stand));
        isMoving = false;
        greetsUntil = Game.Clock.Now + GreetingTime;
    }

    public void Leave(Vector3 end) => Run(Depart(end));

    /// <summary>Catches a product. Its flight only shows what the deal has counted already.</summary>
    public void Take(Product product, float delay)
    {
        product.FlyTo(this, 0, delay);
        Publish(new ProductsBooked(product.ProductType, -1, "merchant"));
        Cheer();
    }

    public Vector3 PlaceOf(int number) => Traders.Load(isShip);

    void IHolder.Receive(Product product) => product.Owner.ReturnToPool();

    protected override void Wake() => coat = Game.LooksRandom.Whole(0, Traders.Coats);

    protected override void Update(float seconds) => dealAge = !isMoving && deals.Deal != null && !deals.IsPenalty ? dealAge + seconds : 0;

    void Tap()
    {
        if (!isMoving) Publish(new CaravanTapped());
    }

    void Cheer() => happyUntil = Game.Clock.Now + JoyTime;

    Tween MoveToTarget(Vector3 goal)
    {
        isMoving = true;
        return Play(Owner.MoveTo(goal, Vector3.Distance(Owner.Position, goal) / Speed, Ease.Linear));
    }

    IEnumerator<Wait> Depart(Vector3 end)
    {
        yield return Wait.For(MoveToTarget(end));
        yield return Wait.For(Play(Owner.ScaleTo(Vector3.Zero, AppearTime, Ease.InQuad)));
        Owner.Destroy();
    }

    protected override void Draw(View view)
    {
        float greetingLeft = (float)(greetsUntil - Game.Clock.Now);
        var (mood, rounds) = isMoving && !isShip ? (GuestMovements.HopIn, view.Time / 0.45f)
            : greetingLeft > 0 ? (GuestMovements.Greeting, 1 - greetingLeft / GreetingTime)
            : Game.Clock.Now < happyUntil ? (GuestMovements.Happy, view.Time)
            : (deals.IsPenalty ? GuestMovements.Impatient : GuestMovements.Idle, view.Time / 2.4f);
        Traders.Draw(view, Owner.Place, isShip, coat, isMoving, mood, rounds % 1);
        Traders.DrawChest(view, Owner.Place, isShip, Math.Clamp((dealAge - ChestDelay) / ChestFlight, 0, 2));
        if (isMoving || deals.Deal is not { } deal) return;
        int shown = 0;
        foreach (var line in deal.Requirements)
            for (int i = Math.Min(line.CurrentProduct, MostPieces / deal.Requirements.Count); i > 0; i--)
                view.Draw(variants.WareOf(line.ResourceType).Mesh, Matrix4x4.CreateTranslation(Traders.PlaceOfWare(isShip, shown++)) * Owner.Place);
    }
}
