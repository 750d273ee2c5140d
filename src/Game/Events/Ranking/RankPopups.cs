/*
 * Holds two popups about the pay for a rank: one lists all the bands of a board, the other tells
 * the player his result. Both look up the player's band with the board's RewardFor, which answers
 * null for a rank behind the last rewarded one. The first then marks no row, and the second shows
 * a consolation instead of rewards.
 */
using Qel.Data;

namespace Qel.Events;

/// <summary>What each rank will be paid, with the player's row marked.</summary>
sealed class PopupLeaderboardRewardView(TimedEvent kind, int myRank) : PopupView("Rewards", kind.Skin.Ribbon)
{
    [Inject] readonly SpriteUtil sprites = null!;
    [Inject] readonly DataFlow dataFlow = null!;

    protected override void OnInit() => Hold(Column(12, [.. kind.Board.Rewards.Select(RowOf)]));

    /// <summary>
    /// A band for one exact rank shows its medal or number, the others a trophy and "Top". With
    /// bands that end at 10 and 50, rank 40 marks the row of 50.
    /// </summary>
    Columns RowOf(LeaderboardRewardConfig band) => Row(18,
        band.ExactRank ? LeaderboardEntry.PlaceOf(band.Top) : Icon("trophy", 72).WithMargin(9, 0),
        Heading($"{(band.ExactRank ? "Rank" : "Top")} {band.Top}").CenteredVertically().Growing(),
        new EventRewardCells(sprites, dataFlow).OfRank(band.Rewards, 116)).On(band == kind.Board.RewardFor(myRank) ? Theme.OwnRow : Theme.Row, 24, 15);

    public static IEnumerable<Exhibit> Exhibits()
    {
        yield return new("Event ranks", "", stand =>
            stand.Layers.Views.Show(new PopupLeaderboardRewardView(SampleEvent.On(stand, EventSkinType.Caravan, 900), myRank: 40)));
    }
}

/// <summary>How an event has ended for the player. Whoever opens it pays when it closes.</summary>
sealed class PopupClaimLeaderboardReward(TimedEvent kind) : PopupView(kind.Skin.Title, kind.Skin.Ribbon)
{
    [Inject] readonly SpriteUtil sprites = null!;
    [Inject] readonly DataFlow dataFlow = null!;

    protected override void OnInit()
    {
        // The button held last calls Close instead, whichever outcome is shown.
        HasCloseButton = false;
        // Reads the stored result, not the live board, so Final has to be set before the popup is
        // shown.
        int rank = kind.Final.Rank;
        var band = kind.Board.RewardFor(rank);
        if (band == null)
            Hold(
                EventParts.Poster(kind.Skin, 220),
                Heading($"YOU RANKED OUTSIDE TOP {kind.Board.LowestRank}").Middle(),
                Note("The orcs enjoyed the trip. Thank you for taking them.").Middle());
        else
            Hold(
                Ornaments.Poster(Icon("trophy", 240)),
                Column(0, Line($"TOP {band.Top}", Theme.Shout).Middle(), Heading($"Rank {rank}").Middle()),
                Overlay(new EventRewardCells(sprites, dataFlow).OfRank(band.Rewards, 180).Centered()).On(Theme.Inset, 24, 24));
        Hold(Buttons.Green(band == null ? "OK" : "Claim", Close).WithId(CloseId).Wide(420).Centered());
    }

    public static IEnumerable<Exhibit> Exhibits() => ((int[])[7, 140]).Select(rank => new Exhibit("Event result", $"rank {rank}", stand =>
    {
        var kind = SampleEvent.On(stand, EventSkinType.Fiesta, 0, hoursLeft: 0);
        // Set ahead of Show, because OnInit picks the outcome from it.
        kind.Final = (rank, 0);
        stand.Layers.Views.Show(new PopupClaimLeaderboardReward(kind));
    }));
}
