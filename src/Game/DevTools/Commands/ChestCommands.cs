/*
 * Gives out elder cards and chests, resets the card pool, and prints what a pool or a chest holds.
 * Most commands are a single call on the player's data or a chest service; the longer reports are
 * built by DescribePool and Draw. Commands that return a string hand back text, while the others
 * only change state.
 */
using Qel.Analytics;
using Qel.Data;
using Qel.Gacha;
using Qel.Locks;

namespace Qel.DevTools;

/// <summary>Chests, their pool, and the elders.</summary>
static class ChestCommands
{
    public static readonly Command[] All =
    [
        new("cards", "So many cards for every elder", (UserData player, ElderConfig elders, int count) =>
        {
            // The count goes to each elder, not shared among them: 10 cards with 5 elders make 50.
            foreach (var elder in elders.Collection) player.GiveElderCards(elder.Id, count.Within(1, 100_000), TokenChangeSource.Unknown);
        }),
        new("elders", "Let elders be used before their time", (TutorialManager tutorials, UserData player) =>
        {
            // The flag must be set before the event is raised, as the slots are rebuilt in answer
            // to it and would otherwise still be built without it.
            tutorials.IsElderUnlockedTemporarily = true;
            player.OnUpdateElderCardData.OnNext(default); // on which their slots are built anew
        }),
        new("gachaxp", "Add Gacha XP", (UserData player, int amount) => player.Chests.AddGachaXP(amount)),
        new("refill", "Refill Advance Set", (UserData player) =>
        {
            player.FreeChests.CurrentAdvanceSetCount = player.Chests.GachaConfig.MaxStackChest;
            player.FreeChests.NextRefillAllAdvanceSetTime = 0;
        }),
        new("openmonkchest", "Open Monk Chest", (ChestRewards chests) => chests.Open(GachaSet.Monk, new("Cheat", GachaSource.Undefined))),
        new("draw", "Open a chest without its show, and list what it held", Draw),
        new("pool", "Show the pool of cards", DescribePool),
        new("clearpool", "Clear the pool data", (UserData player) => player.CardPools.ClearGachaPoolData(MapType.Normal)),
        new("initpool", "Initialise the pool", (UserData player) => player.CardPools.InitializeGachaPool()),
        new("resetbonuscard", "Clear Bonus Card Data", (UserData player) => player.CardPools.ClearBonusCardData()),
        new("stageGachaLevel", "The chest level that so many cards of the well's elder cover", (ElderConfig elders, int cards) =>
            $"Gacha Level: {elders.GetElderConfigDataFromStage(StageType.Order)!.GetStageGachaLevelFromTotalCard(cards)}"),
    ];

    static string DescribePool(UserData player, ElderConfig elders)
    {
        // An elder's id stands in the pool once for each card, so ids 3, 3 and 5 give two entries,
        // with counts 2 and 1. Each id must be known to the elder config.
        var counts = player.CardPools.GachaPool.ItemPool.CountBy(id => id).Select(cards => $"{elders.GetElderConfigDataFromId(cards.Key)!.Name}:{cards.Value};");
        return string.Join('\n', [$"Current Pool Level: {player.CardPools.GachaPool.CurrentLevel}", .. counts]);
    }

    static string Draw(GachaUtilities gacha, GachaSet set)
    {
        // The chest is opened once, and all the figures below describe that same draw; opening it
        // again for a figure would mix two results.
        var chest = gacha.OpenGacha(set, GachaSource.Undefined);
        return $"""
            {string.Concat(chest.Cards.Select(cards => $"{cards.Elder.Name}:{cards.Amount}; "))}
            Common Cards: {Count(ElderRarity.Common)}
            Rare Cards: {Count(ElderRarity.Rare)}
            Total Cards: {chest.TotalCard}
            Total Elixir: {chest.Elixir.Amount}
            """;

        // Adds up amounts rather than entries: two common elders with 4 and 6 cards give 10, and a
        // rarity that was not drawn gives 0.
        int Count(ElderRarity rarity) => chest.Cards.Where(cards => cards.Elder.Rarity == rarity).Sum(cards => cards.Amount);
    }
}
