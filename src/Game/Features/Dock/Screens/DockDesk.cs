using Qel.Data;
using Qel.Production;

namespace Qel.Features;

/// <param name="OpensBerth">Gives the level of the pier that has so many berths.</param>
sealed record DockFacts(StageFacts Stage, int Berths, int BerthsNextLevel, Func<int, int> OpensBerth);

/// <summary>What the pier's screen asks for facts, and tells what the player wants.</summary>
sealed record DockDesk(ITrade Trade, Func<DockFacts> Read)
{
    public Action Built { get; init; } = () => { };
    public Action Upgraded { get; init; } = () => { };

    /// <summary>Called when the player has opened the list of boats.</summary>
    public Action Listed { get; init; } = () => { };

    /// <summary>Called with the product whose maker the player wants to see.</summary>
    public Action<ResourceType> Asked { get; init; } = _ => { };
}
