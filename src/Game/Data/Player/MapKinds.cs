namespace Qel.Data;

/// <summary>
/// Events have their own gold, chests and offers. What the player earns goes to the map where he is, unless a reward is meant for another
/// one: then whoever grants it forces it there for that moment.
/// </summary>
partial class UserData
{
    public MapType CurrentMapType => KindOf(CurrentWorld);

    public bool IsInMapEvent => CurrentMapType == MapType.Event;
    public bool IsInCaravanEvent => IsInMapEvent && CurrentEventSkin == EventSkinType.Caravan;
    public bool IsInFiestaEvent => IsInMapEvent && CurrentEventSkin == EventSkinType.Fiesta;
    public bool IsInMinerEvent => CurrentMapType == MapType.Miner;

    public bool IsMaingameReward => !dataFlow.ForceCaravanReward && !dataFlow.ForceMinerReward && (dataFlow.ForceMaingameReward || CurrentMapType == MapType.Normal);
    public bool IsCaravanReward => !dataFlow.ForceMaingameReward && !dataFlow.ForceMinerReward && (dataFlow.ForceCaravanReward || CurrentMapType == MapType.Event);
    public bool IsMinerReward => !dataFlow.ForceMaingameReward && !dataFlow.ForceCaravanReward && (dataFlow.ForceMinerReward || CurrentMapType == MapType.Miner);

    /// <summary>Whose gold, chests and tables count now.</summary>
    public MapType TargetMapType => IsMaingameReward ? MapType.Normal : IsCaravanReward ? MapType.Event : IsMinerReward ? MapType.Miner : CurrentMapType;

    static bool IsEventMap(int worldId) => worldId >= 1000;
    static MapType KindOf(int worldId) => worldId switch { >= 2000 => MapType.Miner, >= 1000 => MapType.Event, _ => MapType.Normal };
    const int StartGold = 1000;
}
