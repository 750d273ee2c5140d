/*
 * Draws the card of one god in the colour of his kind. SetData takes level, cards and gems from
 * the PantheonManager, has SetDataGacha draw them, and then adds the paleness and notes of a god
 * not yet won. A chest calls SetDataGacha directly, with the numbers it wants to show while it
 * counts.
 */
using Engine.Geometry;
using Qel.Data;

namespace Qel.Gacha;

/// <summary>A small god's card, in the pantheon, on his own screen or out of a chest.</summary>
sealed class PantheonItem(PantheonConfigData god, float size = 1) : CollectionCard(size)
{
    /// <summary>
    /// The keys are enum names that must equal the Id of a god; SetDataGacha throws for an Id that
    /// is not listed here.
    /// </summary>
    static readonly Dictionary<string, Color> ColorData = new()
    {
        [nameof(PantheonType.MultiplyOrderRewardValue)] = new(109, 146, 80),
        [nameof(PantheonType.MultiplyOrderRewardChance)] = new(224, 181, 95),
        [nameof(PantheonType.AddFlashSupplyValue)] = new(66, 169, 156),
        [nameof(PantheonType.AddCapacityWorker)] = new(220, 153, 91),
        [nameof(PantheonType.SpawnHigherWorkerChance)] = new(143, 113, 172),
        [nameof(PantheonType.UnlockUpgradePriceReduce)] = new(102, 151, 160),
    };

    public static string IdOf(PantheonConfigData god) => $"God{god.Id}";
    public PantheonConfigData God => god;

    public PantheonItem SetData(PantheonManager pantheon)
    {
        var state = pantheon.GetStateOf(god);
        SetDataGacha(pantheon.LevelOf(god), pantheon.CardsOf(god), pantheon.HasGemsFor(god));
        bool isMissing = state == PantheonState.Unlockable && pantheon.CardsOf(god) == 0;
        IsPale = isMissing || state == PantheonState.Locked;
        if (isMissing) ShowNote("Not found yet");
        if (state == PantheonState.Locked) ShowNote($"Unlock Map {god.MapUnlock}");
        return this;
    }

    public PantheonItem SetDataGacha(int level, int cards, bool hasGems)
    {
        var color = ColorData[god.Id];
        Show(god.Sprite, god.ShortName, new(24, color.Towards(0xFFFFFF, 0.5f), color) { Border = color.Shade(0.4f), Lip = color.Shade(0.75f), Shadow = 6 });
        Level = level;
        // StatAt is asked only below the highest level. With a MaxLevel of 10, level 9 shows its
        // need and level 10 passes null.
        ShowCards(cards, level < god.MaxLevel ? god.StatAt(level).CardNeed : null, canPay: hasGems);
        return this;
    }
}
