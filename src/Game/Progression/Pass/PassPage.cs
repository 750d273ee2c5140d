/*
 * Lays out the goal, the time left and the offer beside the reward track. The page keeps no
 * progress of its own: Refresh and the functions given to the track ask the manager each time, so
 * the owner must call Refresh after a change. A press on a cell ends in an offer, a claim or a
 * refusal, and the owner is told of the first two through the actions it passed in.
 */
using Qel.Data;

namespace Qel.Progression;

/// <summary>The page of the pass: the goal of the present level and the offer, beside the track.</summary>
sealed class PassPage : Element
{
    public const string PremiumId = "Premium";
    readonly KelvraPassManager pass;
    readonly Func<Goal, string> titleOf;
    readonly RewardTrack track;
    readonly Meter progress = new(48, Theme.GoldProgress);
    readonly Label title = Heading("");
    readonly Image picture = Icon("flowers", 96);
    readonly Element levelBadge = new Element().Wide(105).High(105).On(Theme.Badge).CenteredVertically(), buy;

    /// <param name="claimed">Told what was taken, and from where it flies.</param>
    /// <param name="offer">Offers the premium track.</param>
    public PassPage(
        KelvraPassManager pass, SpriteUtil sprites, ViewManager views, Func<Goal, string> titleOf, Action<RewardData, Element> claimed, Action offer)
    {
        this.pass = pass;
        this.titleOf = titleOf;
        // Badges show the level as it is counted inside, from 0 with flowers in place of the
        // number, so that they agree with the refusal in Press and with levelBadge.
        track = new(pass.PassCount, Look, Press, level => level == 0 ? Icon("flowers", 72).Centered() : RewardTrack.NumberOf(level));
        buy = Buttons.Gold("Get the premium track", offer, "crown").WithId(PremiumId).Shining();
        var time = new ValueLabel(() => pass.Season.ElapsedSeconds, _ => WriteTime(), Theme.Number) { Pictures = Icons.Find };
        var head = Row(12, Icon("clock", 54), time.CenteredVertically().Growing(), Buttons.Info(ShowInfo)).On(Theme.Pill, 18, 8);
        var mission = Row(18, picture, Column(6, title, progress).CenteredVertically().Growing(), levelBadge).On(Theme.Row, 24, 16);
        Children.Add(new Halves(Column(14, new Meadow(), head, mission, buy), track));

        (Reward, CellState) Look(TrackPlace place) => (sprites.GetReward(pass.RewardOf(place)),
            pass.IsClaimed(place) ? CellState.Claimed : pass.CanClaim(place) ? CellState.Waiting : CellState.Locked);

        void Press(TrackPlace place, RewardCell cell)
        {
            // Asked before the claim, so a paid cell leads to the offer even at a level not yet
            // reached, and is not just refused.
            if (place.IsVip && !pass.IsActivated) offer();
            else if (pass.ClaimReward(place)) claimed(pass.RewardOf(place), cell);
            else cell.TurnDown($"It comes with level {place.Level}.");
        }

        void ShowInfo() => views.Show(new KelvraPassInfo(
            ("bell", "Serve customers. Some leave a flower."),
            ("flowers", "Enough flowers make a level."),
            ("gift", "Each level has a gift, and two with the premium track.")));
    }

    /// <summary>
    /// Season.Time is empty once the season has ended.
    /// </summary>
    string WriteTime() => pass.Season.Time is not "" and var left ? $"Event ends in: <color={Theme.SeasonTime}>{left}</color>" : "Event Ended";

    /// <summary>Scrolls to the first reward that waits, or else to the level that is being played.</summary>
    public void ScrollToPresent() => track.ScrollToIndex(pass.Unclaimed.Select(place => place.Level).DefaultIfEmpty(pass.CurrentStep).First());

    public void Refresh()
    {
        // Only whole levels go in, not the share of the present goal. At 3 the badges of levels 0
        // to 2 are lit and the line ends at the badge of level 2.
        track.Refresh(pass.CurrentStep);
        buy.IsVisible = !pass.IsActivated;
        // Null once no level has a goal left. The page then shows a trophy and a full bar, 1 of 1.
        var goal = pass.CurrentQuest;
        picture.Picture = Icons.Get(goal?.Picture ?? "trophy");
        title.Text = goal == null ? "The vase is full" : titleOf(goal);
        progress.Show(goal?.Value ?? 1, goal?.Target ?? 1, goal == null ? "Completed" : $"{goal.Value}/{goal.Target}");
        levelBadge.Children.Clear();
        // The step goes one past the last level when all are reached: with 10 levels, step 10
        // still shows 9.
        levelBadge.Children.Add(RewardTrack.NumberOf(Math.Min(pass.CurrentStep, pass.PassCount - 1)));
    }
}
