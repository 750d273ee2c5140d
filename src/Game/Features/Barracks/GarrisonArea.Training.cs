using Qel.Data;
using Qel.Production;

namespace Qel.Features;

/// <summary>The orcs who are to become one warrior, and the weapons that are set aside for them.</summary>
sealed record TrainingUnit(ArmyUnitConfigData Config, TrainingWorker[] Orcs, Reservation[] Weapons);

/// <summary>The orcs who are in training. They are saved like all orcs, in their order; the queue says which warriors they are to become.</summary>
partial class GarrisonArea
{
    const int MostTrainable = 20;
    readonly List<TrainingUnit> units = [];

    public int TrainingCountByType(WarriorType type) => units.Count(unit => unit.Config.WarriorType == type);

    /// <summary>The levels of the hotel's guests.</summary>
    public int[] Volunteers => [.. areas.Hotel?.Workers.Select(guest => guest.Level) ?? []];

    public bool CheckMaxArmySize(int newCount) => ArmyCount + units.Count + newCount > ((ArmyBaseStage)Stage!).CurrentArmyMaxSize;

    public bool CheckFullArmySize(WarriorType type) =>
        WarriorCountByType(type) + TrainingCountByType(type) >= (IsHeavyUnit(type) ? 1 : Stage!.StorageValue);

    /// <summary>Weapons of a kind that are in store and not reserved for a trainee.</summary>
    public int FreeWeapons(ResourceType weapon) => Math.Max(0, (int)areas.GetResourceCountInStorageNotIncludeSpecialItem(weapon));

    /// <summary>How many warriors of a kind can be armed with the free weapons.</summary>
    public int WeaponsFor(WarriorType type) => UnitOf(type).Items.Min(item => FreeWeapons(item.ResourceType) / item.Count);

    public int CalculateTrainableCount(WarriorType type) =>
        Math.Min(MostTrainable, Math.Min(WeaponsFor(type), Volunteers.Length / UnitOf(type).OrcCount));

    /// <summary>Why no such warrior can be trained now. Null when he can.</summary>
    public string? WhyNot(WarriorType type)
    {
        if (CheckMaxArmySize(1)) return "The barracks are full.";
        if (CheckFullArmySize(type)) return "Slot full";
        if (WeaponsFor(type) == 0) return "No weapon for him. Make one at the forge.";
        int orcs = UnitOf(type).OrcCount;
        return Volunteers.Length < orcs ? $"Needs {orcs} {(orcs == 1 ? "orc" : "orcs")} in the Orc Village." : null;
    }

    /// <summary>Calls the hotel's best guests to the forge: all that a warrior takes, or none.</summary>
    public bool ChooseWarriorFromHotel(WarriorType type)
    {
        if (WhyNot(type) != null) return false;
        int first = WorkerCount;
        var unit = UnitOf(type);
        for (int i = 0; i < unit.OrcCount; i++) areas.WorkerStartingWorkFromHotel(this);
        Enlist(unit, first);
        SaveData();
        return true;
    }

    /// <summary>Makes a warrior of a unit, if all of it has reached the stand and its weapons are there.</summary>
    public void TryEquip(TrainingUnit unit)
    {
        foreach (var orc in unit.Orcs)
            if (!orc.IsWaitingCollect) return;
        foreach (var item in unit.Config.Items)
            if (MilitaryArea.CountOf(item.ResourceType) < item.Count) return;
        Equip(unit);
    }

    void Equip(TrainingUnit unit)
    {
        foreach (var reservation in unit.Weapons) reservation.Dispose();
        foreach (var item in unit.Config.Items) MilitaryArea.GetStorage(item.ResourceType)!.Storages[0].ChangeCount(-item.Count, "barracks");
        units.Remove(unit);
        RaiseWarrior(unit.Config.WarriorType, (int)Math.Round(unit.Orcs.Average(orc => orc.Level)), unit.Orcs[0].Owner.Position);
        foreach (var orc in unit.Orcs) orc.Leave();
        SaveData();
    }

    /// <param name="first">The number of its first orc among the trainees.</param>
    void Enlist(ArmyUnitConfigData config, int first)
    {
        var weapons = Array.ConvertAll(config.Items, item => MilitaryArea.GetStorage(item.ResourceType)!.SetAside(item.Count));
        var unit = new TrainingUnit(config, [.. Workers.Skip(first).Take(config.OrcCount).Cast<TrainingWorker>()], weapons);
        foreach (var orc in unit.Orcs) orc.Unit = unit;
        units.Add(unit);
    }

    /// <summary>An entry without orcs is dropped, as in a world that has begun anew. Orcs without an entry go back to bed.</summary>
    void RestoreTrainees()
    {
        int next = 0;
        foreach (var entry in trainees.Queue.Where(entry => entry != null && config.GetDataIndexByType(entry.WarriorType) >= 0))
        {
            var unit = UnitOf(entry.WarriorType);
            for (int i = 0; i < entry.Count && next + unit.OrcCount <= WorkerCount; i++, next += unit.OrcCount) Enlist(unit, next);
        }
        foreach (var orc in Workers.Skip(next).ToList()) areas.WorkerGotoHotel(orc);
        if (trainees.Queue.Count > 0) SaveData();
    }

    void SaveData() => trainees.Queue = [.. units.Select(unit => new TrainerData { WarriorType = unit.Config.WarriorType, Count = 1 })];
}
