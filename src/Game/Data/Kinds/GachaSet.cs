namespace Qel.Data;

/// <summary>The sets of chests.</summary>
enum GachaSet
{
    Normal, Advance, Premium, Expert, Monk,
}
