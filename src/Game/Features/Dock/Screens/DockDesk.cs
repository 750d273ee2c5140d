using Qel.Data;
using Qel.Production;

namespace Qel.Features;

/// <param name="OpensBerth">For a number of berths, the level that has so many.</param>
sealed record DockFacts(StageFacts Stage, int Berths, int BerthsNextLevel, Func<int, int> OpensBerth);

/// <summary>Whom the pier's screen asks, and tells what the player wants.</summary>
sealed record DockDesk(ITrade Trade, Func<DockFacts> Read)
{
    public Action Built { get; init; } = () => { };
    public Action Upgraded { get; init; } = () => { };

    /// <summary>He sees the boats.</summary>
    public Action Listed { get; init; } = () => { };

    /// <summary>He wants to know where a product comes from.</summary>
    public Action<ResourceType> Asked { get; init; } = _ => { };
}
