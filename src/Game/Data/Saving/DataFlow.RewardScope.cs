namespace Qel.Data;

partial class DataFlow
{
    /// <summary>Where rewards go for the moment, other than to the present map.</summary>
    public MapType? ForcedMap { get; private set; }

    /// <summary>Within the <c>using</c>, purses, chests and reward icons are those of this kind of map, wherever the player is.</summary>
    public RewardScope ForceRewardsTo(MapType map) => new(this, map);

    /// <summary>A ref struct cannot outlast a frame in a field or a routine, where it would misdirect all that the world earns meanwhile.</summary>
    public readonly ref struct RewardScope
    {
        readonly DataFlow flow;
        readonly MapType? before;

        public RewardScope(DataFlow flow, MapType map)
        {
            this.flow = flow;
            before = flow.ForcedMap;
            flow.ForcedMap = map;
        }

        public void Dispose() => flow.ForcedMap = before;
    }

    [Unused] public bool ForceMaingameReward => ForcedMap == MapType.Normal;
    [Unused] public bool ForceCaravanReward => ForcedMap == MapType.Event;
    [Unused] public bool ForceMinerReward => ForcedMap == MapType.Miner;
}
