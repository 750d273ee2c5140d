using Art.Products;
using Art.Stages;
using Qel.Data;

namespace Qel.App;

/// <summary>Leads from the kinds in the tables to how they look: <c>StageType.Flour.Site</c>, <c>ResourceType.Flour.Ware</c>.</summary>
static class Appearance
{
    extension(StageType stage)
    {
        public Site Site => Sites.Of(stage.ToString());
    }

    extension(ResourceType product)
    {
        public Ware Ware => Wares.Of(product.ToString());
    }
}
