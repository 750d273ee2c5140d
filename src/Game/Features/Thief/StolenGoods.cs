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

    /// <summary>Until it is disposed, or the orcs would fill the gap before the player has read of it.</summary>
    IDisposable KeepRoom();
    void Retrieve();
}

sealed class StolenGoods(Storage pile, int count) : IStolenGoods
{
    public ResourceType Product => pile.ProductType;
    public int Count => count;
    public int Room => Math.Clamp(pile.StorageValue - pile.ProductCount, 0, count);

    public IDisposable KeepRoom()
    {
        pile.KeptFree = count;
        return Disposable.Create(() => pile.KeptFree = 0);
    }

    public void Retrieve() => pile.ChangeCount(Room, "thief");
}
