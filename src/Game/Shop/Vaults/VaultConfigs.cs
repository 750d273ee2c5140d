using Qel.Data;

namespace Qel.Shop;

/// <summary>Vaults that fill while the player spends gold and serves customers.</summary>
sealed class GoldVaultConfig
{
    /// <summary>Counted from 0.</summary>
    public int MinWorld { get; init; }
    public int MinLevel { get; init; }
    [Sheet("GoldVaultConfigSheet")] public GoldVaultConfigData[] Collection { get; init; } = [];

    [Unused] public GoldVaultConfigData? GetConfigData(IAPPackageType packageType) => Collection.Find(packageType, (vault, type) => vault.IAPPackageType == type);
}

/// <param name="MapData">One for each world.</param>
sealed record GoldVaultConfigData(IAPPackageType IAPPackageType, GoldVaultMapData[] MapData)
{
    public VaultIcons Icons { get; } = new(IAPPackageType);
}

/// <param name="GoldSpentValue">What each piece of gold spent puts in.</param>
/// <param name="ShortOrderValue">What each order puts in, by its length.</param>
readonly record struct GoldVaultMapData(
    [Column("Map")] int MapId,
    int Capacity,
    float GoldSpentValue,
    float ShortOrderValue,
    float MediumOrderValue,
    float LongOrderValue);

/// <summary>The vault on the beach of the fiesta.</summary>
sealed class FiestaVaultConfig
{
    public int MinLevel { get; init; }
    [Sheet("FiestaVaultConfigSheet")] public FiestaVaultConfigData[] Collection { get; init; } = [];

    [Unused] public FiestaVaultConfigData GetConfigData(IAPPackageType packageType) => Collection.Find(packageType, (vault, type) => vault.IAPPackageType == type);
    [Unused] public bool HasConfig(IAPPackageType packageType) => Array.Exists(Collection, vault => vault.IAPPackageType == packageType);
}

readonly record struct FiestaVaultConfigData(
    IAPPackageType IAPPackageType,
    int Capacity,
    float GoldSpentValue,
    float ShortOrderValue,
    float MediumOrderValue,
    float LongOrderValue)
{
    public VaultIcons? Icons { get; } = new(IAPPackageType);
}

/// <summary>The pictures of a vault.</summary>
sealed record VaultIcons(IAPPackageType Vault)
{
    public string VaultIcon { get; } = $"{Vault}";
    public string VaultButtonIconEmpty { get; } = $"{Vault}_empty";
    public string VaultButtonIconFull { get; } = $"{Vault}_full";
}
