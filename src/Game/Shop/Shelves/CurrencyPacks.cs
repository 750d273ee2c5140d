using Qel.Data;

namespace Qel.Shop;

/// <summary>Elixir for gems.</summary>
readonly record struct ElixirPack(string Name, int Price, int Amount);

/// <summary>The packs that are always there: gems for money, and elixir for gems.</summary>
sealed class CurrencyPacks : Component
{
    [Inject] readonly UserData userData = null!;
    [Inject] readonly ShopConfig shop = null!;
    [Inject] readonly ElixirPackConfig elixir = null!;
    [Inject] readonly IAPConfig catalogue = null!;

    public IEnumerable<IAPConfig.Data> Gems => shop.GetGemPacks().Select(pack => catalogue.GetPackConfig(pack.PackageId));

    /// <summary>
    /// The packs of elixir. They grow with the player's worlds, but events whose elixir begins from nothing have them as the shop's own sheet says.
    /// </summary>
    public IEnumerable<ElixirPack> Elixir => shop.GetElixirPacks().Select((pack, id) => userData.IsInMapEvent
        ? new ElixirPack(pack.Name, pack.Price, pack.Amount)
        : new ElixirPack(pack.Name, elixir.GetConfig(id).Price, elixir.GetElixirAmount(id, userData.HighestUnlockedWorld + 1)));

    public bool TryBuy(ElixirPack pack)
    {
        if (userData.Gem < pack.Price) return false;
        userData.ChangeResource(CurrencyType.Gem, -pack.Price, "ByGem");
        userData.ChangeResource(CurrencyType.Elixir, pack.Amount, "ByGem");
        userData.SaveNow();
        return true;
    }
}
