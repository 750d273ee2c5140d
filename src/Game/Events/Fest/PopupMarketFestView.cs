/*
 * Shows a fest from its record, which it reads anew through read and never changes itself.
 * UpdateSelf compares State with shown and marks the view stale, and OnRefresh then rebuilds the
 * whole body with Running or Ended, so a fest that ends while the popup is open turns into its
 * summary. A press on the boost goes out through the callback, and its success comes back only as
 * a change in the record. When that happens the popup closes by itself.
 */
using Qel.Data;
using Qel.Progression;
using Qel.Rewards;

namespace Qel.Events;

/// <summary>A fest while it runs, with the offer to hurry its product; then what it has brought.</summary>
/// <param name="boost">Asks for the double speed, or answers why not.</param>
sealed class PopupMarketFestView(Func<MarketFestData> read, MarketFestConfig config, Func<string?> boost) : PopupView("Market Fest", "ribbon_blue")
{
    public const string BoostId = "FestBoost";
    /// <summary>Seconds. Whoever looks before that is over reads too little.</summary>
    const float CountTime = 0.5f;
    [Inject] readonly IRewardedAds ads = null!;
    [Inject] readonly Layers layers = null!;
    readonly Rows body = new() { Gap = 24 };
    (bool IsActive, bool IsBoosted, int Orders)? shown;
    /// <summary>
    /// Set once the popup is about to close by itself; Running then hides its OK button.
    /// </summary>
    bool isLeaving;

    (bool, bool, int) State => (read().IsActive, read().IsBoostActive, read().AccumulatedOrders);

    protected override void OnInit() => Hold(body);

    protected override void OnCompleteIntro()
    {
        // Stars only for a fest that the player has not started yet, not when he opens the popup
        // again later.
        if (read() is { IsActive: true, IsStartPending: true }) layers.Effects.Burst(Content.CenterOnScreen, 24, Icons.Get("star"));
        base.OnCompleteIntro();
    }

    protected override void UpdateSelf(float seconds)
    {
        // Null differs from every state, so the first check always asks for a refresh. Only these
        // three values trigger one; the banner keeps its own time.
        if (shown != State) MarkStale();
        base.UpdateSelf(seconds);
    }

    protected override void OnRefresh()
    {
        // Must come before shown is overwritten, as it looks for the step from not boosted to
        // boosted. A popup opened during a boost has shown null here, and so stays open.
        if (shown is { IsActive: true, IsBoosted: false } && read().IsBoostActive)
        {
            isLeaving = true;
            // The second leaves time to see the check mark that this refresh puts in place of the
            // button.
            Play(new TweenSequence().Wait(1).Call(Close));
        }
        shown = State;
        var fest = read();
        var poster = Ornaments.Poster(Icon($"{fest.PromotedProduct}", 200), rays: 300);
        poster.Children.Add(Buttons.Info(ShowInfo).At(Align.End, Align.Start));
        // Everything is built anew, so no state may be kept in the children.
        body.Children.Clear();
        Fill(body, [poster, .. fest.IsActive ? Running(fest) : Ended(fest)]);
    }

    void ShowInfo() => Views.Show(new KelvraPassInfo(
        ("bell", $"New customers who want it, and nothing else, pay x{config.Multiplier}."),
        ("clock", "The clock runs only while you are on this island."),
        ("gem", $"At the end there are {config.EndEventGemReward} gems, for attending.")));

    /// <summary>A line whose amount counts up from nothing.</summary>
    static StatLine Sum(string icon, string words, int amount)
    {
        var line = new StatLine(icon, words, "0");
        // The share is eased, so halfway through the time an amount of 200 already reads 150, as
        // OutQuad(0.5) is 0.75.
        line.Play(new FreeTween(share => line.Show(Utility.MoneyToString(MathF.Round(amount * Ease.OutQuad(share)))), CountTime));
        return line;
    }

    Element[] Running(MarketFestData fest)
    {
        string product = Utility.PluralOf(fest.PromotedProduct);
        var button = new AdsButtonComponent(ads, "Speed x2", () => { }).WithId(BoostId).Wide(360);
        // Set after the button exists, because the tip needs it as its anchor. Null from boost
        // means that the request went through, so nothing is said; any text is the reason why not.
        button.Clicked = () => { if (boost() is { } whyNot) layers.Tips.Remark(button, whyNot); };
        var offer = Note(fest.IsBoostActive ? $"Until the end, we make {product} twice as fast." : $"Make {product} twice as fast until the end.");
        return
        [
            Heading($"Whoever asks only for {product} pays x{config.Multiplier}.").Middle().Wrapped(),
            new MarketFestEventBanner(read, config) { Clicked = ShowInfo },
            new StatLine("bell", "Orders served", $"{fest.AccumulatedOrders}"),
            Row(18, Icon("bolt", 72), offer.CenteredVertically().Growing(), fest.IsBoostActive ? Icon("check", 72) : button).On(Theme.Inset, 24, 18),
            // Once it leaves by itself, a press on this might come too late, and open what lies behind.
            Buttons.Green(fest.IsStartPending ? "Start" : "OK", Close).Wide(420).Centered().If(!isLeaving),
        ];
    }

    /// <summary>
    /// The record still holds the product and the sums here, since ending a fest does not clear
    /// them. The number of orders alone decides between the note and the takings.
    /// </summary>
    Element[] Ended(MarketFestData fest) =>
    [
        Heading("ENDED").Sized(48).Middle(),
        fest.AccumulatedOrders == 0 ? Note("You served nobody. They had fun anyway.").Middle() : Takings(fest),
        Column(0,
            Line($"+ {config.EndEventGemReward} <sprite name=gem>", Theme.Gain).Sized(60).Middle(),
            Hint("for attending").Middle()),
        Buttons.Green("OK", Close).Wide(420).Centered(),
    ];

    static Element Takings(MarketFestData fest) => Column(12,
        Sum("bell", "Orders served", fest.AccumulatedOrders),
        Sum("coin", "Gold", fest.AccumulatedGold),
        Sum("elixir", "Elixir", fest.AccumulatedElixir),
        Sum("xp", "Experience", fest.AccumulatedExp)).On(Theme.Inset, 30, 21);

    public static IEnumerable<Exhibit> Exhibits()
    {
        const ResourceType product = ResourceType.Pancake;
        yield return Show("new", new() { IsActive = true, IsStartPending = true, PromotedProduct = product });
        // With a duration of 300, a progress of 130 leaves 170 seconds on the banner.
        yield return Show("hurried", new() { IsActive = true, IsBoostActive = true, PromotedProduct = product, CurrentProgress = 130 });
        yield return Show("ended without a customer", new() { PromotedProduct = product });
        yield return Show("ended", new() { PromotedProduct = product, AccumulatedOrders = 9, AccumulatedGold = 12_400, AccumulatedExp = 6_100 });

        // The boost answers null and the record stays as it is, so a press there brings neither a
        // tip nor the closing.
        static Exhibit Show(string state, MarketFestData fest) => new("Market fest", state, stand =>
            stand.Layers.Views.Show(new PopupMarketFestView(() => fest, new() { Duration = 300, EndEventGemReward = 5 }, () => null)));
    }
}
