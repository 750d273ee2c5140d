namespace Qel.Production;

/// <summary>What is done in an area. It decides what kind of orc works there.</summary>
enum GetResourceMethodType
{
    /// <summary>Orcs harvest beds, trees and rocks.</summary>
    ByHand,
    /// <summary>Orcs feed machines.</summary>
    ByMachine,
    Order, Hotel, TradingDock, ArmyBase, Storage,
    /// <summary>Fills its piles by itself.</summary>
    Automatic,
    Caravan,
}
