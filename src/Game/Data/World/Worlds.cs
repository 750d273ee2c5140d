using static Qel.Data.PreferenceKey;

namespace Qel.Data;

/// <summary>Where the player is, and how far he has come.</summary>
partial class UserData
{
    readonly PreferenceProperty<Dictionary<int, int>> worldEntryCount = values.Json<Dictionary<int, int>>(WORLD_ENTRY_COUNT);

    /// <summary>Another world is about to be loaded. The old one still stands, and is still <see cref="CurrentWorld"/>.</summary>
    public Subject<Unit> OnLoadWorld { get; } = new();
    public Subject<Unit> OnLoadWorldCompleted { get; } = new();
    [Unused] public Subject<Unit> OnCurrentMapChanged { get; } = new();
    [Unused] public Subject<Unit> OnHighestWorldChanged { get; } = new();
    [Unused] public Subject<Unit> OnEventSkinChanged { get; } = new();

    /// <summary>Main worlds are counted from 0, events have ids from 1000 on.</summary>
    public int CurrentWorld
    {
        get => values.Get(CURRENT_WORLD, 0);
        set
        {
            values.Set(CURRENT_WORLD, value);
            if (value < WorldConfig.EVENT_MAP_ID)
            {
                LastWorld = value;
                HighestUnlockedWorld = Math.Max(value, HighestUnlockedWorld);
            }
            OnCurrentMapChanged.OnNext(default);
        }
    }

    public int HighestUnlockedWorld
    {
        get => values.Get(HIGHEST_UNLOCKED_WORLD, 0);
        set
        {
            if (value != HighestUnlockedWorld) values.Set(HIGHEST_UNLOCKED_WORLD, value, OnHighestWorldChanged);
        }
    }

    /// <summary>The main world to which an event leads back.</summary>
    public int LastWorld { get => values.Get(LAST_WORLD, CurrentWorld); private set => values.Set(LAST_WORLD, value); }

    public EventSkinType CurrentEventSkin
    {
        get => (EventSkinType)values.Get(CURRENT_EVENT_SKIN, 0);
        set => values.Set(CURRENT_EVENT_SKIN, (int)value, OnEventSkinChanged);
    }

    /// <summary>The map of the caravan event in its present form.</summary>
    public int GetEventMapId() => CurrentEventSkin == EventSkinType.Fiesta ? GameDefine.FIESTA_EVENT_MAP_ID : GameDefine.CARAVAN_EVENT_MAP_ID;

    public int GetWorldEntryCount(int worldId) => worldEntryCount.Value.GetValueOrDefault(worldId);

    public void IncreaseWorldEntryCount(int worldId)
    {
        worldEntryCount.Value[worldId] = GetWorldEntryCount(worldId) + 1;
        worldEntryCount.Save();
    }
}
