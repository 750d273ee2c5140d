using Qel.Data;
using Qel.Workers;

namespace Qel.Production;

/// <summary>Where orcs rest that nobody needs now. Whoever is on his way there belongs to it already.</summary>
sealed class HotelArea() : ResourceArea(GetResourceMethodType.Hotel, ResourceType.None)
{
    static readonly Template<Worker> guest = Worker.Template<IdleWorker>("Guest");
    [Inject] readonly UserData userData = null!;

    public override Template<Worker> WorkerTemplate => guest;

    /// <summary>Whether the hotel takes guests. It does as soon as there are customers.</summary>
    public override bool IsUnlocked => userData.IsUnlockedOrder;

    /// <summary>Lets an orc come from its work. False without a free bed.</summary>
    public bool Receive(Worker worker)
    {
        var workplace = worker.Owner.Position;
        worker.Foothold.Leave();
        if (SpawnWorker(worker.Level, worker.Owner.Position, playVFX: false) is not { } guest) return false;
        guest.JumpFrom(workplace);
        worker.Leave();
        return true;
    }

    /// <summary>Sends the best guest to work elsewhere. False without one, and when there is no place for him.</summary>
    public bool RemoveWorkerFromHotel(ResourceArea target)
    {
        if (Workers.MaxBy(guest => guest.Level) is not { } best || target.SpawnWorker(best.Level, best.Owner.Position, playVFX: false) == null) return false;
        best.Leave();
        Publish(new PlayerDid(QuestKey.DragXOrcToStageY, new() { ProductionStageType = target.Stage?.StageType ?? StageType.None }));
        return true;
    }
}
