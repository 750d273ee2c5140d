using Qel.Analytics;
using Qel.Data;

namespace Qel.Features;

/// <summary>A weapon has been unlocked, or has risen by a level.</summary>
readonly record struct CodexChanged(ResourceType Weapon);

/// <summary>
/// Which weapons the clan knows, and how well. A level costs nothing, but takes elders who have come far enough; it holds in all worlds,
/// each of which has recipes of its own.
/// </summary>
sealed class WeaponCodex : Component
{
    /// <summary>All weapons, in the order in which they are shown.</summary>
    public static readonly ResourceType[] Weapons = [ResourceType.Spear, ResourceType.Bow, ResourceType.Sword, ResourceType.SiegeMachine];
    [Inject] readonly MilitaryHouseConfig config = null!;
    [Inject] readonly UserData userData = null!;
    [Inject] readonly KnownWeapons known = null!;
    [Inject] readonly LogManager log = null!;
    readonly Dictionary<ResourceType, int> levels = []; // asked in each frame

    /// <summary>The level of a weapon; 0 while it is locked.</summary>
    public int GetCurrentUpgradeLevel(ResourceType weapon)
    {
        if (!levels.TryGetValue(weapon, out int level)) levels[weapon] = level = known.LevelOf(weapon) ?? 0;
        return level;
    }

    public bool HasUnlocked(ResourceType weapon) => GetCurrentUpgradeLevel(weapon) > 0;
    public int GetOrcManagerRequirementMaxLevel(ResourceType weapon) => config.Codex[weapon].OrcManagerRequirements.Length;
    public string GetIcon(ResourceType weapon) => config.Codex[weapon].GetWeaponIcon(Math.Max(0, GetCurrentUpgradeLevel(weapon) - 1));

    /// <summary>What goes into one weapon of the present level, or of the first while it is locked.</summary>
    public MilitaryHouseConfig.Data[] FormulaOf(ResourceType weapon) => FormulaAt(weapon, GetCurrentUpgradeLevel(weapon));

    /// <summary>What will go into one after the next upgrade.</summary>
    public MilitaryHouseConfig.Data[] NextFormulaOf(ResourceType weapon) => FormulaAt(weapon, GetCurrentUpgradeLevel(weapon) + 1);

    /// <summary>The elders that the next level takes; at the top, those that the last one took.</summary>
    public MilitaryHouseConfig.OrcManagerRequirement[] RequirementsOf(ResourceType weapon)
    {
        var all = config.Codex[weapon].OrcManagerRequirements;
        return all[Math.Min(GetCurrentUpgradeLevel(weapon), all.Length - 1)];
    }

    public bool IsMet(MilitaryHouseConfig.OrcManagerRequirement needed) =>
        userData.HasElder(needed.StageType) && userData.GetElderLevel(needed.StageType) >= needed.Level;

    public bool CanUpgrade(ResourceType weapon) =>
        GetCurrentUpgradeLevel(weapon) < GetOrcManagerRequirementMaxLevel(weapon) && Array.TrueForAll(RequirementsOf(weapon), IsMet);

    /// <summary>Unlocks a weapon, or gives it the next level. False while an elder is missing, and at the top.</summary>
    public bool Upgrade(ResourceType weapon)
    {
        if (!CanUpgrade(weapon)) return false;
        Raise(weapon);
        return true;
    }

    /// <summary>Unlocks the spear, since anybody can think of one.</summary>
    public void UnlockFirstWeapon()
    {
        if (!HasUnlocked(ResourceType.Spear)) Raise(ResourceType.Spear);
    }

    MilitaryHouseConfig.Data[] FormulaAt(ResourceType weapon, int level)
    {
        var formulas = config.Codex[weapon].Formulas;
        return formulas[Math.Clamp(level, 1, formulas.Length) - 1];
    }

    void Raise(ResourceType weapon)
    {
        int level = levels[weapon] = known.Raise(weapon);
        userData.SaveNow();
        if (level == 1 && weapon != ResourceType.Sword) log.LogUnlockCodex(weapon, 1);
        Publish(new CodexChanged(weapon));
    }
}
