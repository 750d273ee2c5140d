/*
 * Looks up the mesh by product type at each draw, and deforms only the drawn matrix, never the
 * owner's place.
 */
using Engine.World;
using Qel.Data;

namespace Qel.Production;

/// <summary>Draws a product as the thing that it is.</summary>
sealed class ProductLook(Product product) : Look
{
    [Inject] readonly StageVariantsConfig variants = null!;

    protected override void Draw(View view)
    {
        var place = Owner.Place;
        // At the peak, where up is 1, it is 15% slimmer and 0.25 higher, measured in its own
        // space.
        if (product.Rebound is > 0 and var up)
            place = Matrix4x4.CreateScale(1 - 0.15f * up, 1, 1 - 0.15f * up) * Matrix4x4.CreateTranslation(0, 0.25f * up, 0) * place;
        view.Draw(variants.WareOf(product.ProductType).Mesh, place);
    }
}
