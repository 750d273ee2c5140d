using Qel.Data;
using Qel.Production;

namespace Qel.Workers;

/// <summary>
/// The hands of an orc, with one piece above the other. What flies to them is theirs already; what they give away belongs to the receiver at once.
/// </summary>
sealed class WorkerResourceCollectController(Worker worker) : Component, IHolder
{
    const float Between = 0.08f;
    readonly List<Product> products = [];
    int landed;
    Product? given;

    /// <summary>From the bottom up, with those that are still in the air.</summary>
    public List<Product> ProductInHand => products;
    public int Count => products.Count;
    /// <summary>For so many more.</summary>
    public int Room => worker.Capacity - products.Count;
    public bool IsCollecting => landed < products.Count;
    /// <summary>Something that was given away has not left them yet.</summary>
    public bool IsProviding => given is { IsAlive: true } last && last.Owner.Parent == Owner;
    /// <summary>They hold something, and nothing more is on its way.</summary>
    public bool HasProduct => products.Count > 0 && !IsCollecting;

    /// <summary>Lets a product fly to them.</summary>
    public void Take(Product product)
    {
        product.FlyTo(this, products.Count, delay: Between * (products.Count - landed));
        products.Add(product);
    }

    /// <summary>Gives away the uppermost product. The receiver lets it fly to himself.</summary>
    public Product GiveTop()
    {
        given = products[^1];
        products.RemoveAt(products.Count - 1);
        landed--;
        return given;
    }

    public int ProductCountByType(ResourceType type)
    {
        int count = 0;
        foreach (var product in products)
            if (product.ProductType == type) count++;
        return count;
    }

    public Vector3 PlaceOf(int number) => new(0, 0.7f + Product.Height * number, 0.6f);

    void IHolder.Receive(Product product) => landed++;
}
