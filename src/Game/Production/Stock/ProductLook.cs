using Engine.World;
using Qel.Data;

namespace Qel.Production;

/// <summary>Draws a product as the thing that it is.</summary>
sealed class ProductLook(Product product) : Look
{
    [Inject] readonly StageVariantsConfig variants = null!;

    protected override void Draw(View view) => view.Draw(variants.WareOf(product.ProductType).Mesh, Owner.Place);
}
