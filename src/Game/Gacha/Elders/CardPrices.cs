using Qel.Data;

namespace Qel.Gacha;

/// <summary>
/// How many cards the levels of each elder took when the player was last here. If an update makes them dearer, he gets as many cards as leave him
/// as near to them as he was: who could raise an elder or evolve a place still can.
/// </summary>
sealed class CardPrices(UserData player) : PlayerPart(player)
{
    readonly PreferenceProperty<Dictionary<int, int[]>> known = player.Values.Json<Dictionary<int, int[]>>("ELDER_CARD_PRICES");
    [Inject] readonly ElderConfig elders = null!;

    /// <summary>Notes what the elders of the main worlds took at first.</summary>
    public void NoteFirst() =>
        known.Value = elders.Collection.Where(elder => elder.TargetMapType == MapType.Normal).ToDictionary(elder => elder.Id, _ => (int[])[2, 4, 80, 90, 200]);

    public override void BringUpToDate()
    {
        bool isNews = false;
        foreach (var elder in elders.Collection)
        {
            int[] prices = Array.ConvertAll(elder.Stats, row => row.CardRequired);
            int[] before = known.Value.GetValueOrDefault(elder.Id) ?? [];
            if (before.SequenceEqual(prices)) continue;
            int cards = Player.GetElderCardCount(elder.Id);
            int missing = Convert(cards, Player.GetElderLevel(elder.Id), before, prices) - cards;
            if (missing > 0) Player.GiveElderCards(elder.Id, missing, TokenChangeSource.Unknown);
            known.Value[elder.Id] = prices;
            isNews = true;
        }
        if (isNews) known.Save();
    }

    /// <summary>The cards that are worth as much at other prices.</summary>
    static int Convert(int cards, int level, int[] before, int[] prices)
    {
        int worth = 0;
        for (; level < Math.Min(before.Length, prices.Length); level++)
        {
            if (cards < before[level]) return worth + (int)MathF.Ceiling((float)cards * prices[level] / before[level]);
            cards -= before[level];
            worth += prices[level];
        }
        return worth + cards;
    }
}
