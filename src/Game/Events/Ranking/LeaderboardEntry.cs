/*
 * Builds one row of the board: place, avatar, name over playing time, and points. The constructor
 * reads everything once, so changed standings need a new row. PlaceOf also serves the reward list.
 */
using Qel.Account;

namespace Qel.Events;

/// <summary>One competitor. His name is anybody's text, so it is shown as it stands.</summary>
sealed class LeaderboardEntry : Columns
{
    /// <summary>
    /// Rank 1 is at index 0, so PlaceOf subtracts one; ranks outside 1 to 3 are shown as numbers.
    /// </summary>
    static readonly string[] medals = ["medal_first", "medal_second", "medal_third"];

    public LeaderboardEntry(LeaderboardEntryInfo info, TimedEvent kind, AvatarConfig avatars, bool isLeader)
    {
        var rules = kind.Board;
        string points = Utility.MoneyToString(info.Point) + (isLeader && rules.MaxPoint is { } most ? $"/{Utility.MoneyToString(most)}" : "");
        // Hours count with their fraction: with a minimum of 2, 1 h 59 m reads "Under 2 hour".
        bool isShort = info.PlayingTime.TotalHours < rules.MinPlaytimeToShow;
        var time = Hint(isShort ? $"Under {rules.MinPlaytimeToShow} hour" : Utility.TimeToString(info.PlayingTime));
        Gap = 18;
        Fill(this,
            PlaceOf(info.Rank),
            new AvatarDisplay(avatars, 90).SetAvatar(info.AvatarId).CenteredVertically(),
            Column(0, Plain(info.Name, Theme.Heading), time).CenteredVertically().Growing(),
            Heading($"<sprite name={kind.Skin.PointIcon}> {points}").CenteredVertically());
        this.On(info.IsMe ? Theme.OwnRow : Theme.Row, 21, 14);
    }

    /// <summary>A medal, or a number.</summary>
    public static Element PlaceOf(int rank) =>
        rank is >= 1 and <= 3 ? Icon(medals[rank - 1], 90) : Heading($"{rank}").Middle().Wide(90).CenteredVertically();
}
