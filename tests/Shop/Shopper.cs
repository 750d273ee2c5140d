using Qel.Analytics;
using Qel.Data;
using Qel.DevTools;
using Qel.Shop;
using Qel.Ui;

namespace Tests.Shop;

/// <summary>A player whom offers greet, with a clock that can be moved.</summary>
sealed class Shopper : IDisposable
{
    public const string SecondWorld = "Map_World_02";

    public Shopper(string map = TestWorld.Name, string? folder = null, int highestWorld = 0)
    {
        World = new(folder, name: map, hasGreetings: true);
        Hand = new(World.Game);
        if (highestWorld > 0) Player.HighestUnlockedWorld = highestWorld;
    }

    public TestWorld World { get; }
    public Hand Hand { get; }
    public UserData Player => World.UserData;

    public T Get<T>() where T : class => World.Get<T>();
    public bool Shows(HudRank button) => World.Game.Screen.Root.FindShown(button.Id) != null;

    /// <summary>Closes all that comes by itself, and says which offers were among it.</summary>
    public List<string> Settle()
    {
        List<string> seen = [];
        Hand.WaitUntil(() => Get<StartupPopups>().IsSetupComplete, 10);
        int closed = 0;
        for (Hand.Wait(3.5f); Hand.Front is { } view; Hand.Wait(1))
        {
            Assert.True(closed++ < 30, $"{view.GetType().Name} keeps coming.");
            if (view.GetType().Namespace == typeof(Offer).Namespace) seen.Add(view.GetType().Name);
            Hand.Close(view);
        }
        return seen;
    }

    public void Pass(double hours)
    {
        World.Game.Wall.Set(World.Game.Wall.Utc.AddHours(hours));
        Hand.Wait(2.1f);
    }

    /// <summary>The store reports a payment, without any screen.</summary>
    public void Pay(string sku)
    {
        World.Game.Call(() => Get<IAPManager>().ProcessPurchase(new(sku, "order", PurchaseState.Paid)));
        Hand.Wait(0.05f);
    }

    /// <summary>Buys in the popup that is open, and closes what shows the goods.</summary>
    public void Buy(string id = IAPPurchaseButton.BuyId)
    {
        Hand.Buy(id, until: () => Hand.Front is PopupIAPRewardView);
        Hand.Close(Hand.Front!);
        Hand.Wait(1);
    }

    public void Dispose() => World.Dispose();
}
