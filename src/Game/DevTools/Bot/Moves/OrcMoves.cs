using Qel.Production;
using Qel.Workers;

namespace Qel.DevTools;

/// <summary>The ways in which orcs are carried about, as cards or from the map.</summary>
static class OrcMoves
{
    extension(Hand hand)
    {
        /// <summary>Drops an orc where he goes to work in an area, and not into somebody of his level.</summary>
        public void Put(IWorker orc, ResourceArea area)
        {
            var drag = hand.Game.Scope.Get<WorkerDrag>();
            int before = area.WorkerCount;
            hand.CarryOrc(orc, () => area.Owner.Position, isRight: () => drag.Area == area, until: () => area.WorkerCount > before);
        }

        public void Merge(IWorker orc, Worker equal)
        {
            var drag = hand.Game.Scope.Get<WorkerDrag>();
            int level = equal.Level;
            hand.CarryOrc(orc, () => equal.Owner.Position, isRight: () => drag.Target == equal, until: () => equal.Level > level);
        }

        public void Merge(WorkerItem card, WorkerItem equal)
        {
            int level = equal.Level;
            hand.Drag(card, equal, until: () => equal.Level > level);
        }

        void CarryOrc(IWorker orc, Func<Vector3> goal, Func<bool> isRight, Func<bool> until)
        {
            if (orc is Worker worker) hand.Carry(worker, goal, isRight, until);
            else hand.Carry((Element)orc, goal, isRight, until);
        }
    }
}
