using Qel.Data;

namespace Qel.Shop;

/// <summary>What is kept of every offer. Times are those of <see cref="UserData.HomeTime"/>.</summary>
/// <param name="end">Null for an offer that does not run out.</param>
class OfferRecord(KeptValues values, ValueName triggered, ValueName? end = null)
{
    protected KeptValues Values => values;

    public bool IsTriggered { get => values.Get(triggered, false); set => values.Set(triggered, value); }
    public bool HasEnd => end != null;
    public DateTime End { get => end is { } name ? values.Get(name, default(DateTime)) : DateTime.MaxValue; set => values.Set(end!.Value, value); }
}
