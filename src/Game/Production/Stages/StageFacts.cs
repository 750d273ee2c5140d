using Art.Building;
using Qel.Data;
using Qel.Workers;

namespace Qel.Production;

/// <summary>Something that a stage takes.</summary>
/// <param name="Maker">The stage where it comes from.</param>
/// <param name="Stock">How much of it there is.</param>
/// <param name="PerMinute">How much the orcs use up now.</param>
/// <param name="IsLacking">Work waits for it. Before the stage is open: there is none in store.</param>
readonly record struct StageInput(ResourceType Type, string Maker, int Stock, float PerMinute, bool IsLacking = false);

/// <summary>What a stage tells of itself at the moment.</summary>
sealed record StageFacts(string Name, ResourceType Product, bool IsOpen, int Level)
{
    /// <summary>What it costs to open it, or the next level. Null at the top level.</summary>
    public float? Price { get; init; }
    /// <summary>The <see cref="Price"/> before the gods have taken something off.</summary>
    public float FullPrice { get; init; }
    public string Coin { get; init; } = "coin";
    /// <summary>What will stand there, while it is for sale.</summary>
    public Workplace? Building { get; init; }
    public ElderFacts? Elder { get; init; }
    /// <summary>What must come before it can be opened.</summary>
    public string WaitsFor { get; init; } = "";
    /// <summary>The next level changes the look, and takes an elder.</summary>
    public bool IsEvolution { get; init; }
    /// <summary>Cards of its elder that the next level takes, and how many the player has.</summary>
    public (int Needed, int Owned) Cards { get; init; }

    /// <summary>The levels of the orcs at work. Where each has a place of his own, 0 is an empty one.</summary>
    public int[] Workers { get; init; } = [];
    public int Places { get; init; }
    public int PlacesNextLevel { get; init; }
    /// <summary>Gives the level that opens a place for an orc. Places are counted from 1.</summary>
    public Func<int, int> OpensAt { get; init; } = _ => 0;
    public HotelDesk Hotel { get; init; }
    /// <summary>What takes an orc who is dropped on an open place. Here, places are counted from 0.</summary>
    public Func<int, IDropTarget>? Doors { get; init; }
    /// <summary>Takes orcs out of their places. Wherever there are <see cref="Doors"/>.</summary>
    public WorkerDrag? Hand { get; init; }
    /// <summary>Says where its places are.</summary>
    public string Site { get; init; } = "on the map";

    public StageInput[] Inputs { get; init; } = [];
    /// <summary>What a round of work will take and give at the next level, if that is more.</summary>
    public MachineStat? NextBatch { get; init; }
    public int Stored { get; init; }
    public int Storage { get; init; }
    public int StorageNextLevel { get; init; }

    /// <summary>Products a minute: now, with the best orcs everywhere, and what the next level adds.</summary>
    public (float Now, float Most, float Gain) Rate { get; init; }
    public bool HasDoubleSpeed { get; init; }
    /// <summary>What its sign says while the map is moved, where that is not one product and its stock.</summary>
    public (string Name, string Text)? Glance { get; init; }

    public static StageFacts Of(Stage stage)
    {
        var area = stage.Owner.Find<ResourceArea>()!;
        var facts = new StageFacts(stage.DisplayName, area.ProductType, stage.HasUnlocked, stage.CurrentLevel)
        {
            Price = stage.UnlockPrice,
            FullPrice = stage.FullUnlockPrice,
            Coin = stage.Coin,
            WaitsFor = stage.WaitsFor,
        };
        if (!stage.HasUnlocked) return facts with { Building = stage.Building };
        return facts with
        {
            Price = stage.HasNextLevel ? stage.UpgradePrice : null,
            FullPrice = stage.HasNextLevel ? stage.FullUpgradePrice : 0,
            Elder = stage.Elder,
            IsEvolution = stage.RequireEvolution,
            Cards = stage.HasNextLevel ? (stage.RequireToken, stage.ElderCards) : default,
            Workers = [.. area.Workers.Where(worker => !worker.IsTemporary).Select(worker => worker.Level)],
            Places = stage.MaxWorker,
            PlacesNextLevel = stage.MaxWorkerNextLevel,
            OpensAt = stage.GetLevelUnlockWorker,
            Hotel = HotelDesk.For(area),
            Doors = place => new AreaDoor(area, place),
            Hand = area.Scene.Scope.Get<WorkerDrag>(),
            NextBatch = (stage as ProductionStage)?.NextBatch,
            Stored = area.GetStorage()?.TotalProductCount ?? 0,
            Storage = stage.StorageValue,
            StorageNextLevel = stage.StorageValueNextLevel,
            Rate = (area.MadePerMinute, area.CalculateMaxProductCount(isNextLevel: false), area.GainOfNextLevel),
            HasDoubleSpeed = area.HasDoubleSpeedBuff,
        };
    }
}
