using Qel.Workers;

namespace Qel.Production;

/// <summary>Lets an orc into an area who was not dropped there, but on a free place of its screen.</summary>
sealed class AreaDoor(ResourceArea area) : IDropTarget
{
    public bool Takes(OrcCard orc) => orc.WorksInWorld && area is { CanBeStaffed: true, IsFullWorker: false };

    public void Take(OrcCard orc, int level)
    {
        area.SpawnWorker(level);
        area.OnWorkerBrought();
    }
}
