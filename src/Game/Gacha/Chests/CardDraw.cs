using Engine.Tools;
using Qel.Data;

namespace Qel.Gacha;

/// <summary>Takes the cards of one chest out of the pools of the map whose chests count.</summary>
sealed class CardDraw(UserData player, ElderConfig elders, GachaFTUEConfig firstChests, RandomSource random)
{
    const double BONUS_MORE_PANTHEON_CARD = 0.001;

    /// <summary>What everybody finds in the chest with this number. Only the first ones of the main game are the same for all.</summary>
    public List<ElderCard> ScriptOf(GachaSet set, int number)
    {
        bool isScripted = player.IsMaingameReward && !player.IsInMapEvent && !player.Chests.SkipGachaFTUE && firstChests.HasFTUEData(set, number);
        return isScripted ? ConvertConfigToCard(firstChests.GetRewardString(set, number)) : [];
    }

    /// <summary>Draws the cards of a chest, with one entry for each elder, by their ids. The chest must have been counted.</summary>
    public List<ElderCard> GetCardReward(GachaSet set)
    {
        var row = player.Chests.GachaConfig.GetGachaLevelData(set, player.Chests.GachaLevel);
        var script = ScriptOf(set, player.Chests.GetOpenedChestCount(set));
        List<int> drawn = [];
        foreach (var (id, amount) in script)
        {
            drawn.AddRange(Enumerable.Repeat(id, amount));
            if (id != ElderCard.ElixirId) player.CardPools.RemoveItemFromGachaPool(id, amount);
        }
        foreach (var (rarity, count) in Guarantees(row)) Guarantee(rarity, count);
        while (drawn.Count < row.CardQuantity) drawn.Add(player.CardPools.GetRandomGachaItem(random) is >= 0 and var id ? id : CardForLater(drawn));
        return [.. drawn.Order().CountBy(id => id).Select(pile => new ElderCard(pile.Key, pile.Value))];

        void Guarantee(ElderRarity rarity, int count)
        {
            count -= script.Count(card => elders.GetElderConfigDataFromId(card.Id)?.Rarity == rarity);
            for (int i = 0; i < count; i++) drawn.Add(player.CardPools.GetGachaItem(rarity));
        }
    }

    /// <summary>How many cards the next chest of a set will hold, and how much elixir at least. Elixir takes the place of cards that nobody needs.</summary>
    public (int Cards, float Elixir) Foresee(GachaSet set)
    {
        var row = player.Chests.GachaConfig.GetGachaLevelData(set, player.Chests.GachaLevel);
        int scripted = ScriptOf(set, player.Chests.GetOpenedChestCount(set) + 1).Sum(card => card.Amount);
        int cards = Math.Max(Math.Min(row.CardQuantity, player.CardPools.CardsToCome), scripted);
        return (cards, player.Chests.ElixirFactor * (row.ElixirMin + elders.ElixirReward * Math.Max(0, row.CardQuantity - cards)));
    }

    /// <summary>Only what the pool has is promised, and epic and legendary cards only to a player who knows such an elder.</summary>
    public IEnumerable<(ElderRarity Rarity, int Count)> Guarantees(GachaLevelConfigData row) =>
        from promise in new (ElderRarity Rarity, int Count)[]
        {
            (ElderRarity.Rare, row.GuaranteedRareCards),
            (ElderRarity.Epic, row.GuaranteedEpicCards),
            (ElderRarity.Legendary, row.GuaranteedLegendaryCards),
        }
        where promise.Rarity == ElderRarity.Rare || HasAvailableCards(promise.Rarity)
        let count = Math.Min(promise.Count, player.CardPools.CountOf(promise.Rarity))
        where count > 0
        select (promise.Rarity, count);

    public bool HoldsRelics(GachaSet set) => set is GachaSet.Expert or GachaSet.Monk && player.IsMaingameReward;

    /// <summary>The ids of the gods, one for each card.</summary>
    public List<string> GetPantheonCardReward(GachaSet set)
    {
        if (!HoldsRelics(set)) return [];
        var bag = player.Part<GodCards>();
        List<string?> gods = [bag.GetRandomPantheonGachaItem(random)];
        while (set == GachaSet.Expert && random.Happens(BONUS_MORE_PANTHEON_CARD)) gods.Add(bag.GetRandomPantheonGachaItem(random));
        return [.. gods.OfType<string>().Order()];
    }

    bool HasAvailableCards(ElderRarity rarity) =>
        player.CardPools.GachaPool.AvailableStages.Exists(stage => elders.GetElderConfigDataFromStage(stage)?.Rarity == rarity);

    /// <summary>An empty pool gives cards that known elders will need in a later world. When all have theirs, it gives elixir.</summary>
    int CardForLater(List<int> drawn)
    {
        var wanting = Array.FindAll(elders.Collection, elder => player.CardPools.NeededLaterBy(elder) > drawn.Count(id => id == elder.Id));
        return wanting.Length > 0 ? random.Pick(wanting).Id : ElderCard.ElixirId;
    }

    /// <param name="text">As "Wheat:2|Flour:1". A stage without an elder stands for cards of elixir.</param>
    List<ElderCard> ConvertConfigToCard(string text) =>
    [
        .. from card in text.Split('|')
           let parts = card.Split(':')
           select new ElderCard(elders.GetIdFromStageType(Enum.Parse<StageType>(parts[0])), int.Parse(parts[1])),
    ];
}
