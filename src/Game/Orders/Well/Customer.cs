using Art.Figures;
using Engine.World;
using Qel.Data;

namespace Qel.Orders;

/// <summary>Somebody from over the water. He hops out of the well to his place, waits there for what he has ordered, and hops back.</summary>
sealed class Customer : Component
{
    public static readonly Template<Customer> Model = new("Customer", () =>
    {
        var customer = new Customer();
        return new() { Components = { customer, customer.Tray, new CustomerLook(customer), customer.touch } };
    });

    const float HopTime = 0.4f, HopLength = 2.2f, Pause = 3;

    /// <summary>The figures under the names that the sheets use.</summary>
    public static readonly IReadOnlyDictionary<string, Stature> Skins = new Dictionary<string, Stature>
    {
        ["guest_small"] = Stature.Short,
        ["guest_middle"] = Stature.Medium,
        ["guest_large"] = Stature.Long,
    };

    [Inject] readonly CustomerModelConfig models = null!;
    readonly Pickable touch;
    double leaptAt;

    Customer() => touch = new(new(1.3f, 2.6f, 1.3f)) { Collects = () => Tray.Order is { IsFulfilled: true } };

    public Tray Tray { get; } = new();
    /// <summary>Which figure he has. The tables name one for each length of order.</summary>
    public Stature Stature { get; private set; }
    /// <summary>Each order is brought in another coat than the one before.</summary>
    public int Coat { get; private set; }
    /// <summary>Whether he is out of the well, where he can be seen.</summary>
    public bool IsOut { get; private set; }
    public bool IsStanding { get; private set; }
    public bool IsHappy { get; private set; }
    /// <summary>How much of his present hop is done, from 0 to 1. He lands on his feet.</summary>
    public float HopProgress => (float)((Game.Clock.Now - leaptAt) * Pace / HopTime % 1);
    /// <summary>How many times as fast as usual he hops.</summary>
    public float Pace { get; set; } = 1;
    /// <summary>While he comes and goes, nothing: then a tap on him is meant for the well.</summary>
    public Action? Tapped { get => touch.Tapped; set => touch.Tapped = value; }
    /// <summary>A place over his hat.</summary>
    public Vector3 Top => Owner.Position + new Vector3(0, Guests.Height(Stature) * 1.3f, 0); // figures seem taller from the camera

    public void Init(OrderDifficultyType length) => Stature = models.Dict.TryGetValue(length, out string? skin) ? Skins[skin] : Stature.Short;

    /// <summary>Puts him at his place at once, as after a restart.</summary>
    public void SkipToIdle(int orderNumber)
    {
        Coat = orderNumber % Guests.Coats;
        IsOut = IsStanding = true;
    }

    /// <summary>Waits until it is his turn to come out of the well.</summary>
    /// <param name="orderNumber">The number of his order. It is asked for when his turn has come.</param>
    public IEnumerator<Wait> JumpIn(OrderArea area, Vector3 place, Func<int> orderNumber)
    {
        using var turn = area.Well.Ask();
        yield return Wait.Until(() => turn.HasCome);
        Coat = orderNumber() % Guests.Coats;
        area.PlayWellPunchScaleEffect();
        yield return Wait.For(Hop(place));
        Owner.Yaw = 0;
        IsStanding = true;
    }

    /// <summary>Goes on his own when the well is free, while his place may already wait for the next one. After him the well needs a rest.</summary>
    /// <param name="paid">The currency in which he has paid; null if he was sent away.</param>
    public void Leave(OrderArea area, CurrencyType? paid)
    {
        IsHappy = paid != null;
        Tapped = null;
        Run(JumpOut(area, paid));
    }

    IEnumerator<Wait> JumpOut(OrderArea area, CurrencyType? paid)
    {
        using (var turn = area.Well.Ask())
        {
            yield return Wait.Until(() => turn.HasCome);
            IsStanding = false;
            yield return Wait.For(Hop(area.Owner.Position));
            IsOut = false;
            area.PlayWellPunchScaleEffect();
            if (paid is { } currency) area.PlayFinishOrderEffect(currency);
            yield return Wait.Seconds(Pause);
        }
        Owner.ReturnToPool();
    }

    Tween Hop(Vector3 goal)
    {
        IsOut = true;
        leaptAt = Game.Clock.Now;
        Owner.LookAt(goal);
        int hops = Math.Max(1, (int)MathF.Round(Vector3.Distance(Owner.Position, goal) / HopLength));
        return Play(Owner.MoveTo(goal, hops * HopTime / Pace, Ease.Linear));
    }

    protected override void Despawned()
    {
        IsOut = false;
        IsStanding = false;
        IsHappy = false;
        Pace = 1;
        Tapped = null;
        Tray.Order = null;
    }
}
