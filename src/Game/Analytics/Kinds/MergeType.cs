namespace Qel.Analytics;

/// <summary>Where two orcs were put together: on their cards, in the world, or one card on one orc.</summary>
enum MergeType
{
    UI, World, Hybrid,
}
