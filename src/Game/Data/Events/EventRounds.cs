using static Qel.Data.PreferenceKey;

namespace Qel.Data;

/// <summary>How often each event has come round.</summary>
partial class UserData
{
    public int EventMinerIndex { get => values.Get(MINER_EVENT_INDEX, 0); set => values.Set(MINER_EVENT_INDEX, value); }
}
