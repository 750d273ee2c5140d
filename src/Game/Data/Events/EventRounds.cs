using static Qel.Data.PreferenceKey;

namespace Qel.Data;

/// <summary>How often each event has come round.</summary>
partial class UserData
{
    public int EventIndexV2 { get => values.Get(CARAVAN_EVENT_INDEX_v2, 0); set => values.Set(CARAVAN_EVENT_INDEX_v2, value); }
    public int EventFiestaIndex { get => values.Get(FIESTA_EVENT_INDEX, 0); set => values.Set(FIESTA_EVENT_INDEX, value); }
}
