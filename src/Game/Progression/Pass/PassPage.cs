using Qel.Data;

namespace Qel.Progression;

/// <summary>The page of the pass: the goal of the present level and the offer, beside the track.</summary>
sealed class PassPage : Element
{
    public const string PremiumId = "Premium";
    readonly KelvraPassManager pass;
    readonly Func<Goal, string> titleOf;
    readonly RewardTrack track;
    readonly Element mission = new(), buy;

    /// <param name="claimed">Told what was taken, and from where it flies.</param>
    /// <param name="offer">Offers the premium track.</param>
    public PassPage(
        KelvraPassManager pass, SpriteUtil sprites, ViewManager views, Func<Goal, string> titleOf, Action<RewardData, Element> claimed, Action offer)
    {
        this.pass = pass;
        this.titleOf = titleOf;
        track = new(pass.PassCount, Look, Press, level => level == 0 ? Icon("flowers", 72).Centered() : RewardTrack.NumberOf(level));
        buy = Buttons.Gold("Get the premium track", offer, "crown").WithId(PremiumId).Shining();
        var time = new ValueLabel(() => pass.Season.ElapsedSeconds, _ => WriteTime(), Theme.Number) { Pictures = Icons.Find };
        var head = Row(12, Icon("clock", 54), time.CenteredVertically().Growing(), Buttons.Info(ShowInfo)).On(Theme.Pill, 18, 8);
        Children.Add(new Halves(Column(14, new Meadow().Growing(), head, mission, buy), track));

        (Reward, CellState) Look(TrackPlace place) => (sprites.GetReward(pass.RewardOf(place)),
            pass.IsClaimed(place) ? CellState.Claimed : pass.CanClaim(place) ? CellState.Waiting : CellState.Locked);

        void Press(TrackPlace place, Element cell)
        {
            if (place.IsVip && !pass.IsActivated) offer();
            else if (pass.ClaimReward(place)) claimed(pass.RewardOf(place), cell);
        }

        void ShowInfo() => views.Show(new KelvraPassInfo(
            ("bell", "Serve customers. Some leave a flower."),
            ("flowers", "Enough flowers make a level."),
            ("gift", "Each level has a gift, and two with the premium track.")));
    }

    string WriteTime() => pass.Season.Time is not "" and var left ? $"Event ends in: <color=#FE9372>{left}</color>" : "Event Ended";

    /// <summary>To the first reward that waits, or else to the level that is being played.</summary>
    public void ScrollToPresent() => track.ScrollToIndex(pass.Unclaimed.Select(place => place.Level).DefaultIfEmpty(pass.CurrentStep).First());

    public void Refresh()
    {
        track.Refresh(pass.CurrentStep);
        buy.IsVisible = !pass.IsActivated;
        var goal = pass.CurrentQuest;
        var bar = new Meter(48, Theme.GoldProgress).Show(goal?.Value ?? 1, goal?.Target ?? 1, goal == null ? "Completed" : $"{goal.Value}/{goal.Target}");
        var level = Overlay(RewardTrack.NumberOf(Math.Min(pass.CurrentStep, pass.PassCount - 1))).Wide(105).High(105).On(Theme.Badge);
        var words = Column(6, Heading(goal == null ? "The vase is full" : titleOf(goal)), bar).CenteredVertically().Growing();
        mission.Children.Clear();
        mission.Children.Add(Row(18, Icon(goal?.Picture ?? "trophy", 96), words, level.CenteredVertically()).On(Theme.Row, 24, 16));
    }
}
