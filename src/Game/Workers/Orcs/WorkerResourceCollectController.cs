using Qel.Production;

namespace Qel.Workers;

/// <summary>
/// The hands of an orc, with one piece above the other. What flies to them is theirs already; what they give away belongs to the receiver at once.
/// However a life ends, what they hold goes back to a pile.
/// </summary>
sealed class WorkerResourceCollectController(Worker worker) : Component, IHolder
{
    [Inject] readonly ResourceAreaManager areas = null!;
    readonly List<Product> products = [];
    int landed;
    Link<Product> given;

    /// <summary>How many products are in the hands, with what is still on its way to them.</summary>
    public int Count => products.Count;
    /// <summary>How many more products the hands can hold.</summary>
    public int Room => worker.Capacity - products.Count;
    public bool IsCollecting => landed < products.Count;
    /// <summary>What they gave away last has not arrived yet.</summary>
    public bool IsProviding => given.Target != null;

    /// <summary>The uppermost product. There must be one.</summary>
    public Product Top => products[^1];

    /// <summary>Lets a product fly to them.</summary>
    public void Take(Product product)
    {
        product.FlyTo(this, products.Count, delay: Product.BetweenPieces * (products.Count - landed), worker.DoubleSpeedValue);
        products.Add(product);
    }

    /// <summary>Gives away the uppermost product. The receiver lets it fly to himself.</summary>
    public Product GiveTop()
    {
        var top = products[^1];
        if (!IsProviding) worker.Animation.HandOver();
        given = top;
        products.RemoveAt(products.Count - 1);
        landed--;
        return top;
    }

    /// <summary>Lets go of everything.</summary>
    public void RemoveProductsInHand()
    {
        foreach (var product in products)
        {
            areas.TakeBack(product.ProductType, 1);
            if (product.IsRunning) product.Owner.ReturnToPool();
        }
        products.Clear();
        landed = 0;
    }

    public void CountUnderWay(GoodsUnderWay goods)
    {
        foreach (var product in products) goods.Add(product.ProductType, 1);
    }

    public Vector3 PlaceOf(int number) => new(0, 0.46f + Product.Height * number, 0.62f);

    void IHolder.Receive(Product product) => landed++;
}
