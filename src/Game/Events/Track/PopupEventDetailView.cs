/*
 * Shows an event on two tabs, its reward track and its leaderboard, both while it runs and after
 * it has ended. OnInit lays out the page; UpdateSelf then compares points, pass and standings with
 * the values last drawn, and OnRefresh stores new ones and redraws track, meter and board. A press
 * on a reward runs through Press, which offers the pass, reports a claim through the claimed
 * callback or turns the cell down. The view does not book claims itself, so the caller has to do
 * it.
 */
using Qel.Account;
using Qel.Data;
using Qel.Progression;

namespace Qel.Events;

/// <summary>An event's reward track on one page and its leaderboard on the other. It is also the last that the player sees of a run.</summary>
/// <param name="claimed">Told what is taken, and from where it flies.</param>
sealed class PopupEventDetailView(TimedEvent kind, Func<Standings> standings, Action<TrackPlace, Vector2> claimed)
    : PageView(kind.Skin.Title, EventParts.Points(kind))
{
    public const string BoardTab = "Leaderboard", PassId = "ActivatePass";
    [Inject] readonly SpriteUtil sprites = null!;
    [Inject] readonly DataFlow dataFlow = null!;
    [Inject] readonly AvatarConfig avatars = null!;
    [Inject] readonly DeveloperMode developerMode = null!;
    readonly EventTrack track = new(kind);
    readonly Tabs tabs = new();
    readonly Meter toNext = new(48, Theme.GoldProgress);
    readonly Label goal = Heading("");
    readonly Image picture = Icon(kind.Skin.Icon, 110);
    /// <summary>
    /// Fixed when the view is made. A view opened during the event keeps false after the end, and
    /// UpdateSelf closes it on that difference.
    /// </summary>
    readonly bool isFarewell = !kind.IsRunning;
    EventRewardCells cells = null!;
    RewardTrack steps = null!;
    LeaderboardUI board = null!;
    Element passOffer = null!;
    SpareRoom scene = null!;
    (float Points, bool HasPass, Standings Standings)? shown;

    public Action BoardViewed { get; init; } = () => { };
    public Action Cheat { get; init; } = () => { };

    public void ShowBoard() => tabs.Show(1);

    protected override void OnInit()
    {
        WideWidth = 2000;
        HoldsGift = isFarewell;
        cells = new(sprites, dataFlow);
        // The rank is read when the callback runs, not when the page is built, so the reward view
        // gets the rank of that moment.
        board = new(kind, cells, avatars, () => Views.Show(new PopupLeaderboardRewardView(kind, standings().Me.Rank)));
        tabs.Add("Rewards", TrackPage(), CountWaiting);
        tabs.Add(BoardTab, board.WithMargin(0, 18, 0, 0));
        tabs.Changed = _ => { if (tabs.Current == 1) BoardViewed(); };
        bool hasLeftovers = track.HasClaimRewardItem();
        // Both tabs must have been added before this. After the end the track has nothing to press
        // if no reward waits and no pass is for sale, so the board comes first.
        if (isFarewell && !hasLeftovers && !IsPassForSale) ShowBoard();
        string motto = !isFarewell ? kind.Skin.Motto
            : hasLeftovers ? "Take what you have reached, or we will send it on."
            : "It is over. The orcs have packed, and forgotten half.";
        var words = Column(6, Heading(motto).Wrapped(), EventParts.Clock(kind, Theme.Note)).CenteredVertically().Growing();
        var info = Buttons.Info(() => Views.Show(EventParts.HowItWorks(kind.Skin))).CenteredVertically();
        var head = Row(24, picture, words, Buttons.Blue("+3", Cheat).CenteredVertically().If(developerMode.IsOn), info);
        var way = Row(18, Icon(kind.Skin.PointIcon, 96), Column(6, goal, toNext).CenteredVertically().Growing()).On(Theme.Row, 24, 16);
        scene = new(Column(14, EventParts.Scene(kind.Skin).Growing(), way.If(!isFarewell)), least: 400);
        Hold(new Halves(Column(14, scene, head.On(Theme.Bubble, 30, 14)), tabs).Growing().WithMargin(36, 24, 36, 18));
    }

    /// <summary>
    /// Counts steps, not rewards: a step adds one at most, even if both its free and its premium
    /// reward could be taken.
    /// </summary>
    int CountWaiting()
    {
        int count = 0;
        for (int step = 0; step < track.Count; step++)
            if (track.HasWaiting(step)) count++;
        return count;
    }

    Rows TrackPage()
    {
        steps = new(track.Count, Look, Press, BadgeOf);
        // Aims one past the first step with a waiting reward, or two past the last reached step if
        // none waits. If step 2 waits, the index is 3; if nothing waits and step 4 was reached
        // last, it is 6.
        steps.ScrollToIndex(Enumerable.Range(0, track.Count).FirstOrDefault(track.HasWaiting, track.LastReached + 1) + 1);
        passOffer = Buttons.Gold("Get the premium track", OfferPass, "crown").Shining().WithId(PassId).Wide(680).Centered();
        return Column(12, steps.Growing().WithMargin(0, 18, 0, 0), passOffer);
    }

    Element BadgeOf(int step) => Column(0,
        Icon(kind.Skin.PointIcon, 42).Centered(),
        Small(Utility.WriteInFull(kind.Steps[step].PointRequired)).Sized(30).Middle()).CenteredVertically();

    (Reward, CellState) Look(TrackPlace place)
    {
        // Claimed is asked first, so a taken reward is never shown as waiting. Locked is whatever
        // remains, be it for want of points or of the pass.
        var state = track.IsClaimed(place) ? CellState.Claimed : track.CanClaim(place) ? CellState.Waiting : CellState.Locked;
        return (cells.OfTrack(track.RewardOf(place)), state);
    }

    void Press(TrackPlace place, RewardCell cell)
    {
        // The pass comes first: without it, a premium cell leads to the offer while the event
        // runs, even if its step is not reached yet. After the end an unreached premium step falls
        // through and the cell answers with the points it takes.
        if (place.IsVip && !kind.HasPass && CanBeHad(place.Level)) OfferPass();
        else if (track.CanClaim(place)) claimed(place, cell.CenterOnScreen);
        else cell.TurnDown($"It takes {Utility.WriteInFull(kind.Steps[place.Level].PointRequired)} <sprite name={kind.Skin.PointIcon}>.");
        // A claim need not change points, pass or standings, which are all that UpdateSelf
        // compares, so the redraw is asked for here.
        MarkStale();
    }

    /// <summary>
    /// Only the first step is asked about. While the event runs, the pass is for sale to whoever
    /// lacks it; after the end, only if step 0 was reached, as otherwise it would bring nothing.
    /// </summary>
    bool IsPassForSale => !kind.HasPass && CanBeHad(0);

    /// <summary>Whether a step can still be had. After the end no more are reached.</summary>
    bool CanBeHad(int step) => !isFarewell || track.IsReached(step);

    void OfferPass()
    {
        // Lists the premium rewards that the pass can still bring: all of them during the event,
        // only those of reached steps afterwards. With 3 of 10 steps reached at the end, it offers
        // 3.
        var rewards = Enumerable.Range(0, track.Count).Where(CanBeHad).Select(step => cells.OfTrack(track.RewardOf(new(step, IsVip: true))));
        Views.Show(new KelvraPassBuyIAPView(kind.PassSku, rewards, isFarewell) { Clock = EventParts.Clock(kind, Theme.Heading) });
    }

    protected override void UpdateSelf(float seconds)
    {
        // Only a view opened during the event closes here. One opened after the end stays until it
        // is closed otherwise.
        if (!isFarewell && !kind.IsRunning) Close();
        // The icon in the heading stands in for the scene, and shows only when there is no room
        // for that.
        picture.IsVisible = !scene.HasRoom;
        // The stored value is null at first, so the first update marks the view stale. Standings
        // are compared by their own equality; the function must return an equal value while
        // nothing has changed, or the view would redraw over and over.
        if (shown != (kind.Points, kind.HasPass, standings())) MarkStale();
        base.UpdateSelf(seconds);
    }

    protected override void OnRefresh()
    {
        // Must hold the same three values that UpdateSelf compares, or the view would count as
        // changed at each update.
        shown = (kind.Points, kind.HasPass, standings());
        passOffer.IsVisible = IsPassForSale;
        // LastReached is an index: of 10 steps the last is 9, so the text changes once 9 is
        // reached.
        goal.Text = track.LastReached < track.Count - 1 ? "To the next gift" : "That was the last gift";
        // Points are capped at the requirement, so the meter ends full: 9000 points against 5000
        // show as 5000 of 5000.
        toNext.Show(Math.Min(kind.Points, track.GetPointRequired()), track.GetPointRequired());
        steps.Refresh(track.Progress);
        board.Draw(standings());
    }

    public static IEnumerable<Exhibit> Exhibits()
    {
        yield return State("track", EventSkinType.Caravan, points: 260);
        yield return State("track with the pass", EventSkinType.Fiesta, points: 2600, hasPass: true);
        yield return State("ended", EventSkinType.Caravan, points: 9000, hoursLeft: 0);
        yield return State("ended, too few for a gift", EventSkinType.Fiesta, points: 20, hoursLeft: 0, tab: 1);
        yield return State("ended, with a pass and too few for the board", EventSkinType.Caravan, points: 3, hasPass: true, hoursLeft: 0, tab: 1);
        yield return State("too few for the board", EventSkinType.Fiesta, points: 3, tab: 1);
        yield return State("board", EventSkinType.Caravan, points: 900, tab: 1);
        yield return State("leading", EventSkinType.Fiesta, points: 8000, tab: 1);

        static Exhibit State(string state, EventSkinType skin, float points, bool hasPass = false, double hoursLeft = 30, int tab = 0) =>
            new("Event", state, stand =>
            {
                var kind = SampleEvent.On(stand, skin, points, hoursLeft);
                kind.HasPass = hasPass;
                // Computed once and captured, so the view gets the same standings at each call and
                // does not redraw on their account.
                var standings = new Ranking(kind, stand.Player, avatarCount: 4, Game.Current.LooksRandom).Compute([]);
                stand.Layers.Views.Show(new PopupEventDetailView(kind, () => standings, Claim)).tabs.Show(tab);

                void Claim(TrackPlace place, Vector2 from) => new EventTrack(kind).RewardItemClick(place);
            });
    }
}
