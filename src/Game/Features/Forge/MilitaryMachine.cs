using Qel.App;
using Qel.Data;
using Qel.Production;
using Qel.Workers;

namespace Qel.Features;

/// <summary>
/// The anvil. Once the ingredients of the oldest order lie there, the smiths hammer on them. They are used up in the frame in which
/// the weapon is on its stand; its flight only shows that.
/// </summary>
sealed class MilitaryMachine : Component, IHolder
{
    const float BetweenBlows = 1.2f;
    static readonly Vector3[] stations = [new(-1.5f, 0, 0.2f), new(1.5f, 0, 0.2f), new(-0.8f, 0, -1), new(0.8f, 0, -1)];
    [Inject] readonly WeaponCodex codex = null!;
    [Inject] readonly AudioManager audio = null!;
    [Inject] readonly ParticleEffectManager effects = null!;
    readonly MilitaryArea area;
    Link<Smith> bearer;
    float untilBlow;

    public MilitaryMachine(MilitaryArea area)
    {
        this.area = area;
        Bubble = new(height: 3.6f) { IsForAll = () => true, IconOf = weapon => codex.GetIcon(weapon) };
    }

    public BubbleController Bubble { get; }
    /// <summary>What is on the anvil, or would be if its ingredients were there.</summary>
    public ResourceType Weapon { get; private set; }
    public MilitaryHouseConfig.Data[] Formula => Weapon == ResourceType.None ? [] : codex.FormulaOf(Weapon);
    /// <summary>How far the present weapon has come, from 0 to 1.</summary>
    public float Progress { get; private set; }
    /// <summary>Whether all that the weapon takes has been brought, and its stand has room.</summary>
    public bool IsReady => Weapon != ResourceType.None && area.Stock.Holds(Formula) && !IsStandFull;
    public bool IsStandFull => Weapon != ResourceType.None && area.GetStorage(Weapon)!.Storages[0].IsFull2;
    /// <summary>Whether somebody is hammering.</summary>
    public bool IsTurning { get; private set; }
    /// <summary>The last weapon that was finished, and when.</summary>
    public (ResourceType Weapon, double At) Finished { get; private set; } = (ResourceType.None, double.NegativeInfinity);

    /// <summary>The smith who carries it to its stand, if one had nothing else to do. Otherwise it hops there by itself.</summary>
    public Smith? Bearer => bearer.Target;

    /// <summary>Seconds of hammering until the queue is empty, if all smiths join in.</summary>
    public float TotalTime => Pace(ofAll: true) is > 0 and var pace ? (area.Queue.WeaponCount - Progress) / pace : 0;

    public Vector3 StationOf(int number) => Owner.Position + stations[number % stations.Length];

    public bool IsOnItsWay(ResourceType weapon) =>
        Finished.Weapon == weapon && (Bearer != null || Game.Clock.Now - Finished.At < Art.Stages.Smithy.ShowTime);

    /// <summary>Lets a smith who is free take the last weapon to its stand. False once it has gone by itself.</summary>
    public bool GiveWeaponTo(Smith smith)
    {
        if (IsReady || Bearer != null || Game.Clock.Now - Finished.At > Art.Stages.Smithy.AdmiringTime) return false;
        bearer = smith;
        return true;
    }

    public void PutWeaponOnStand()
    {
        bearer = null;
        Finished = (ResourceType.None, double.NegativeInfinity);
    }

    /// <summary>Takes all that a smith has brought.</summary>
    public void ProvideProductForMachine(Smith smith)
    {
        for (int i = 0; smith.Hands.Count > 0; i++)
        {
            area.Stock.Add(smith.Hands.Top.ProductType, 1);
            smith.Hands.GiveTop().FlyTo(this, i, Product.BetweenPieces * i);
        }
    }

    protected override void Wake()
    {
        Listen<ForgingQueueChanged>(_ => TakeNext());
        Listen<CodexChanged>(_ => Bubble.Repaint());
    }

    void TakeNext()
    {
        if (Weapon != area.Queue.Current) Progress = 0;
        Weapon = area.Queue.Current;
    }

    protected override void Update(float seconds)
    {
        float pace = IsReady ? Pace(ofAll: false) : 0;
        IsTurning = pace > 0;
        if (IsStandFull) Bubble.ShowBubble(WorkerState.StorageFull);
        else if (IsTurning) Bubble.ShowBubble(WorkerState.InProgress, Weapon);
        else Bubble.HideBubble();
        if (!IsTurning) return;
        Bubble.Progress = Progress = MathF.Min(1, Progress + pace * seconds);
        if (Progress == 1) Finish();
        else if ((untilBlow -= seconds) <= 0) Ring();
    }

    /// <summary>Weapons a second.</summary>
    float Pace(bool ofAll)
    {
        float load = 0;
        foreach (var smith in area.Workers)
            if (ofAll || smith.IsAtWork) load += smith.WorkerLoad;
        if (area.HasTutorial && load > 0) return 1f / MilitaryArea.DurationTimeTest;
        return load * area.DoubleSpeedValue / area.Stage!.Workload;
    }

    void Ring()
    {
        untilBlow = BetweenBlows;
        audio.PlaySFX("Work MilitaryHouse", 0.5f, Owner.Position);
    }

    void Finish()
    {
        var weapon = Weapon;
        foreach (var part in Formula) area.Stock.Make(part.ResourceType, -part.Count);
        area.GetStorageNotFull(weapon).ChangeCount(1, ForgeStock.Why);
        Progress = 0;
        bearer = null;
        Finished = (weapon, Game.Clock.Now);
        area.Queue.OnMachineFinish(weapon);
        effects.PlaySmokePuffFX(Owner.Position + Vector3.UnitY);
        audio.PlaySFX("WeaponForged", 0.7f, Owner.Position);
    }

    public Vector3 PlaceOf(int number) => Art.Stages.Smithy.PlaceOfIngredient(number);

    void IHolder.Receive(Product product) => product.Owner.ReturnToPool();
}
