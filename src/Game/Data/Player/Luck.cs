using static Qel.Data.PreferenceKey;

namespace Qel.Data;

/// <summary>Luck that a restart must not change.</summary>
partial class UserData
{
    readonly PreferenceProperty<MarbleBagState>
        mutagen = values.Json<MarbleBagState>(MUTAGEN_STATE),
        caravanMutagen = values.Json<MarbleBagState>(CARAVAN_MUTAGEN_STATE),
        luckyHit = values.Json<MarbleBagState>(LUCKYHIT_STATE);

    /// <summary>Whether a new orc comes stronger than he should.</summary>
    public MarbleBagState MutagenMarbleBagState => mutagen.Value;
    public MarbleBagState CaravanMarbleBagState => caravanMutagen.Value;
    /// <summary>Whether an order pays a multiple.</summary>
    public MarbleBagState LuckyHitMarbleBagState => luckyHit.Value;

    /// <summary>To be called after drawing from one of them.</summary>
    public void SaveMarbleBagState()
    {
        mutagen.Save();
        caravanMutagen.Save();
        luckyHit.Save();
    }
}
