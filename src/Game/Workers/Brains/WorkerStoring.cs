using Qel.Progression;

namespace Qel.Workers;

/// <summary>
/// Lays down what it carries. When the pile is full, it says so after a while, waits where the others rest, and comes back when there is room.
/// Fails when it has to go somewhere else first.
/// </summary>
sealed class WorkerStoring(Worker worker, QuestManager quests) : TreeTask
{
    const float Patience = 2;
    Storage? storage;
    float timer;

    protected override void Start()
    {
        storage = worker.StorageTarget;
        bool hasRoom = storage is { IsFull2: false };
        if (hasRoom) timer = 0;
        worker.WorkerStatus = hasRoom ? WorkerStatus.Storing : WorkerStatus.WaitingStorage;
    }

    protected override Outcome Update(float seconds)
    {
        timer += seconds;
        if (worker.Hands.Count == 0)
        {
            if (worker.Hands.IsProviding) return Running;
            quests.InvokeEventTrigger(QuestKey.CutDownXTree);
            return Success;
        }
        if (timer <= Patience) return Running;
        worker.ShowInfo(worker.ResourceArea!.IsBeingStolen ? WorkerState.Panic : WorkerState.StorageFull);
        return Running;
    }

    protected override void End() => worker.HideInfo();
}
