using Engine.Tools;
using Qel.Data;

namespace Qel.Shop;

/// <summary>What the player can spend in the pretend store: some dollars at first, and one more for each further day on which he plays.</summary>
sealed class PocketMoney(UserData player) : PlayerPart(player)
{
    const int AtFirst = 300, ADay = 100;

    int Cents { get => Player.Values.Get("POCKET_MONEY", AtFirst); set => Player.Values.Set("POCKET_MONEY", value); }
    DateTime LastDay { get => Player.Values.Get("POCKET_MONEY_DAY", default(DateTime)); set => Player.Values.Set("POCKET_MONEY_DAY", value); }

    public Money Left => Cents / 100m;

    /// <summary>Takes what something costs. False if there is not enough.</summary>
    public bool Pay(Money price)
    {
        if (price.Value > Left.Value) return false;
        Add(-price.Value);
        return true;
    }

    public void Add(Money money) => Cents += (int)(money.Value * 100);

    /// <summary>Adds what a new day brings. To be called now and then.</summary>
    public void Look()
    {
        var today = Game.Wall.Local.Date;
        if (LastDay == today) return;
        if (LastDay != default && LastDay < today) Cents += ADay; // a later one was noted while the clock was ahead
        LastDay = today;
    }
}
