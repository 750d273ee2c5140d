using Qel.Data;
using Qel.Rewards;

namespace Qel.Shop;

/// <summary>Fills while the player spends gold and serves customers. Bought full, it pays out and grows; after a day it begins again, small.</summary>
abstract class Vault : TimedOffer
{
    /// <summary>Nothing is given back for less. Clocks are set right by some seconds all the time.</summary>
    static readonly TimeSpan leastRest = TimeSpan.FromMinutes(1);
    /// <summary>Whether its time is up, but it stays full until its popup has been closed.</summary>
    bool hasLastChance;

    /// <summary>What the vault holds: "Gold" or "Crystal".</summary>
    public abstract string Treasure { get; }
    public abstract string Sprite { get; }
    /// <summary>What fills it, besides spending.</summary>
    public virtual string Work => "serve customers";
    public abstract override VaultRecord Record { get; }
    protected abstract RewardSource Source { get; }
    /// <summary>The product of each level.</summary>
    protected abstract IAPPackageType[] Packages { get; }

    protected override string[] Products => field ??= Array.ConvertAll(Packages, package => catalogue.GetSKU(package)!);
    protected override TimeSpan Window => TimeSpan.FromDays(1);
    protected override bool IsDueForReset => HasExpired && !hasLastChance && (HasGreeted || !IsFull);

    /// <summary>The vault's level, counted from 0.</summary>
    public int Level => Math.Clamp(Record.Level, 0, Products.Length - 1);
    public string Sku => Products[Level];
    public VaultIcons Icons => new(Packages[Level]);
    public GoldVaultMapData Figures => FiguresAt(Level);
    public int Capacity => Figures.Capacity;
    public float Value => MathF.Min(Record.Value, Capacity);
    public bool IsFull => Value >= Capacity;
    public bool HasExpired => Now > Record.End;
    bool HasEndedTooSoon => Record.Last.Value.End is var end && end - userData.Clocks.For(userData.HomeTime, end, Window) > leastRest;
    public override bool IsAvailable => IsTriggered;
    public override bool WantsToGreet => IsTriggered && IsFull;
    protected int MinutesLeft => (int)(Record.End - Now).TotalMinutes;

    protected abstract GoldVaultMapData FiguresAt(int level);
    /// <summary>That of a vault which has not noted it.</summary>
    protected virtual int OldCapacity => Capacity;
    protected abstract void ReportFull();
    protected abstract void ReportReset();

    public void AddOrder(OrderDifficultyType difficulty) => Add(difficulty switch
    {
        OrderDifficultyType.Short => Figures.ShortOrderValue,
        OrderDifficultyType.Medium => Figures.MediumOrderValue,
        OrderDifficultyType.Long => Figures.LongOrderValue,
        _ => 0,
    });

    public void Add(float value)
    {
        if (!IsSoldHere || !IsTriggered || IsFull || HasExpired) return;
        Record.Value = Math.Clamp(Value + value, 0, Capacity);
        if (IsFull) ReportFull();
        Changed.OnNext(default);
    }

    public override bool TakeGreeting()
    {
        bool greets = base.TakeGreeting();
        if (greets) hasLastChance = HasExpired;
        return greets;
    }

    public void EndLastChance() => hasLastChance = false;

    protected override void Begin() => Empty(level: 0);

    protected override void Reset()
    {
        ReportReset();
        Record.Last.Value = new() { End = Record.End, Level = Level, Value = Value };
        Begin();
    }

    public override void Tick()
    {
        if (IsTriggered && HasEndedTooSoon) GiveBack(Record.Last.Value);
        base.Tick();
    }

    /// <summary>
    /// Adds what it held to what has come in since, as only a clock that was ahead had emptied it. Its new day goes on: if the clock is behind now
    /// instead, the old one is over again as soon as it is right.
    /// </summary>
    void GiveBack(EndedVault last)
    {
        Record.Last.Value = new();
        Record.Level = Math.Max(Level, last.Level);
        Record.Capacity = Capacity;
        Record.Value = MathF.Min(Value + last.Value, Capacity);
        Changed.OnNext(default);
    }

    /// <summary>
    /// Pays out a full vault, as it is only sold full. A payment that comes through days later, after it has begun anew, still gets all of it.
    /// </summary>
    protected override Goods Deliver(string sku)
    {
        int level = Array.IndexOf(Products, sku);
        var gold = new RewardData(QuestRewardType.Gold, FiguresAt(level).Capacity);
        Empty(Math.Min(level + 1, Products.Length - 1));
        return new(Source, gold);
    }

    void Empty(int level)
    {
        Record.Level = level;
        Record.Value = 0;
        Record.WorldId = userData.HighestUnlockedWorld;
        Record.Capacity = Capacity;
        RunFromNow();
    }

    /// <summary>Keeps it as full as it was when an update has changed how much it holds.</summary>
    void Refit()
    {
        int before = Record.Capacity > 0 ? Record.Capacity : OldCapacity;
        if (before != Capacity) Record.Value = Record.Value / before * Capacity;
        Record.Capacity = Capacity;
    }

    protected override void Wake()
    {
        base.Wake();
        userData.OnGoldSpent.Subscribe(OnGoldSpent).UntilDestroyed(this);
        userData.OnLoadWorld.Subscribe(_ => OnLoadWorld()).UntilDestroyed(this);
    }

    void OnLoadWorld()
    {
        EndLastChance();
        if (IsTriggered) Refit();
    }

    void OnGoldSpent(float delta)
    {
        if (delta > 0 && userData.TargetMapType == Source.Map) Add(Figures.GoldSpentValue * delta);
    }
}
