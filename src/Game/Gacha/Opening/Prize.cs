using Engine.Geometry;
using Qel.Data;

namespace Qel.Gacha;

/// <summary>One thing out of a chest: its elixir, or the cards of one elder or god.</summary>
/// <param name="About">A line under its name.</param>
/// <param name="Create">Makes its card, at a size.</param>
/// <param name="Count">Shows on that card that so many have been counted.</param>
sealed record Prize(string Name, string About, int Amount, Func<float, CollectionCard> Create, Action<CollectionCard, int> Count)
{
    /// <summary>Whether it is worth a fanfare.</summary>
    public bool IsGreat { get; init; }
    /// <summary>The colour of the rays behind it. Null for their usual one.</summary>
    public Color? Light { get; init; }

    public static List<Prize> AllIn(OpenedChest chest, Func<StageType, string> nameOf, ElderRaritySpriteConfig rarities) =>
    [
        .. chest.Elixir.Amount > 0 ? [Of(chest.Elixir)] : (Prize[])[],
        .. chest.Cards.Select(cards => Of(cards, nameOf(cards.Elder.StageType))
            with { Light = rarities.Collection.GetValueOrDefault(cards.Elder.Rarity)?.FrameColor }),
        .. chest.Relics.Select(Of),
    ];

    static Prize Of(Reward elixir) => new("Elixir", "", (int)elixir.Amount, size =>
    {
        var card = new CollectionCard(size);
        card.Show(elixir.Icon, "Elixir", Theme.Card);
        return card;
    }, (card, counted) => card.ShowNote($"+{Utility.MoneyToString(counted)}", isLoud: true));

    static Prize Of(FoundCards found, string stage) => new(found.Elder.Name, $"{found.Elder.Rarity} elder of the {stage}", found.Amount,
        size => new ElderCardItem(found.Elder, size) { IsNew = found.IsNew }.ShowPreview(found.Level, found.Before),
        (card, counted) =>
        {
            ((ElderCardItem)card).ShowPreview(found.Level, found.Before + counted);
            card.Amount = counted > 0 ? $"x{counted}" : "";
        })
    { IsGreat = found.Elder.Rarity >= ElderRarity.Epic || found.IsNew };

    static Prize Of(FoundRelics found) => new(found.God.Name, found.God.ShortDescription, found.Amount,
        size => new PantheonItem(found.God, size) { IsNew = found.IsNew }.SetDataGacha(found.Level, found.Before, found.HasGems),
        (card, counted) =>
        {
            ((PantheonItem)card).SetDataGacha(found.Level, found.Before + counted, found.HasGems);
            card.Amount = counted > 0 ? $"x{counted}" : "";
        })
    { IsGreat = true };
}
