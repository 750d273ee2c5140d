using Art.Looks;
using Engine.World;
using Qel.Data;

namespace Qel.Production;

/// <summary>What is special about making a product. What goes in and comes out is in the tables; most machines need nothing else.</summary>
sealed record Recipe
{
    static readonly Vector3 chimney = new(0.5f, 2.5f, -0.6f), pot = new(0, 1.3f, 0);

    /// <summary>Seconds from the end of the work until the products lie there.</summary>
    public float LayTime { get; init; }
    /// <summary>How often one gets to see what is not done yet.</summary>
    public int Peeks { get; init; }
    /// <summary>What rises from it while it works.</summary>
    public Plume? Plume { get; init; }
    public Vector3 PlumeFrom { get; init; }

    static readonly Recipe
        plain = new(),
        oven = new() { Plume = Aura.Smoke, PlumeFrom = chimney },
        kettle = new() { Plume = Aura.Steam with { Radius = 0.25f, Spread = 0.3f, Way = new(0.4f, 2.2f, -0.2f) }, PlumeFrom = pot };

    static readonly Dictionary<ResourceType, Recipe> special = new()
    {
        [ResourceType.Flour] = new() { Plume = Aura.Dust with { Radius = 0.2f, Way = new(1.2f, 0.4f, 0.4f) }, PlumeFrom = new(0, 0.6f, 1) },
        [ResourceType.Egg] = new() { LayTime = 1 },
        [ResourceType.Bread] = oven,
        [ResourceType.Cookie] = oven,
        [ResourceType.Pancake] = oven,
        [ResourceType.Sausage] = oven,
        [ResourceType.TropicalSkewer] = oven,
        [ResourceType.Syrup] = kettle,
        [ResourceType.Chocolate] = kettle,
        [ResourceType.Custard] = kettle,
        [ResourceType.Ketchup] = kettle,
        [ResourceType.SweetTea] = kettle,
        [ResourceType.Tea] = kettle,
        [ResourceType.Cappuccino] = kettle,
        [ResourceType.CocoaPowder] = kettle,
        [ResourceType.Chocolatine] = oven with { Peeks = 2 },
    };

    public static Recipe Of(ResourceType product) => special.GetValueOrDefault(product, plain);
}
