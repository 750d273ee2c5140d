namespace Qel.Data;

/// <summary>What is played on a map.</summary>
enum MapType
{
    Normal, Event, Miner,
}
