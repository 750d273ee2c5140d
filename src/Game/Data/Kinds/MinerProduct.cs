namespace Qel.Data;

/// <summary>What the mine gives, from the top down.</summary>
enum MinerProduct
{
    Gold, Amber, Sapphire, Emerald, Diamond,
}
