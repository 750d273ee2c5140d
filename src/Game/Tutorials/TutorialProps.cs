using Art.Looks;
using Engine.World;
using Qel.Data;
using Qel.Orders;
using Qel.Workers;

namespace Qel.Tutorials;

/// <summary>What happens at the well only for show: a customer who wants nothing, a sheaf that is on no pile, a fountain that pays nothing.</summary>
sealed class TutorialProps : Component
{
    const float BetweenSpouts = 1.2f, JumpSeconds = 0.25f, JumpHeight = 2;
    static readonly Vector3 beforeWell = new(0, 0, 3.4f), sheafPlace = new(2.5f, 0.5f, 3.4f);
    [Inject] readonly ResourceAreaManager areas = null!;
    [Inject] readonly ResourcesBar purses = null!;
    [Inject] readonly Camera camera = null!;
    Routine? arrival, fountain;

    public OrderArea Well => (OrderArea)areas.GetResourceAreaByType(StageType.Order)!;
    public Customer? TutorialCustomer { get; private set; }

    public void CallCustomer()
    {
        if (TutorialCustomer != null) return;
        TutorialCustomer = Scene.Spawn(Customer.Model, Well.Owner.Position);
        TutorialCustomer.Init(OrderDifficultyType.Medium);
        arrival = Run(TutorialCustomer.JumpIn(Well, Well.Owner.Position + beforeWell, () => 3));
    }

    public void SendCustomerBack()
    {
        arrival?.Stop();
        TutorialCustomer?.Leave(Well, paid: null);
        TutorialCustomer = null;
    }

    /// <summary>Lays a sheaf of wheat beside the well. Whoever asks for it takes it away again.</summary>
    public SceneObject LayWheat()
    {
        var sheaf = new SceneObject("Tutorial wheat")
        {
            LocalPosition = Well.Owner.Position + sheafPlace,
            LocalScale = new(2),
            Components = { new StillLook(() => ResourceType.Wheat.Ware.Mesh) },
        };
        Scene.Objects.Add(sheaf);
        return sheaf;
    }

    /// <summary>Throws it to where the customer stands.</summary>
    public Tween HandOver(SceneObject sheaf)
    {
        var start = sheaf.Position;
        var end = Well.Owner.Position + beforeWell + Vector3.UnitY;
        return Play(new FreeTween(Fly, JumpSeconds));

        void Fly(float share) => sheaf.Position = Vector3.Lerp(start, end, share) + Vector3.UnitY * JumpHeight * MathF.Sin(share * MathF.PI);
    }

    [Unused]
    public void StartFountain()
    {
        StopFountain();
        fountain = Run(Spout());
    }

    [Unused] public void StopFountain() => fountain?.Stop();

    [Unused]
    public void PayFromFountain()
    {
        StopFountain();
        purses.PlayGainResourceEffect(camera.Project(Well.Owner.Position), 0, CurrencyType.Elixir);
    }

    IEnumerator<Engine.Routines.Wait> Spout()
    {
        while (true)
        {
            Well.PlayFinishOrderEffect(CurrencyType.Elixir);
            yield return Engine.Routines.Wait.Seconds(BetweenSpouts);
        }
    }
}
