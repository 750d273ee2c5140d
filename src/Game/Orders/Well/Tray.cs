using Engine.World;
using Qel.Data;
using Qel.Production;

namespace Qel.Orders;

/// <summary>The arms of a customer, onto which carriers throw what he has ordered. How much has come, his order knows.</summary>
sealed class Tray : Component, IHolder
{
    const int Columns = 3, MostPieces = 9;
    const float Apart = 0.34f, High = 0.3f;
    [Inject] readonly StageVariantsConfig variants = null!;

    public Order? Order { get; set; }

    /// <summary>Catches a product. It counts from now on.</summary>
    public void Take(Product product, float delay)
    {
        product.FlyTo(this, 0, delay);
        if (Order == null) return;
        Order.Deliver(product.ProductType);
        Publish(new ProductsBooked(product.ProductType, -1, "orders"));
    }

    public Vector3 PlaceOf(int number) => new(0, 1, 0.6f);

    void IHolder.Receive(Product product) => product.Owner.ReturnToPool();

    /// <summary>Shows a few pieces of everything, what came first at the bottom.</summary>
    public void Draw(View view, in Matrix4x4 place)
    {
        if (Order == null) return;
        int shown = 0, ofEach = Math.Max(1, MostPieces / Order.Requirements.Count);
        foreach (var wanted in Order.ToFetch)
            for (int i = Math.Min(ofEach, Order.DeliveredOf(wanted.ResourceType)); i > 0 && shown < MostPieces; i--, shown++)
            {
                var onTray = Matrix4x4.CreateTranslation((shown % Columns - 1) * Apart, shown / Columns * High, 0);
                view.Draw(variants.WareOf(wanted.ResourceType).Mesh, onTray * place);
            }
    }
}
