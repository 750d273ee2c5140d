/*
 * Opens a chest in one synchronous pass and returns a record of it for later display. OpenGacha
 * draws the contents and OpenFixed takes them from given stages; both then go through Empty, which
 * pays the elixir and hands each card and relic to a Give overload. Everything changes the shared
 * UserData and KnownGods directly, so the state to be shown must be read before each gift. The
 * backup is triggered only after all has been given.
 */
using Qel.Analytics;
using Qel.Data;
using Qel.Online;

namespace Qel.Gacha;

/// <summary>Opens chests: counts one, draws what it holds and gives that to the player, all at once. It shows nothing.</summary>
sealed class GachaUtilities(Game game)
{
    [Inject] readonly UserData userData = null!;
    [Inject] readonly ElderConfig elders = null!;
    [Inject] readonly PantheonConfig pantheon = null!;
    [Inject] readonly KnownGods gods = null!;
    [Inject] readonly GachaFTUEConfig firstChests = null!;
    [Inject] readonly LogManager log = null!;
    [Inject] readonly SaveLoadManager backups = null!;

    /// <summary>
    /// Built at first use, because the injected fields that it takes are still null during
    /// construction.
    /// </summary>
    public CardDraw Draw => field ??= new(userData, elders, firstChests, game.Random);

    /// <summary>Opens a chest of the map whose rewards count at present.</summary>
    public OpenedChest OpenGacha(GachaSet gachaSet, GachaSource gachaSource)
    {
        // Read before Empty, whose cards add points and may raise the level.
        var levelBefore = ChestLevel.Of(userData);
        // Counted before anything is given, so that LastOf in Give names this chest. In an event
        // the count stays as it was.
        if (!userData.IsInMapEvent) userData.Chests.AddOpenedChest(gachaSet);
        var cards = Draw.GetCardReward(gachaSet);
        var relics = Draw.GetPantheonCardReward(gachaSet);

        // The level is passed before the cards add their points, so a chest that lifts the level
        // from 3 to 4 still pays the elixir of level 3.
        var chest = Empty(gachaSet, userData.Chests.GachaLevel, cards, relics, givesXp: true);

        int played = log.TotalRealPlayingTime;
        log.LogOpenChest(
            userData.CurrentWorld + 1, userData.HighestUnlockedWorld + 1, gachaSet, gachaSource, log.Session,
            (int)userData.AmountOf(CurrencyType.CaravanPoint), userData.Level, played, played);
        backups.TriggerBackupData(LocationSave.OpenChest);
        return chest with { Frame = game.Frame, LevelBefore = levelBefore, LevelAfter = ChestLevel.Of(userData) };
    }

    [Unused] public OpenedChest OpenFirstNormalSet() => OpenFixed(GachaSet.Normal, userData.Chests.GachaLevel, StageType.Order, StageType.Wheat);
    [Unused] public OpenedChest OpenFirstAdvancedSet() => OpenFixed(GachaSet.Advance, userData.Level, StageType.Flour, StageType.Apple);

    /// <summary>Opens a chest with one card for the elder of each stage. Nothing is drawn, and the chests' level gains nothing.</summary>
    OpenedChest OpenFixed(GachaSet set, int elixirLevel, params StageType[] stages)
    {
        userData.Chests.AddOpenedChest(set);
        List<ElderCard> cards = [.. stages.Select(stage => new ElderCard(elders.GetIdFromStageType(stage), 1))];
        // These cards did not come from a draw, so their copies are taken out of the pool here.
        // Elixir is no elder's card and is passed over.
        foreach (var card in cards.Where(card => card.Id != ElderCard.ElixirId)) userData.CardPools.RemoveItemFromGachaPool(card.Id, card.Amount);
        var chest = Empty(set, elixirLevel, cards, relics: [], givesXp: false);
        backups.TriggerBackupData(LocationSave.OpenChest);
        return chest with { Frame = game.Frame, LevelBefore = ChestLevel.Of(userData), LevelAfter = ChestLevel.Of(userData) };
    }

    /// <summary>Gives the player all that a chest holds.</summary>
    OpenedChest Empty(GachaSet set, int elixirLevel, List<ElderCard> cards, List<string> relics, bool givesXp)
    {
        var row = userData.Chests.GachaConfig.GetGachaLevelData(set, elixirLevel);
        // FilterExcessElixir must run before the cards are given, since it also takes the elixir
        // entry out of the list. A roll of 12.4 counts as 12, and the worth of the cards is added
        // unrounded.
        float elixir = MathF.Round(game.Random.Number(row.ElixirMin, row.ElixirMax)) + FilterExcessElixir(cards);
        userData.Elixir += elixir;
        return new(
            userData.Chests.GachaConfig.GetGachaSetConfig(set)!,
            new(userData.RewardIconDictionary[QuestRewardType.Elixir], elixir),
            cards.ConvertAll(card => Give(card, set, givesXp)),
            relics.ConvertAll(god => Give(god, set)));
    }

    /// <summary>Takes the cards of elixir out, and says what they are worth, with the others that nobody needs.</summary>
    float FilterExcessElixir(List<ElderCard> cards)
    {
        var found = cards.Find(card => card.Id == ElderCard.ElixirId);
        cards.Remove(found);
        // The refunded cards stay in the list, so the player gets them as well as their worth.
        // Three elixir cards at a reward of 5 add 15.
        return found.Amount * elders.ElixirReward + cards.Sum(card => userData.CardPools.RefundFor(elders.GetElder(card.Id), card.Amount));
    }

    FoundCards Give(ElderCard card, GachaSet set, bool givesXp)
    {
        var elder = elders.GetElderConfigDataFromId(card.Id)!;
        // Count and level are noted before the cards are added; afterwards a new elder would no
        // longer count as new.
        var found = new FoundCards(elder, card.Amount, userData.GetElderCardCount(card.Id), userData.GetElderLevel(card.Id));
        userData.AddElderCard(card.Id, card.Amount, TokenChangeSource.Gacha, userData.Chests.LastOf(set));
        if (givesXp) userData.Chests.AddGachaXP(card.Amount);
        return found;
    }

    FoundRelics Give(string god, GachaSet set)
    {
        var (row, level) = (pantheon.GetConfig(god), gods.LevelOf(god));
        bool hasGems = userData.Gem >= row.StatAt(level).GemNeed;
        // Arguments run from left to right, so the count is read before NoteCardSeen, whose answer
        // becomes IsNew. The relic itself is added only afterwards.
        var found = new FoundRelics(row, Amount: 1, gods.GetCardPantheonItemNumber(god), level, gods.NoteCardSeen(god), hasGems);
        gods.AddItemPantheonRelic(god, found.Amount, userData.Chests.LastOf(set));
        return found;
    }
}
