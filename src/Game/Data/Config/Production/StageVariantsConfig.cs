using Art.Products;
using Art.Stages;

namespace Qel.Data;

/// <summary>Stages that are called, look and work differently on one map than on all others.</summary>
sealed class StageVariantsConfig
{
    Dictionary<string, Ware>? wares;

    [Sheet("StageVariants", MayLack = true)] public Table<StageType, StageVariant> Stages { get; init; } = new();

    /// <param name="usual">Knows what stages are called on all other maps.</param>
    public string NameOf(StageType stage, UserDataConfig usual) =>
        Stages.GetValueOrDefault(stage)?.Name ?? usual.DisplayNameDict.GetValueOrDefault(stage, "");

    /// <summary>The name under which its models, its sounds and the kind of its nodes are found.</summary>
    public string ModelOf(StageType stage) => Stages.GetValueOrDefault(stage)?.Model ?? Enum.GetName(stage)!;

    public Site SiteOf(StageType stage) => Sites.Of(ModelOf(stage));

    /// <summary>What a product looks like on this map.</summary>
    public Ware WareOf(ResourceType product)
    {
        wares ??= Stages.Keys.Select(stage => SiteOf(stage).Ware).ToDictionary(ware => ware.Name);
        var usual = product.Ware;
        return wares.GetValueOrDefault(usual.Name) ?? usual;
    }
}

/// <param name="Recipes">How each of its machines works. Empty where they work as usual.</param>
sealed record StageVariant(string Name, string Model, RecipeKind[] Recipes);

/// <summary>The ways in which machines work.</summary>
enum RecipeKind { Plain, Egg, Milk, Chocolatine, Kiln, Charcoal, Smelting, Saw, Debark, Cant }
