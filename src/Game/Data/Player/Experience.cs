using static Qel.Data.PreferenceKey;

namespace Qel.Data;

/// <summary>Experience and the player level, which belong to one world each.</summary>
partial class UserData
{
    public Subject<Unit> OnXpChanged { get; } = new();
    public Subject<Unit> OnLevelChanged { get; } = new();
    public Subject<bool> OnToggleExpModifier { get; } = new();

    public long Xp
    {
        get => MapData.Xp;
        set
        {
            MapData.Xp = value;
            OnXpChanged.OnNext(default);
            SaveMapData();
        }
    }

    /// <summary>0 while no world is open.</summary>
    public int Level => Math.Max(0, MapData.Level);

    public bool HasExpModifier
    {
        get => values.Get(HAS_EXP_MODIFIER, false);
        set
        {
            values.Set(HAS_EXP_MODIFIER, value);
            OnToggleExpModifier.OnNext(value);
        }
    }
}
