using Engine.Tools;
using Qel.Data;

namespace Qel.Shop;

/// <summary>What the player can spend in the pretend store: a dollar for each day on which he plays. So he has to save for what would spoil his first hour.</summary>
sealed class PocketMoney(UserData player) : PlayerPart(player)
{
    const int ADay = 100, AtFirstInOlderVersions = 300;

    int Cents { get => Player.Values.Get("POCKET_MONEY", ADay); set => Player.Values.Set("POCKET_MONEY", value); }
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

    /// <summary>For a game in which nothing has been spent or added yet.</summary>
    public void KeepOlderStart() => Cents = Player.Values.Get("POCKET_MONEY", AtFirstInOlderVersions);

    /// <summary>The first look, since older games have been given their start by now.</summary>
    public override void BringUpToDate() => Look();

    /// <summary>Adds what a new day brings. To be called now and then.</summary>
    public void Look()
    {
        var today = Game.Wall.Local.Date;
        if (LastDay == today) return;
        if (LastDay != default && LastDay < today) Cents += ADay; // a later one was noted while the clock was ahead
        LastDay = today;
    }
}
