using Qel.Data;
using Qel.Shop;

namespace Qel.Events;

/// <summary>An event's reward track on one page and its leaderboard on the other. It is also the last that the player sees of a run.</summary>
/// <param name="claimed">Told of a step, and whether the pass's reward is meant.</param>
sealed class PopupEventDetailView(TimedEvent kind, Func<Standings> standings, Action<int, bool> claimed)
    : PageView(kind.Skin.Title, EventParts.Points(kind))
{
    public const string BoardTab = "Leaderboard", PassId = "ActivatePass";
    [Inject] readonly SpriteUtil sprites = null!;
    [Inject] readonly DataFlow dataFlow = null!;
    [Inject] readonly AvatarConfig avatars = null!;
    [Inject] readonly IAPManager iap = null!;
    [Inject] readonly Layers layers = null!;
    readonly EventTrack track = new(kind);
    readonly Tabs tabs = new();
    readonly bool isFarewell = !kind.IsRunning;
    TrackRow[] rows = [];
    LeaderboardUI board = null!;
    Element passOffer = null!;
    (float Points, bool HasPass, Standings Standings)? shown;

    public Action BoardViewed { get; init; } = () => { };

    protected override void OnInit()
    {
        WideWidth = 1300;
        var cells = new EventRewardCells(sprites, dataFlow);
        rows = [.. Enumerable.Range(0, track.Count).Select(step => new TrackRow(kind, step, cells, (cell, isVip) => Press(step, cell, isVip)))];
        board = new(kind, cells, avatars, () => Views.Show(new PopupLeaderboardRewardView(kind, standings().Me.Rank)));
        tabs.Add("Rewards", TrackPage(), () => Enumerable.Range(0, track.Count).Count(IsWaiting));
        tabs.Add(BoardTab, board.WithMargin(0, 18, 0, 0));
        tabs.Changed = _ => { if (tabs.Current == 1) BoardViewed(); };
        string motto = isFarewell ? "Take what you have reached. The rest is packed." : kind.Skin.Motto;
        var words = Column(6, Heading(motto).Wrapped(), EventParts.Clock(kind, Theme.Note)).CenteredVertically().Growing();
        Hold(Row(24, Icon(kind.Skin.Icon, 110), words).On(Theme.Bubble, 30, 14).WithMargin(36, 24, 36, 0), tabs.Growing().WithMargin(36, 0, 36, 18));
    }

    bool IsWaiting(int step) => track.CanClaim(step, isVip: false) || track.CanClaim(step, isVip: true);

    Rows TrackPage()
    {
        var list = new ScrollView(Column(0, rows).WithMargin(0, 0, 18, 0)) { Bar = Theme.ScrollBar, Grow = 1 };
        int first = Enumerable.Range(0, track.Count).FirstOrDefault(IsWaiting, track.LastReached + 1);
        list.Reveal(rows[Math.Min(first + 1, track.Count - 1)], atOnce: true);
        passOffer = Buttons.Gold("Activate the pass", OfferPass, "crown").Shining().WithId(PassId).Wide(560).Centered();
        var free = Ornaments.Ribbon("Free", "ribbon_green", 380).Growing();
        var heads = Row(170, free, Ornaments.Ribbon("Premium", "ribbon_gold", 380).Growing());
        return Column(12, heads.WithMargin(0, 18, 18, 0), list, passOffer);
    }

    void Press(int step, RewardCell cell, bool isVip)
    {
        if (isVip && !kind.HasPass) OfferPass();
        else if (!track.IsReached(step)) layers.Tips.Remark(cell, $"It takes {kind.Steps[step].PointRequired} <sprite name={kind.Skin.PointIcon}>.");
        else if (track.CanClaim(step, isVip))
        {
            claimed(step, isVip);
            layers.Effects.Float($"+{Utility.MoneyToString(cell.Reward.Amount)}", Theme.Gain, cell.CenterOnScreen, Icons.Get(cell.Reward.Icon));
            MarkStale();
        }
    }

    void OfferPass()
    {
        var offer = new PopupView("Event Pass", "ribbon_gold");
        var best = Enumerable.Range(track.Count - 4, 4).Select(step => track.RewardOf(Math.Max(0, step), isVip: true));
        Views.Show(offer.Hold(
            Note("A second reward at every step of this event, also at those that you have passed.").Middle(),
            new EventRewardCells(sprites, dataFlow).OfRank([.. best], 165).Centered(),
            EventParts.Clock(kind, Theme.Heading).Centered(),
            new IAPPurchaseButton(iap, kind.PassSku, offer.Close).Wide(420).Centered()));
    }

    protected override void UpdateSelf(float seconds)
    {
        if (!isFarewell && !kind.IsRunning) Close();
        if (shown != (kind.Points, kind.HasPass, standings())) MarkStale();
        base.UpdateSelf(seconds);
    }

    protected override void OnRefresh()
    {
        shown = (kind.Points, kind.HasPass, standings());
        passOffer.IsVisible = !kind.HasPass;
        foreach (var row in rows) row.Refresh();
        board.Draw(standings());
    }

    public static IEnumerable<Exhibit> Exhibits()
    {
        yield return State("track", EventSkinType.Caravan, points: 260);
        yield return State("track with the pass", EventSkinType.Fiesta, points: 2600, hasPass: true);
        yield return State("ended", EventSkinType.Caravan, points: 9000, hoursLeft: 0);
        yield return State("too few for the board", EventSkinType.Fiesta, points: 3, tab: 1);
        yield return State("board", EventSkinType.Caravan, points: 900, tab: 1);
        yield return State("leading", EventSkinType.Fiesta, points: 8000, tab: 1);

        static Exhibit State(string state, EventSkinType skin, float points, bool hasPass = false, double hoursLeft = 30, int tab = 0) =>
            new("Event", state, stand =>
            {
                var kind = SampleEvent.On(stand, skin, points, hoursLeft);
                kind.HasPass = hasPass;
                var standings = new Ranking(kind, stand.Player, avatarCount: 4, Game.Current.LooksRandom).Compute([]);
                stand.Layers.Views.Show(new PopupEventDetailView(kind, () => standings, new EventTrack(kind).RewardItemClick)).tabs.Show(tab);
            });
    }
}
