using Qel.Data;
using Qel.Production;

namespace Qel.Features;

/// <summary>What a thief got away with, while the player may still win it back.</summary>
interface IStolenGoods
{
    ResourceType Product { get; }
    int Count { get; }
    /// <summary>How many of them their pile can take just now.</summary>
    int Room { get; }

    void Retrieve();
    /// <summary>The player has made up his mind.</summary>
    void Forget();
}

/// <summary>What thieves have taken from a pile. Its place stays free from the beginning, as the player may hear of it late, and the orcs would fill the gap meanwhile.</summary>
sealed class StolenGoods : IStolenGoods
{
    readonly Storage pile;

    public StolenGoods(Storage pile, int count)
    {
        this.pile = pile;
        pile.KeptFree = Count = count;
    }

    public ResourceType Product => pile.ProductType;
    public int Count { get; }
    public int Room => Math.Clamp(pile.StorageValue - pile.ProductCount, 0, Count);

    public void Retrieve() => pile.ChangeCount(Room, "thief");
    public void Forget() => pile.KeptFree = 0;
}
