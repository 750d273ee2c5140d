using Art.Battle;
using Art.Products;
using Art.Stages;

namespace Qel.Data;

/// <summary>Leads from the kinds in the tables to how they look: <c>StageType.Flour.Site</c>, <c>ResourceType.Flour.Ware</c>.</summary>
static class Appearance
{
    extension(StageType stage)
    {
        public Site Site => Sites.Of(Enum.GetName(stage)!);
        /// <summary>The name of its picture: what it makes. New parts of the map make nothing.</summary>
        public string Icon => Sites.All.TryGetValue(stage.ToString(), out var site) ? site.Ware.Name : "map";
    }

    extension(WarriorType kind)
    {
        /// <summary>The kind of fighter, as <see cref="Fighters"/> knows it.</summary>
        public Calling Calling => Enum.Parse<Calling>(kind.ToString());
    }

    extension(ResourceType product)
    {
        public Ware Ware => Wares.Of(Enum.GetName(product)!); // asked in each frame, and ToString would box it
    }
}
