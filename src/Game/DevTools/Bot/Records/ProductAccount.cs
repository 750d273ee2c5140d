using Qel.Data;
using Qel.Production;

namespace Qel.DevTools;

/// <summary>
/// Keeps account of the products of one world: each that was made has to lie somewhere, or somebody has used it. They are counted only when
/// somebody asks.
/// </summary>
sealed class ProductAccount
{
    readonly SortedDictionary<ResourceType, SortedDictionary<string, int>> entries = [];
    Dictionary<ResourceType, int>? expected;
    int stars;

    /// <summary>What became of each product since the first count, and how many were there at the last one.</summary>
    public IEnumerable<string> Lines
    {
        get
        {
            foreach (var (type, reasons) in entries)
                yield return $"{type}: {string.Join(", ", reasons.Select(booked => $"{booked.Key} {booked.Value:+0;-0}"))}, there {expected!.GetValueOrDefault(type)}";
        }
    }

    public void Book(ProductsBooked booked)
    {
        if (expected == null || booked.Count == 0) return;
        if (!entries.TryGetValue(booked.Product, out var reasons)) entries[booked.Product] = reasons = [];
        reasons[booked.Why] = reasons.GetValueOrDefault(booked.Why) + booked.Count;
        Add(expected, booked.Product, booked.Count);
    }

    /// <summary>Which products have come from nowhere since the last count, and which are gone.</summary>
    /// <param name="stars">A world that was rebuilt begins anew.</param>
    public string? FindFault(GoodsUnderWay goods, UserData player, int stars)
    {
        var before = stars == this.stars ? expected : null;
        this.stars = stars;
        expected = Count(goods, player);
        if (before == null)
        {
            entries.Clear();
            return null;
        }
        var wrong = new List<string>();
        foreach (var type in expected.Keys.Union(before.Keys))
            if (expected.GetValueOrDefault(type) - before.GetValueOrDefault(type) is not 0 and var surplus) wrong.Add($"{type} {surplus:+0;-0}");
        return wrong.Count == 0 ? null : $"Nobody has made or used these products: {string.Join(", ", wrong)}";
    }

    /// <summary>All that the player would have if the game ended now.</summary>
    static Dictionary<ResourceType, int> Count(GoodsUnderWay goods, UserData player)
    {
        goods.Note();
        var stock = new Dictionary<ResourceType, int>();
        foreach (var pile in player.MapData.StorageDatas.Values) Add(stock, pile.ResourceType, (int)pile.Capacity);
        return stock;
    }

    static void Add(Dictionary<ResourceType, int> stock, ResourceType type, int count) => stock[type] = stock.GetValueOrDefault(type) + count;
}
