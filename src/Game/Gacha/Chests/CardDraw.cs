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
        foreach (var (rarity, count) in Guarantees(row))
            for (int i = script.Count(card => elders.GetElderConfigDataFromId(card.Id)?.Rarity == rarity); i < count; i++)
                drawn.Add(player.CardPools.GetGachaItem(rarity) ?? GetRandomAvailableCard());
        while (drawn.Count < row.CardQuantity) drawn.Add(player.CardPools.GetRandomGachaItem(random) ?? GetRandomAvailableCard());
        return [.. drawn.Order().CountBy(id => id).Select(pile => new ElderCard(pile.Key, pile.Value))];
    }

    /// <summary>How many cards the next chest of a set will hold.</summary>
    public int CountNext(GachaSet set) => Math.Max(
        player.Chests.GachaConfig.GetGachaLevelData(set, player.Chests.GachaLevel).CardQuantity,
        ScriptOf(set, player.Chests.GetOpenedChestCount(set) + 1).Sum(card => card.Amount));

    /// <summary>What a preview can promise: only what the pool has.</summary>
    public IEnumerable<(ElderRarity Rarity, int Count)> Promises(GachaLevelConfigData row) =>
        from guarantee in Guarantees(row)
        let count = Math.Min(guarantee.Count, player.CardPools.CountOf(guarantee.Rarity))
        where count > 0
        select (guarantee.Rarity, count);

    /// <summary>Epic and legendary cards are for a player who knows such an elder.</summary>
    IEnumerable<(ElderRarity Rarity, int Count)> Guarantees(GachaLevelConfigData row)
    {
        yield return (ElderRarity.Rare, row.GuaranteedRareCards);
        if (HasAvailableCards(ElderRarity.Epic)) yield return (ElderRarity.Epic, row.GuaranteedEpicCards);
        if (HasAvailableCards(ElderRarity.Legendary)) yield return (ElderRarity.Legendary, row.GuaranteedLegendaryCards);
    }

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

    /// <summary>Draws the card of any elder whose stage was ever open, whether he needs it or not. That is for a pool that has run out.</summary>
    int GetRandomAvailableCard()
    {
        var known = Array.FindAll(elders.Collection, elder => elder.TargetMapType == player.TargetMapType && player.CardPools.LevelsOf(elder.StageType) > 0);
        return known.Length > 0 ? random.Pick(known).Id : 0;
    }

    /// <param name="text">As "Wheat:2|Flour:1". A stage without an elder stands for cards of elixir.</param>
    List<ElderCard> ConvertConfigToCard(string text) =>
    [
        .. from card in text.Split('|')
           let parts = card.Split(':')
           select new ElderCard(elders.GetIdFromStageType(Enum.Parse<StageType>(parts[0])), int.Parse(parts[1])),
    ];
}
