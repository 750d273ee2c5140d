using Importer.Reading;
using Qel.Events;
using Qel.Gacha;

namespace Importer.Rules;

/// <summary>Reward tracks, leaderboards and chests, which the game, its events and the mine all have.</summary>
sealed class RewardRules(SheetTables tables) : RuleSet(tables)
{
    static readonly QuestRewardType[] onTracks =
    [
        QuestRewardType.Gold, QuestRewardType.Gem, QuestRewardType.Elixir, QuestRewardType.AdTicket, QuestRewardType.Token, QuestRewardType.Avatar,
        QuestRewardType.GachaNormal, QuestRewardType.GachaAdvance, QuestRewardType.GachaPremium, QuestRewardType.GachaExpert,
    ];

    /// <summary>Whether a track can pay this. Cards need an elder, nothing else has one.</summary>
    public static bool IsOnTracks(QuestRewardType type) => onTracks.Contains(type);

    public void CheckTrack(EventRewardData[] track)
    {
        ExpectRising(track, row => row.PointRequired);
        foreach (var (row, at) in Each(track))
        {
            at.Expect(row.RewardType, IsOnTracks(row.RewardType), $"what tracks pay: {string.Join(", ", onTracks)}");
            at.Expect(row.RewardTypeVip, IsOnTracks(row.RewardTypeVip), $"what tracks pay: {string.Join(", ", onTracks)}");
            at.Expect(row.RewardValue, row.RewardValue > 0, "more than 0");
            at.Expect(row.RewardValueVip, row.RewardValueVip > 0, "more than 0");
            at.Expect(row.RewardTokenType, row.RewardTokenType == OwnerOf(row.RewardType), "Order for cards (Token), since tracks have no others, or empty");
            at.Expect(row.RewardTokenTypeVip, row.RewardTokenTypeVip == OwnerOf(row.RewardTypeVip), "Order for cards (Token), since tracks have no others, or empty");
        }

        static StageType OwnerOf(QuestRewardType reward) => reward == QuestRewardType.Token ? StageType.Order : StageType.None;
    }

    public void CheckBoard(BotConfig[] rivals, LeaderboardRewardConfig[] bands, int[] tops, string[] names)
    {
        ExpectRising(rivals, row => row.EventTime);
        ExpectNoFall(Each(rivals), row => row);
        foreach (var (row, at) in Each(rivals))
        {
            bool areFalling = row.TopPoints.SequenceEqual(row.TopPoints.OrderDescending());
            at.Expect(row.Top10, row.TopPoints.Length == tops.Length && areFalling,
                $"the first of {tops.Length} falling numbers, one for each of the bands {string.Join(", ", tops)}");
            bool areNamed = row.BotPoints.Length > 0 && row.BotPoints.Length <= names.Length;
            at.Expect(row.BotPoints, areNamed && row.BotPoints.SequenceEqual(row.BotPoints.OrderDescending()),
                $"up to {names.Length} falling numbers, since each needs a name");
        }
        int[] wanted = [1, 2, 3, .. tops];
        foreach (var ((row, at), place) in Each(bands).Zip(wanted.Concat(Enumerable.Repeat(0, bands.Length))))
        {
            at.Expect(row.Top, row.Top == place, $"{place}: rewards go to the places {string.Join(", ", wanted)}");
            at.Expect(row.ExactRank, row.ExactRank == place <= 3, "true for the first three places and false for the bands");
        }
        foreach (var (row, at) in Each(bands).TakeLast(1)) at.Expect(row.Top, row.Top == wanted[^1], $"{wanted[^1]}, the last band");
    }

    public void CheckChests(GachaConfig chests, GachaLevelConfig levels)
    {
        foreach (var (row, at) in Each(chests.Collection))
        {
            int[] priced = [.. (row.GoldPriceByLevel ?? []).Select(price => price.UserLevel)];
            bool hasPrice = row.IsGold ? priced is [1, ..] && priced.SequenceEqual(Enumerable.Range(1, priced.Length))
                : row.CurrencyType is CurrencyType.Free or CurrencyType.RewardedAds or CurrencyType.Gem;
            at.Expect(row.CurrencyType, hasPrice, "Free, RewardedAds, Gem, or Gold if GoldPriceByLevel has a price for each level from 1 on, as 1:100|2:150");
            ExpectNumbered(row.LevelData, level => level.Level, first: 0);
            at.Expect(row, row.LevelData.Length > levels.MaxLevel, $"followed by the levels 0 to {levels.MaxLevel}");
            ExpectNoFall(Each(row.LevelData), level => level);
            foreach (var (level, line) in Each(row.LevelData))
            {
                int sure = level.GuaranteedRareCards + level.GuaranteedEpicCards + level.GuaranteedLegendaryCards;
                line.Expect(level.CardQuantity, level.CardQuantity >= sure, $"{sure} or more, the cards that are guaranteed");
                line.Expect(level.CardQuantity, level.CardQuantity > 0 || row.CurrencyType != CurrencyType.Free, "1 or more, or it would stay in the way of the others");
            }
        }
        foreach (var (row, at) in Each(chests.Collection).Take(1))
            at.Expect(row, Enum.GetValues<GachaSet>().All(set => chests.GetGachaSetConfig(set) != null),
                $"one of all sets: {string.Join(", ", Enum.GetNames<GachaSet>())}");
        ExpectNumbered(levels.Collection, row => row.Level);
        ExpectSome(Each(levels.Collection), row => new { row.RequiredCardToUpgrade });
    }
}
