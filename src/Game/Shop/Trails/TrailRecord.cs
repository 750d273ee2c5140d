using Qel.Data;

namespace Qel.Shop;

/// <summary>What is kept of a trail.</summary>
sealed class TrailRecord(KeptValues values, ValueName triggered, ValueName end, ValueName reset, ValueName step, ValueName map)
    : OfferRecord(values, triggered, end)
{
    public DateTime NextReset { get => Values.Get(reset, default(DateTime)); set => Values.Set(reset, value); }
    /// <summary>The next step to be taken, counted from 1.</summary>
    public int Step { get => Values.Get(step, 1); set => Values.Set(step, value); }
    /// <summary>The world whose rewards this round pays.</summary>
    public int TargetMap { get => Values.Get(map, 0); set => Values.Set(map, value); }
}
