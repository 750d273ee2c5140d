namespace Qel.Data;

/// <summary>The kinds of those who fight, and of what they fight against.</summary>
[Flags]
enum WarriorType
{
    None, Swordsman = 1, Archer = 2, Knight = 4, Catapult = 8, BatteringRam = 16, Fortification = 64, FortDefender = 128, Barrier = 256,
    /// <summary>All but the defenders of a fort.</summary>
    All = Swordsman | Archer | Knight | Catapult | BatteringRam | Fortification | Barrier,
}

static class WarriorTypes
{
    extension(WarriorType kind)
    {
        /// <summary>The room that one takes on the field.</summary>
        public float Radius => kind switch { WarriorType.Knight => 0.7f, WarriorType.Catapult or WarriorType.BatteringRam => 1, _ => 0.5f };
    }
}
