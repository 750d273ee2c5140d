using Qel.Workers;

namespace Qel.Features;

/// <summary>Waits at a pile for his load, and points back to the anvil.</summary>
sealed class SmithCollect(Smith smith) : TreeTask
{
    const float Patience = 5;
    double givesUpAt;

    protected override void Start()
    {
        givesUpAt = smith.Game.Clock.Now + Patience;
        smith.WorkerStatus = WorkerStatus.Collecting;
    }

    protected override Outcome Update(float seconds)
    {
        if (smith.Hands.Count == 0 && smith.Game.Clock.Now > givesUpAt)
        {
            smith.Forget();
            return Failure;
        }
        if (smith.Hands.Count == 0 || smith.Hands.IsCollecting) return Running;
        smith.HideInfo();
        smith.TargetPosition = smith.RestPosition;
        return Success;
    }
}

/// <summary>Lays down at the anvil what he has brought.</summary>
sealed class SmithDeliver(Smith smith) : TreeTask
{
    protected override void Start()
    {
        smith.WorkerStatus = WorkerStatus.Storing;
        smith.Anvil.ProvideProductForMachine(smith);
        smith.Forget();
    }

    protected override Outcome Update(float seconds) => smith.Hands.IsProviding ? Running : Success;
}

/// <summary>Points to his place at the anvil, and leaves his bubble to say what is missing.</summary>
sealed class SmithReturn(Smith smith) : TreeTask
{
    protected override Outcome Update(float seconds)
    {
        smith.TargetPosition = smith.RestPosition;
        return Success;
    }
}

/// <summary>Hammers for as long as there is something to hammer on. Only he who found nothing to do succeeds, and may doze.</summary>
sealed class SmithHammer(Smith smith) : TreeTask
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
