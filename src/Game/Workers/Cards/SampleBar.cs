using Qel.Data;

namespace Qel.Workers;

/// <summary>A bar for the gallery: orcs cost next to nothing, and nobody knows of them.</summary>
/// <param name="cards">Their levels from left to right, 0 for an empty place.</param>
sealed class SampleBar(int[] cards, double elixir, int playerLevel) : BaseActionBar
{
    int bought;

    public override bool BelongsToWorld => true;
    public override int LevelOf(int slotId) => cards[slotId];
    public override void AddWorkerItem(int slotId, int level) => cards[slotId] = level;
    public override void RemoveWorkerItem(int slotId) => cards[slotId] = 0;
    public override bool CanMerge(int level) => level < playerLevel;
    protected override void OnMerged(int level) { }

    public override int SpawnLevel => 1 + bought / 5;
    public override float SpawnProgress => bought % 5 / 5f;
    public override int OrcsToNextLevel => 5 - bought % 5;
    public override string Currency => "elixir";
    public override double Balance => elixir;
    public override float GetSpawnPrice() => 12;

    protected override void Buy(ActionSlot slot, float price)
    {
        elixir -= price;
        AddWorkerItem(slot.SlotId, SpawnLevel);
        slot.Item.Reveal(0, 1.25f);
        bought++;
    }

    public static IEnumerable<Exhibit> Exhibits()
    {
        yield return State("normal", elixir: 500, 1, 3, 3, 0, 12, 0);
        yield return State("empty and poor", elixir: 0, 0, 0, 0, 0, 0, 0);
        yield return State("full", elixir: 500, 1, 1, 2, 2, 8, 20);

        static Exhibit State(string state, double elixir, params int[] cards) => new("Orc cards", state, stand => AddTo(stand, elixir, cards));
    }

    public static void AddTo(Stand stand, double elixir, params int[] cards)
    {
        AddHandTo(stand);
        stand.Bind(new ActionBars());
        stand.Add(new SampleBar(cards, elixir, playerLevel: 10));
    }

    public static void AddHandTo(Stand stand)
    {
        object[] services = [new WorkerManager(), new WorkerLevelConfig(), new MergeShow(), new WorldUIManager(stand.Layers.Effects, stand.Camera)];
        foreach (object service in services) stand.Bind(service);
        stand.Bind(stand.Add(new Merging()));
        stand.Bind(stand.Add(new WorkerDrag()));
    }
}
