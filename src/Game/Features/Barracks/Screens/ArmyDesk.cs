using Qel.Data;
using Qel.Production;

namespace Qel.Features;

/// <summary>What the barracks' screen asks and orders.</summary>
interface IArmyDesk
{
    StageFacts Stage { get; }
    /// <summary>How many warriors there is room for, now and at the next level.</summary>
    (int Now, int Next) Room { get; }
    /// <summary>The levels of the hotel's guests.</summary>
    int[] Volunteers { get; }

    UnitFacts Read(WarriorType type);
    int FreeWeapons(ResourceType weapon);
    void Train(WarriorType type);
    bool Upgrade();
}

/// <summary>What the barracks tell of a kind of warrior at the moment.</summary>
sealed record UnitFacts(ArmyUnitConfigData Config, int Count)
{
    public int InTraining { get; init; }
    public int Trainable { get; init; }
    public bool HasWeapon { get; init; }
    /// <summary>Why none can be trained now.</summary>
    public string? Refusal { get; init; }
}

sealed class ArmyDesk(ArmyBaseStage stage) : IArmyDesk
{
    GarrisonArea Garrison => stage.Garrison;

    public StageFacts Stage => StageFacts.Of(stage);
    public (int Now, int Next) Room => (stage.CurrentArmyMaxSize, stage.NextLevelArmyMaxSize);
    public int[] Volunteers => Garrison.Volunteers;

    public UnitFacts Read(WarriorType type) => new(Garrison.UnitOf(type), Garrison.WarriorCountByType(type))
    {
        InTraining = Garrison.TrainingCountByType(type),
        Trainable = Garrison.CalculateTrainableCount(type),
        HasWeapon = Garrison.WeaponsFor(type) > 0,
        Refusal = Garrison.WhyNot(type),
    };

    public int FreeWeapons(ResourceType weapon) => Garrison.FreeWeapons(weapon);
    public void Train(WarriorType type) => Garrison.ChooseWarriorFromHotel(type);
    public bool Upgrade() => stage.Upgrade();
}
