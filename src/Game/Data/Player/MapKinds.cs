namespace Qel.Data;

/// <summary>
/// Events have their own gold, chests and offers. What the player earns goes to the map where he is, unless a reward is meant for another
/// one: then whoever grants it forces it there for that moment.
/// </summary>
partial class UserData
{
    (int World, MapType Kind) known = (-1, default);

    public MapType CurrentMapType
    {
        get
        {
            if (known.World != CurrentWorld) known = (CurrentWorld, worldConfig.GetWorldConfigData(CurrentWorld).MapType);
            return known.Kind;
        }
    }

    public bool IsInMapEvent => CurrentMapType == MapType.Event;
    public bool IsInCaravanEvent => IsInMapEvent && CurrentEventSkin == EventSkinType.Caravan;
    public bool IsInFiestaEvent => IsInMapEvent && CurrentEventSkin == EventSkinType.Fiesta;
    public bool IsInMinerEvent => CurrentMapType == MapType.Miner;

    /// <summary>The kind of map whose gold, chests and tables count now.</summary>
    public MapType TargetMapType => dataFlow.ForcedMap ?? CurrentMapType;
    public bool IsMaingameReward => TargetMapType == MapType.Normal;
    public bool IsCaravanReward => TargetMapType == MapType.Event;
    [Unused] public bool IsMinerReward => TargetMapType == MapType.Miner;

    /// <summary>What belongs to the map whose gold counts.</summary>
    public T OfMap<T>(T main, T caravan, T miner) => TargetMapType switch { MapType.Event => caravan, MapType.Miner => miner, _ => main };

    public Table<QuestRewardType, string> RewardIconDictionary =>
        OfMap(userDataConfig.RewardIconDictionary, userDataConfig.CaravanRewardIconDictionary, userDataConfig.MinerRewardIconDictionary);
}
