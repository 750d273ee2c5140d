/*
 * Leads the player through one opened chest. Open resets the progress and builds a new stage, each
 * tap on the screen-wide button calls Next, and Next hands out prize after prize until it ends in
 * Skip, which puts the summary in place of the stage. RewardIndex, IsAtSummaryStage and clickDelay
 * hold the progress between taps. Closing the view tells the rest of the game through
 * ChestWasShown.
 */
using Qel.Analytics;
using Qel.App;
using Qel.Data;

namespace Qel.Gacha;

/// <summary>The player has seen what a chest held.</summary>
readonly record struct ChestWasShown;

/// <summary>
/// A chest falls, is tapped open and hands out its cards one by one; then all lie side by side. It only shows: everything is the player's before.
/// </summary>
sealed class PopupOpenChest : UIView
{
    public const string TapId = "TapChest", SkipId = "SkipChest";
    /// <summary>
    /// Seconds after opening, and after each tap that counts, in which further taps are ignored, so
    /// that a double tap does not skip a card.
    /// </summary>
    const float CLICK_DELAY = 0.25f;
    static readonly TextStyle caption = Ornaments.TextOn("ribbon_purple");
    [Inject] readonly AudioManager audio = null!;
    [Inject] readonly UserDataConfig names = null!;
    [Inject] readonly StageVariantsConfig variants = null!;
    [Inject] readonly ElderRaritySpriteConfig rarities = null!;
    [Inject] readonly Layers layers = null!;
    readonly Label title = Line("", caption).Sized(72).Middle(), subtitle = Line("", caption).Sized(40).Middle();
    readonly Element stage = new() { Grow = 1 }, foot = new() { Height = 100 }, cross;
    readonly Button tap;
    OpenedChest chest = null!;
    List<Prize> prizes = [];
    ChestStage scene = null!;
    /// <summary>
    /// Runs down in UpdateSelf and on below zero; a tap counts once it is no longer positive.
    /// </summary>
    float clickDelay;

    public PopupOpenChest() : base(new Element())
    {
        Layer = 2;
        FillsScreen = true;
        ClosesOnTapOutside = false;
        Transition = Transition.Fade;
        tap = new TapArea { Clicked = Next }.WithId(TapId);
        var page = Column(6, title.High(96).WithMargin(120, 0), subtitle.High(56), stage, foot);
        page.Padding = new(40, 40, 40, 36);
        cross = PopupView.CloseButton(Close).At(Align.End, Align.Start).WithMargin(0, 40, 40, 0);
        // The tap area comes before page and cross, so that their buttons lie over it. ChestStage
        // lets taps through to it.
        Fill(Content, new Sky().Night(0x24164C, 0x4A2A86), tap, page, cross);
    }

    /// <summary>Which prize is on show; -1 while the chest is shut.</summary>
    public int RewardIndex { get; private set; }
    public bool IsAtSummaryStage { get; private set; }

    public void Open(OpenedChest opened)
    {
        chest = opened;
        prizes = Prize.AllIn(opened, stage => variants.NameOf(stage, names), rarities);
        RewardIndex = -1;
        clickDelay = CLICK_DELAY;
        IsAtSummaryStage = false;
        tap.IsVisible = cross.IsVisible = subtitle.IsVisible = true;
        title.Text = opened.Set.Name;
        subtitle.Text = "Click to open";
        // Each chest needs a stage of its own, as a stage keeps its last card and its open lid.
        Put(stage, scene = new(opened.Set.GachaSet, audio, layers.Effects));
        Put(foot, Buttons.Blue("Skip", Skip).WithId(SkipId).Wide(260).Centered());
        Show();
    }

    /// <summary>Opens the lid, or brings the next card.</summary>
    public void Next()
    {
        if (clickDelay > 0 || IsAtSummaryStage) return;
        clickDelay = CLICK_DELAY;
        // A tap that hurries a card is used up by that. One that only cuts the fall short goes on
        // and brings the first prize.
        if (scene.HurryUp()) return;
        // With 3 prizes the index goes from -1 to 0, 1 and 2, and the next tap makes it 3 and
        // leads to the summary.
        if (++RewardIndex == prizes.Count)
        {
            Skip();
            return;
        }
        var prize = prizes[RewardIndex];
        // The name stays away until the card has turned, or it would give the prize away.
        title.Text = "";
        subtitle.Text = "";
        scene.HandOut(prize, left: prizes.Count - RewardIndex - 1, turned: () =>
        {
            title.Text = prize.Name;
            subtitle.Text = prize.About;
            title.Bump(0.15f);
        });
    }

    /// <summary>
    /// Serves the button as well as the regular end after the last prize. It hides the tap area and
    /// the cross, which leaves the green button as the way out.
    /// </summary>
    public void Skip()
    {
        IsAtSummaryStage = true;
        tap.IsVisible = cross.IsVisible = subtitle.IsVisible = false;
        title.Text = "All yours";
        Put(stage, new ChestSummary(chest, prizes, audio, layers.Effects));
        Put(foot, Buttons.Green("Take it all", Close).Shining().WithId(PopupView.CloseId).Wide(460).Centered());
        audio.PlaySFX("CompleteQuest", 0.7f);
    }

    /// <summary>The back key leads to the summary first, so that nobody misses what he has got.</summary>
    public override void Close()
    {
        // Only the back key is led round by the summary, and only once: a second press closes. The
        // cross closes at once, even with cards still in the chest.
        if (Views.ClosingByBackKey == this && !IsAtSummaryStage) Skip();
        else base.Close();
    }

    protected override void OnClose() => Game.Current.Broker.Publish(new ChestWasShown());

    protected override void UpdateSelf(float seconds)
    {
        clickDelay -= seconds;
        base.UpdateSelf(seconds);
    }

    static void Put(Element place, Element content)
    {
        // The old content goes first, so a place holds one thing at a time.
        place.Children.Clear();
        place.Children.Add(content);
    }

    /// <summary>The whole screen leads on.</summary>
    sealed class TapArea : Button;

    public static IEnumerable<Exhibit> Exhibits()
    {
        yield return State("closed", GachaSet.Normal, taps: 0);
        yield return State("elixir", GachaSet.Advance, taps: 1);
        yield return State("a card", GachaSet.Premium, taps: 2);
        yield return State("a god", GachaSet.Monk, taps: 2);
        yield return State("summary", GachaSet.Normal, taps: 99);
        yield return State("full", GachaSet.Expert, taps: 99);

        static Exhibit State(string state, GachaSet set, int taps) => new("Chest", state, stand =>
        {
            stand.WithChests(met: 50);
            var view = stand.Layers.Views.Get<PopupOpenChest>();
            view.Open(stand.Prepared(new GachaUtilities(Game.Current)).OpenGacha(set, GachaSource.Undefined));
            // More taps than prizes means the summary, which needs no playing through. Otherwise
            // the taps wait until the view has been open for a moment.
            if (taps > view.prizes.Count) view.Skip();
            else view.Play(new TweenSequence().Wait(0.1f).Call(TapAhead));

            void TapAhead()
            {
                for (int i = 0; i < taps; i++)
                {
                    // All taps fall into one frame, so the delay is cleared before each, and each
                    // card is finished after it; otherwise the next tap would be ignored or merely
                    // hurry the last card.
                    view.clickDelay = 0;
                    view.Next();
                    view.scene.HurryUp();
                }
            }
        });
    }
}
