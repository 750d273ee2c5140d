namespace Qel.Production;

/// <summary>Where products can lie: a pile, a pair of hands, a machine.</summary>
interface IHolder
{
    SceneObject Owner { get; }

    /// <summary>The place of a product, seen from the holder.</summary>
    Vector3 PlaceOf(int number);

    /// <summary>A product that flew here has landed.</summary>
    void Receive(Product product);
}
