using Qel.Workers;

namespace Qel.Features;

/// <summary>
/// Fetches what was set aside for the next weapon and hammers on it with the others. With nothing else to do, it takes the last one to its stand,
/// and dozes.
/// </summary>
sealed class Smith() : Carrier(WorkerType.UseMachine)
{
    /// <summary>The smith's own place at the anvil, where he also rests.</summary>
    public override Vector3 RestPosition => Anvil.StationOf(Number);
    public override bool IsAtWork => Animation.IsWorking;
    public override bool IsLoaded => base.IsLoaded || Anvil.Bearer == this;
    protected override Vector3? Focus => IsAtWork || WorkerStatus == WorkerStatus.Storing ? Anvil.Owner.Position : base.Focus;

    MilitaryArea Forge => (MilitaryArea)ResourceArea!;
    MilitaryMachine Anvil => Forge.Machine;

    protected override TreeTask CreateBrain() => Trades.Carrier(this, atRest: new Selector(
        new Sequence(new TakeWeapon(this), new WorkerMove(this), new PutDownWeapon(this)),
        new Sequence(new Hammer(this), new WorkerDoze(this))));

    protected override Vector3? FindDuty()
    {
        foreach (var (type, count) in Anvil.Formula)
        {
            if (Fetch(Anvil, type, count - Forge.Stock.CountOf(type), Forge.Stock.ReservationOf(type)) is not { } place) continue;
            ShowInfo(WorkerState.LackResource, type);
            return place;
        }
        return null;
    }

    public override bool SetOut()
    {
        HideInfo();
        return base.SetOut();
    }

    protected override Vector3? FindDestination() => RestPosition;

    protected override void HandOver() => Anvil.ProvideProductForMachine(this);

    /// <summary>What he carries stays with the forge, since its pile may be full again by now.</summary>
    protected override void Despawned()
    {
        while (Hands.Count > 0)
        {
            var product = Hands.GiveTop();
            Forge.Stock.Add(product.ProductType, 1);
            if (product.IsRunning) product.Owner.ReturnToPool();
        }
        base.Despawned();
    }

    /// <summary>Takes the weapon that has just been finished, and points to its stand.</summary>
    sealed class TakeWeapon(Smith smith) : TreeTask
    {
        const float Reach = 1;

        protected override Outcome Update(float seconds)
        {
            if (!smith.Anvil.GiveWeaponTo(smith)) return Failure;
            var stand = smith.Forge.GetStorage(smith.Anvil.Finished.Weapon)!.Owner.Position;
            smith.TargetPosition = stand + Reach * Vector3.Normalize(smith.Anvil.Owner.Position - stand);
            return Success;
        }
    }

    /// <summary>Another weapon may have been finished meanwhile; then this one is on its stand already.</summary>
    sealed class PutDownWeapon(Smith smith) : TreeTask
    {
        protected override Outcome Update(float seconds)
        {
            if (smith.Anvil.Bearer == smith) smith.Anvil.PutWeaponOnStand();
            return Success;
        }
    }

    /// <summary>Hammers for as long as there is something to hammer on. Only he who found nothing to do succeeds, and may doze.</summary>
    sealed class Hammer(Smith smith) : TreeTask
    {
        protected override Outcome Update(float seconds)
        {
            if (!smith.Anvil.IsReady) return smith.IsAtWork ? Failure : Success;
            smith.WorkerStatus = WorkerStatus.Already;
            smith.Animation.WorkerSleep(false);
            smith.Animation.PlayAnimWithState(Art.Figures.Crafts.Forge);
            return Running;
        }

        protected override void End() => smith.Animation.PlayAnimWithState(null);
    }
}
