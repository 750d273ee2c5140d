/*
 * Gives the shared base class what differs between the two vaults: the names of their saved
 * values, their packages, their figures for a level and their reports. Each is filled by a message
 * of its own, a completed order or a completed deal, which the listener set up in Wake passes to
 * AddOrder by its difficulty. The gold vault looks up its figures by level and world, the fiesta
 * vault by level alone.
 */
using Qel.Analytics;
using Qel.Data;
using Qel.Orders;
using Qel.Rewards;
using static Qel.Data.PreferenceKey;

namespace Qel.Shop;

/// <summary>The vault of the main worlds.</summary>
sealed class GoldVaultManager : Vault
{
    /// <summary>By level and world, from the time when no vault noted its own.</summary>
    static readonly int[][] oldCapacities =
    [
        [38000, 85000, 190000, 410000, 900000, 2000000],
        [95000, 210000, 480000, 1000000, 2200000, 5000000],
        [230000, 510000, 1100000, 2500000, 5400000, 12000000],
    ];

    [Inject] readonly GoldVaultConfig config = null!;
    [Inject] readonly LogManager log = null!;

    public override string Treasure => "Gold";
    public override string Sprite => "gold";
    /// <summary>
    /// Built at the first read and then kept, since an initializer could not reach userData. The
    /// names go in by position and share one type, so swapping two would still compile but mix up
    /// the saved values.
    /// </summary>
    public override VaultRecord Record => field ??= new(userData.Values, HAS_TRIGGERED_GOLD_VAULT, NEXT_RESET_GOLD_VAULT_TIME, "GOLD_VAULT_LAST",
        GOLD_VAULT_LEVEL, GOLD_VAULT_MAX_LEVEL, GOLD_VAULT_VALUE, GOLD_VAULT_WORLD_ID, "GOLD_VAULT_CAPACITY");

    protected override RewardSource Source { get; } = new("GoldVault") { Map = MapType.Normal };
    /// <summary>
    /// Keeps the order of the rows, which is also the index by which FiguresAt finds a level.
    /// Reordering the sheet changes both.
    /// </summary>
    protected override IAPPackageType[] Packages => Array.ConvertAll(config.Collection, row => row.IAPPackageType);
    protected override bool MeetsTriggerCondition => HasReached(config.MinWorld, config.MinLevel);

    /// <summary>
    /// Level comes first, then the world, held to 0 to 5 for the six columns: level 1 in world 2
    /// gives 480000, and world 7 counts as 5. Level itself must lie within 0 to 2.
    /// </summary>
    protected override int OldCapacity => oldCapacities[Level][Math.Clamp(Record.WorldId, 0, 5)];
    /// <summary>
    /// The world is the one noted in the record, so a player who moves on does not by that alone
    /// change the figures of a vault in use.
    /// </summary>
    protected override GoldVaultMapData FiguresAt(int level) => config.Collection[level].MapData.Nearest(Record.WorldId);
    protected override void ReportFull() => log.LogGoldVaultFull(Level, Capacity, MinutesLeft);
    /// <summary>
    /// Reads the live values, so it has to be called before they are cleared for the next round.
    /// </summary>
    protected override void ReportReset() => log.LogGoldVaultReset(Level, Record.MaxLevel, Value, Capacity);

    protected override void Wake()
    {
        base.Wake();
        Listen<OrderUpdatedMessage>(message =>
        {
            if (message.State == OrderState.Completed) AddOrder(message.Order.OrderDifficultyType);
        });
    }
}

/// <summary>A merchant has got all that he asked for, and leaves.</summary>
readonly record struct MsgCaravanDealCompleted(OrderDifficultyType DealType);

/// <summary>The vault on the beach of the fiesta. Deals fill it as orders fill the other one.</summary>
sealed class FiestaVaultManager : Vault
{
    [Inject] readonly FiestaVaultConfig config = null!;
    [Inject] readonly LogManager log = null!;

    public override string Treasure => "Crystal";
    public override string Sprite => "coin_event";
    public override string Work => "finish deals";
    public override VaultRecord Record => field ??= new(userData.Values, HAS_TRIGGERED_FIESTA_VAULT, NEXT_RESET_FIESTA_VAULT_TIME, "FIESTA_VAULT_LAST",
        FIESTA_VAULT_LEVEL, FIESTA_VAULT_MAX_LEVEL, FIESTA_VAULT_VALUE, FIESTA_VAULT_WORLD_ID, "FIESTA_VAULT_CAPACITY");
    public override bool IsSoldHere => userData.IsInFiestaEvent;
    protected override MapType Map => MapType.Event;
    protected override RewardSource Source { get; } = new("FiestaVault") { Map = MapType.Event };
    protected override IAPPackageType[] Packages => Array.ConvertAll(config.Collection, row => row.IAPPackageType);
    protected override bool MeetsTriggerCondition => userData.Level >= config.MinLevel;

    protected override GoldVaultMapData FiguresAt(int level)
    {
        var row = config.Collection[level];
        // The sheet of the fiesta knows no worlds, so its row is repacked under the one event map,
        // in the shape the base class works with.
        return new(GameDefine.FIESTA_EVENT_MAP_ID, row.Capacity, row.GoldSpentValue, row.ShortOrderValue, row.MediumOrderValue, row.LongOrderValue);
    }

    protected override void ReportFull() => log.LogFiestaVaultFull(Level, Capacity, MinutesLeft);
    protected override void ReportReset() => log.LogFiestaVaultReset(Level, Record.MaxLevel, Value, Capacity);

    protected override void Wake()
    {
        base.Wake();
        // The message itself is the news of completion, so there is no state to test as there is
        // with orders.
        Listen<MsgCaravanDealCompleted>(deal => AddOrder(deal.DealType));
    }
}
