using Qel.Data;
using Qel.Events;

namespace Qel.Miner;

/// <summary>
/// Catches up on an absence in one step: the stopes dig, and what the order needs counts as delivered. No order is claimed, and what is left
/// over beyond a full cart is not kept. A short absence is played through instead, or each would bring up at once whatever is on its way.
/// </summary>
sealed class MinerOffline : Component
{
    /// <summary>Seconds in which a piece gets from any stope to the customer.</summary>
    const float LongestWay = 60;
    [Inject] readonly EventMinerManager mine = null!;
    [Inject] readonly MinerDoubleSpeed doubleSpeed = null!;

    /// <summary>Says what it pays, without paying it.</summary>
    public OfflinePay? HandleOfflineReward(TimeSpan away)
    {
        int delivered = 0;
        if (away.TotalSeconds >= LongestWay) delivered = CatchUp((float)away.TotalSeconds);
        else mine.Replay((float)away.TotalSeconds);
        doubleSpeed.CompensateDoubleSpeedTime(); // only now, since a boost that stands still hurries nobody
        if (delivered == 0) return null;
        var pay = new OfflinePay();
        pay.Add(CurrencyType.MinerCurrency, (long)(delivered * mine.Order.Pay.Cash), delivered * mine.Order.Pay.Exp);
        return pay;
    }

    int CatchUp(float seconds)
    {
        var order = mine.Order.CurOrder;
        var customer = new MinerStorageData { OreMax = order.QuantityNeed - order.CurOrderDelivered };
        mine.Warehouse.Load.MoveTo(customer);
        mine.Warehouse.BeginStorage.MoveTo(customer);
        mine.Elevator.Cabin.MoveTo(customer);
        foreach (var stope in mine.Stopes)
        {
            if (stope.WorkerLevel > 0) stope.Storage.OreQuantity += (stope.HasOre ? 1 : 0) + CalculatedOfflineProgress(stope, seconds);
            if (stope.AreaIndex == mine.Order.AreaIndex) stope.Storage.MoveTo(customer);
            if (stope.Storage.OreQuantity > stope.Storage.OreMax) stope.Block.TimeProcess = stope.Block.TimeProcessMax;
            stope.Storage.OreQuantity = Math.Min(stope.Storage.OreQuantity, stope.Storage.OreMax);
            stope.Restart();
        }
        order.CurOrderDelivered += customer.OreQuantity;
        mine.Order.CountWhatIsUnderWay();
        mine.Save();
        if (customer.OreQuantity > 0 && order.IsDelivered) mine.Order.OnOrderReady.OnNext(order);
        return customer.OreQuantity;
    }

    /// <summary>Moves the block on, and says how many were finished. One that was finished before does not count again.</summary>
    int CalculatedOfflineProgress(MinerAreaStope stope, float seconds)
    {
        var block = stope.Block;
        double before = block.TimeProcess < block.TimeProcessMax ? block.TimeProcess : 0;
        double work = before + (double)seconds * stope.WorkingSpeed * mine.PaceOf(stope.AreaIndex);
        block.TimeProcess = (float)(work % block.TimeProcessMax);
        block.BlockState = BlockState.Working;
        block.CollectOreRemain = 0;
        return (int)Math.Min(work / block.TimeProcessMax, int.MaxValue / 2);
    }
}
