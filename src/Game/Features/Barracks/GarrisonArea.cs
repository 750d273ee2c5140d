using Qel.Analytics;
using Qel.Data;
using Qel.Production;
using Qel.Workers;

namespace Qel.Features;

/// <summary>A warrior has joined the army.</summary>
readonly record struct WarriorTrained(Warrior Warrior);

/// <summary>Makes warriors of the hotel's guests and the forge's weapons, and keeps the army of its world.</summary>
sealed partial class GarrisonArea() : ResourceArea(GetResourceMethodType.ArmyBase, ResourceType.None)
{
    static readonly Template<Worker> trainee = Worker.Template<TrainingWorker>("Trainee");
    [Inject] readonly UserData userData = null!;
    [Inject] readonly Trainees trainees = null!;
    [Inject] readonly ArmyUnitConfig config = null!;
    [Inject] readonly ResourceAreaManager areas = null!;
    [Inject] readonly LogManager log = null!;
    readonly List<Warrior> warriors = [];

    public override Template<Worker> WorkerTemplate => trainee;
    /// <summary>The army's size limits the trainees.</summary>
    public override bool IsFullWorker => false;
    public MilitaryArea MilitaryArea => (MilitaryArea)areas.GetResourceAreaByType(StageType.MilitaryHouse)!;

    [Unused] public IReadOnlyList<Warrior> Warriors => warriors;
    public int ArmyCount => warriors.Count;
    public int WarriorCountByType(WarriorType type) => warriors.Count(warrior => warrior.WarriorType == type);
    public static bool IsHeavyUnit(WarriorType type) => type == WarriorType.Catapult;

    public ArmyUnitConfigData UnitOf(WarriorType type) => config.ArmyUnitConfigDatas[config.GetDataIndexByType(type)];

    public override string? WhyNotHere => IsUnlocked ? "He has to rest in the Orc Village first" : null;

    protected override void Start()
    {
        base.Start();
        foreach (var stored in userData.Warriors ?? []) SpawnWarrior(stored, from: null);
        RestoreTrainees();
    }

    /// <summary>Adds a warrior to the army. Weapons and orcs go, and he comes, in one frame and so in one save.</summary>
    public void RaiseWarrior(WarriorType type, int level, Vector3 position)
    {
        int id = 1 + (userData.Warriors ?? []).Select(warrior => warrior.Id).DefaultIfEmpty().Max();
        userData.AddWarrior(id, type, level);
        log.LogRaiseArmyUnit(type, level);
        Publish(new WarriorTrained(SpawnWarrior(new(id, type, level), position)));
    }

    /// <param name="from">Where he got his weapon. Without it he stands in his place already.</param>
    Warrior SpawnWarrior(WarriorData data, Vector3? from)
    {
        bool isHeavy = IsHeavyUnit(data.WarriorType);
        int number = warriors.Count(other => IsHeavyUnit(other.WarriorType) == isHeavy);
        var place = Owner.Position + (isHeavy ? ParadeGround.PlaceOfCatapult(number) : ParadeGround.PlaceOf(number));
        var warrior = new Warrior(data, UnitOf(data.WarriorType).Items[0].ResourceType, place, isNew: from != null);
        warriors.Add(warrior);
        Scene.Objects.Add(new("Warrior") { LocalPosition = from ?? place, Components = { warrior.Agent, warrior } });
        return warrior;
    }
}
