using Qel.Data;

namespace Qel.Shop;

/// <summary>The shop's packs of elixir and gems.</summary>
sealed class ShopConfig
{
    [Sheet("ShopConfigSheet")] public ShopConfigData[] Collection { get; init; } = [];

    public List<ShopConfigData> GetElixirPacks() => [.. Collection.Where(pack => pack.PackType == PackType.Elixir)];
    public List<ShopConfigData> GetGemPacks() => [.. Collection.Where(pack => pack.PackType == PackType.Gem)];
}

/// <param name="PackageId">How the store calls what costs money.</param>
/// <param name="Price">In the money of <paramref name="PurchaseMethod"/>.</param>
sealed record ShopConfigData(
    string Name,
    PackType PackType,
    string PackageId,
    [property: Unused] PurchaseMethod PurchaseMethod,
    int Price,
    int Amount);

enum PackType { None, Elixir, Gem }

enum PurchaseMethod { None, SoftCurrency, HardCurrency, IAP }
