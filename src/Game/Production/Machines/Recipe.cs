using Art.Figures;
using Qel.Data;

namespace Qel.Production;

/// <summary>What is special about the work of a machine. What goes in and comes out is in the tables; most machines need nothing else.</summary>
sealed record Recipe(Func<Course> NewCourse)
{
    /// <summary>Seconds from the end of the work until the products lie there.</summary>
    public float LayTime { get; init; }
    /// <summary>What the first orc does in the free time of the course. Without it, it stands still like the others.</summary>
    public Craft? Interlude { get; init; }
    /// <summary>Whether its orcs bring the inputs on a trolley.</summary>
    public bool HasCollectTogether { get; init; }
    /// <summary>Whether the inputs lie heaped in the intake until the batch is done.</summary>
    public bool ShowsInputs { get; init; }
    /// <summary>Whether the inputs rattle in the intake while it works.</summary>
    public bool IsShakeItem { get; init; }

    public static Recipe Of(RecipeKind kind) => kind switch
    {
        RecipeKind.Egg => new(() => new Course()) { LayTime = 1, ShowsInputs = true },
        RecipeKind.Milk => new(() => new Course()) { ShowsInputs = true },
        RecipeKind.Chocolatine => new(() => new PastryCourse()) { Interlude = KitchenCrafts.OpenCake },
        RecipeKind.Kiln => new(() => new BurningCourse(canBeHurried: false)),
        RecipeKind.Charcoal => new(() => new BurningCourse(canBeHurried: true)),
        RecipeKind.Smelting => new(() => new SmeltingCourse()) { ShowsInputs = true, IsShakeItem = true },
        RecipeKind.Saw => new(() => new LogCourse(passes: 3, pause: 0)) { HasCollectTogether = true },
        RecipeKind.Debark => new(() => new LogCourse(passes: 4, pause: 0.5f) { Returns = true }),
        RecipeKind.Cant => new(() => new LogCourse(passes: 4, pause: 2)) { Interlude = YardCrafts.Ride },
        _ => new(() => new Course()),
    };

    /// <summary>How a product is made where its map says nothing else.</summary>
    public static RecipeKind KindOf(ResourceType product) => product switch
    {
        ResourceType.Egg => RecipeKind.Egg,
        ResourceType.Milk => RecipeKind.Milk,
        ResourceType.Chocolatine => RecipeKind.Chocolatine,
        ResourceType.DriedCant => RecipeKind.Kiln,
        ResourceType.Charcoal => RecipeKind.Charcoal,
        ResourceType.Plank => RecipeKind.Saw,
        ResourceType.TinNugget or ResourceType.TinBar or ResourceType.CopperBar => RecipeKind.Smelting,
        _ => RecipeKind.Plain,
    };
}
