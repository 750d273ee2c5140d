using MemoryPack;
using Qel.Data;

namespace Qel.Features;

/// <summary>What is known of a weapon.</summary>
[MemoryPackable]
sealed partial class CodexData
{
    public ResourceType ResourceType { get; set; }
    public bool IsUnlock { get; set; }
    public int CurrentUpgradeLevel { get; set; }
}

/// <summary>What is kept of weapons, for all worlds.</summary>
sealed class KnownWeapons(UserData player) : PlayerPart(player)
{
    readonly PreferenceProperty<List<CodexData>> all = player.Values.Packed<List<CodexData>>(PreferenceKey.CODEX_DATA);

    /// <summary>Null while it was never unlocked.</summary>
    public int? LevelOf(ResourceType weapon) => Find(weapon)?.CurrentUpgradeLevel;

    /// <summary>Unlocks a weapon, or gives it the next level.</summary>
    /// <returns>Its level now.</returns>
    public int Raise(ResourceType weapon)
    {
        var known = Find(weapon);
        if (known == null) all.Value.Add(known = new() { ResourceType = weapon });
        known.IsUnlock = true;
        known.CurrentUpgradeLevel++;
        all.Save();
        return known.CurrentUpgradeLevel;
    }

    CodexData? Find(ResourceType weapon) => all.Value.Find(known => known.ResourceType == weapon);
}
