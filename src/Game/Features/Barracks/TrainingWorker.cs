using Qel.Data;
using Qel.Production;
using Qel.Workers;

namespace Qel.Features;

/// <summary>Walks from the hotel to the stand with his weapon. That is the whole training.</summary>
sealed class TrainingWorker() : Worker(WorkerType.Free)
{
    const float BeforeStand = 1.1f;

    public TrainingUnit? Unit { get; set; }
    public bool IsWaitingCollect => WorkerStatus == WorkerStatus.Collecting;
    /// <summary>A warrior needs all his orcs, so nobody takes one away.</summary>
    public override bool CanBeMoved => Unit == null;
    GarrisonArea Garrison => (GarrisonArea)ResourceArea!;
    ResourceType Weapon => Unit!.Config.Items[0].ResourceType;
    Vector3 Stand => Garrison.MilitaryArea.GetStorage(Weapon)!.Owner.Position;

    protected override Vector3? Focus => IsWaitingCollect ? Stand : null;

    protected override TreeTask CreateBrain() => new Repeat(new Selector(
        new Sequence(new WorkerMachineDetectDuty(this), new WorkerMove(this), new CollectWeapon(this)),
        new WorkerDoze(this)));

    public override Vector3? WorkerDetectTarget()
    {
        if (Unit == null) return null;
        ShowInfo(WorkerState.LackResource, Weapon);
        return HalfRing.PlaceOf(Number, Stand, Vector3.UnitZ, BeforeStand);
    }

    /// <summary>Equips an orc who waits for his weapon. That is not done in a task, since a tree must not end the life of its own orc.</summary>
    protected override void Update(float seconds)
    {
        base.Update(seconds);
        if (IsWaitingCollect && Unit is { } unit) Garrison.TryEquip(unit);
    }

    protected override void Despawned()
    {
        Unit = null;
        base.Despawned();
    }

    /// <summary>Looks the weapons over for a moment, and then waits for the rest of his unit.</summary>
    sealed class CollectWeapon(TrainingWorker trainee) : TreeTask
    {
        const float Choosing = 0.7f;
        float passed;

        protected override void Start()
        {
            passed = 0;
            trainee.Animation.HandOver();
        }

        protected override Outcome Update(float seconds)
        {
            if ((passed += seconds) > Choosing) trainee.WorkerStatus = WorkerStatus.Collecting;
            return Running;
        }
    }
}
