using System.Runtime.InteropServices;
using Qel.Analytics;
using Qel.Data;
using Qel.Production;

namespace Qel.Workers;

/// <summary>Works at a machine of its area.</summary>
sealed class MachineWorker() : Worker(WorkerType.UseMachine)
{
    [Inject] readonly ResourceAreaManager areas = null!;
    [Inject] readonly LogManager log = null!;
    readonly List<ResourceType> lacking = [];

    /// <summary>The machine at which it works. It may be sent to another one at any time.</summary>
    public Machine? MachineTarget => (ResourceArea as ResourceAreaUseMachine)?.RegisterWorkerWithMachine(this);

    /// <summary>What it looks at while it feeds the machine or works there.</summary>
    public Vector3? Gaze { get; set; }

    public override bool IsAtWork => Animation.IsWorking;
    protected override Vector3? Focus => Gaze ?? (WorkerStatus == WorkerStatus.Getting ? MachineTarget?.Owner.Position : base.Focus);

    protected override TreeTask CreateBrain() => Trades.Machinist(this);

    /// <summary>Goes for the first thing that the machine lacks and that can be had.</summary>
    public override Vector3? WorkerDetectTarget()
    {
        lacking.Clear();
        if (MachineTarget is not { IsWorking: false } machine) return null;
        foreach (var input in machine.Inputs)
        {
            if (input.Missing <= 0) continue;
            var piles = machine.Area.SupplyOf(input.ResourceType)
                ?? areas.FindResourceAreaByProduct(input.ResourceType, Owner.Position)?.GetStorage(input.ResourceType);
            if (piles?.GetStorageHasProduct() is { } pile) return GoFor(machine, input, pile);
            lacking.Add(input.ResourceType);
        }
        if (lacking.Count > 0) ShowInfo(WorkerState.LackResource, CollectionsMarshal.AsSpan(lacking));
        else HideInfo();
        return null;
    }

    Vector3 GoFor(Machine machine, MachineInput input, Storage pile)
    {
        TargetCollectAmount = machine.RegistryWorkerGettingProduct(this, input);
        StorageTarget = pile;
        ShowInfo(WorkerState.LackResource, input.ResourceType);
        return pile.CollectPositionAtStorageByIndex(pile.RegistryWorkerGettingProduct(this));
    }

    /// <summary>What lacks is written over the machine.</summary>
    protected override bool SpeaksForAll() => Bubble.BubbleState != WorkerState.LackResource && base.SpeaksForAll();

    /// <summary>Stands on the ground again, with its tool put away.</summary>
    public void LeaveStation()
    {
        Gaze = null;
        Foothold.Leave();
        Animation.PlayAnimWithState(null);
    }

    public void ReportLongWait() => log.LogCheckWorkerIdleBug(
        $"Worker of stage {ResourceArea!.Owner.Name} has been waiting for its load for a long time. version = {GameDefine.VERSION} , server = live");

    /// <summary>Does not wait any longer for what it came for.</summary>
    public void GiveUp()
    {
        MachineTarget?.GiveUp(this);
        StorageTarget?.Leave(this);
    }

    /// <summary>Gives a machine what it has brought. What does not go in there goes back to where it is from.</summary>
    public void ProvideProductToMachine(Machine? machine)
    {
        machine?.ProvideProductForMachine(this);
        Hands.RemoveProductsInHand();
    }
}
