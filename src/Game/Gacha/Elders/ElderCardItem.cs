using Qel.Data;

namespace Qel.Gacha;

enum ElderCardItemState { Hidden, Locked, CanUnlock, HasUnlocked }

/// <summary>An elder's card, in the collection, on his own screen or out of a chest.</summary>
sealed class ElderCardItem(ElderConfigData elder, float size = 1) : CollectionCard(size)
{
    static readonly BoxStyle unknown = new(24, 0xCFC4D8, 0xA496B2) { Border = 0x4A3A58, Lip = 0x7E6E8E };

    public static string IdOf(StageType stage) => $"Elder{stage}";
    public ElderCardItemState State { get; private set; }

    /// <summary>Shows the elder as things stand with the player.</summary>
    public ElderCardItem UpdateUI(UserData player)
    {
        int level = player.GetElderLevel(elder.Id), cards = player.GetElderCardCount(elder.Id);
        State = level > 0 ? ElderCardItemState.HasUnlocked
            : cards > 0 ? ElderCardItemState.CanUnlock
            : player.CardPools.LevelsOf(elder.StageType) > 0 ? ElderCardItemState.Locked
            : ElderCardItemState.Hidden;
        if (State == ElderCardItemState.Hidden)
        {
            Show(elder.LockedIcon, "Not met yet", unknown);
            ShowNote("");
        }
        else ShowPreview(level, cards);
        IsPale = State == ElderCardItemState.Locked;
        return this;
    }

    public ElderCardItem ShowPreview(int level, int cards)
    {
        Show(elder.Icon, elder.Name, RewardCell.BoxOf(elder.Rarity), EmblemOf(elder.StageType));
        Level = elder.CanRise ? level : 0;
        if (!elder.CanRise) ShowNote($"<sprite name=card> {cards}");
        else ShowCards(cards, level < elder.MaxLevel ? elder.GetRequiredCardToUpgrade(level + 1) : null);
        return this;
    }

    /// <summary>The picture of what a stage makes or does.</summary>
    public static string EmblemOf(StageType stage) => stage switch
    {
        StageType.Order or StageType.Caravan => "people",
        StageType.TradingDock => "ship_wheel",
        StageType.MilitaryHouse => "hammer",
        StageType.ArmyBase => "sword",
        StageType.TinOreMining => "TinOre",
        StageType.Kiln => "DriedCant",
        StageType.Carbonization => "Charcoal",
        StageType.Resaw => "Plank",
        StageType.TinOreSmelting => "TinNugget",
        StageType.TinNuggetSmelting => "TinBar",
        StageType.CopperNuggetSmelting => "CopperBar",
        StageType.Flower => "FlowerCaravan",
        _ => Icons.Find($"{stage}") != null ? $"{stage}" : "pick",
    };
}
