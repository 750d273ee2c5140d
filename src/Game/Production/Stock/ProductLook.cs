using Engine.World;
using Qel.Data;

namespace Qel.Production;

/// <summary>Draws a product as the thing that it is.</summary>
sealed class ProductLook(Product product) : Look
{
    protected override void Draw(View view) => view.Draw(product.ProductType.Ware.Mesh, Owner.Place);
}
