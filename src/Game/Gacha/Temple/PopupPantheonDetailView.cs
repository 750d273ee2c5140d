/*
 * Shows one god and lets the player unlock or upgrade him. Open makes a card for the god and
 * everything else asks that card who he is, while OnRefresh builds the page anew from the
 * PantheonManager. Changes to gods or gems mark the view stale while it is open, so an upgrade
 * needs no redraw of its own. Refusals lead to the popup about lacking resources, and rewards put
 * aside to the claim popup.
 */
using Qel.App;
using Qel.Data;

namespace Qel.Gacha;

/// <summary>One small god: what he does, and what it takes to win or to raise him.</summary>
sealed class PopupPantheonDetailView() : PopupView("", "ribbon_gold")
{
    public const string UpgradeId = "UpgradeGod", RewardsId = "GodRewards";
    [Inject] readonly UserData userData = null!;
    [Inject] readonly PantheonManager pantheon = null!;
    [Inject] readonly GachaUtilities gacha = null!;
    [Inject] readonly ViewManager views = null!;
    [Inject] readonly AudioManager audio = null!;
    [Inject] readonly Layers layers = null!;
    readonly Element portrait = new(), page = new();
    /// <summary>
    /// Null until Open. God reads through it, so nothing here may ask for him earlier.
    /// </summary>
    PantheonItem card = null!;

    PantheonConfigData God => card.God;

    public void Open(PantheonConfigData god)
    {
        // A card is bound to its god for good, so each opening makes a new one and clears the old
        // one out of the portrait.
        card = new(god, size: 1.25f) { IsSolid = false };
        Title = god.ShortName;
        portrait.Children.Clear();
        Fill(portrait, Ornaments.Rays(540), card).On(Theme.Well, 0, 36);
        userData.Gods.NoteSeen(god.Id);
        Show();
    }

    /// <summary>
    /// Both holders stay for good and only their contents change: Open fills the portrait and
    /// OnRefresh the page.
    /// </summary>
    protected override void OnInit() => Hold(portrait, page);

    protected override void OnShow()
    {
        WhileOpen(userData.Gods.Changed.Subscribe(_ => MarkStale()));
        // Gems count too, because the card shows whether the next level can be paid.
        WhileOpen(userData.OnGemChanged.Subscribe(_ => MarkStale()));
    }

    protected override void OnRefresh()
    {
        card.SetData(pantheon);
        int level = pantheon.LevelOf(God);
        // Below the highest level the line also shows the boon of the next one; at the top this
        // part stays empty.
        string next = level < God.MaxLevel ? $"<sprite name=next> +{PantheonManager.BoonAt(God, level + 1)}" : "";
        var boon = new StatLine("star", God.ShortDescription, $"+{PantheonManager.BoonAt(God, level)}", next);
        var rewards = Buttons.Gold("Put aside for you", OnClickClaimReward).WithId(RewardsId).Wide(520).Centered();
        rewards.IsVisible = userData.GetUnclaimedRewards(God.Type).Count > 0;
        // Without this each refresh would add another column below the last.
        page.Children.Clear();
        Fill(page, Column(21,
            Heading(God.Name).Sized(42).Middle(),
            Note(pantheon.GetDesc(God)).Middle(),
            Column(12, boon, Cards()).On(Theme.Inset, 30, 20),
            rewards,
            NextStep()));
    }

    /// <summary>How many of his cards there are, and how many his next level takes.</summary>
    Element Cards()
    {
        // With 2 cards of 5 the 2 is written in red; from 5 on it is plain. A need of zero hides
        // the whole line.
        int held = pantheon.CardsOf(God), needed = pantheon.NextStepOf(God).CardNeed;
        string have = held < needed ? GameDefine.GetStringWithColor($"{held}", GameDefine.DEEP_RED) : $"{held}";
        return new StatLine("card", "Cards", $"{have}/{needed}").If(needed > 0);
    }

    /// <summary>
    /// The order matters: a god at his highest level has no next step to price, and one without a
    /// single card gets advice on where to find him instead of a button that could only refuse.
    /// </summary>
    Element NextStep()
    {
        var state = pantheon.GetStateOf(God);
        if (state == PantheonState.Max) return Heading("MAX. Any more would be showing off.").Middle();
        if (state == PantheonState.Unlockable && pantheon.CardsOf(God) == 0)
            return gacha.Draw.HoldsRelics(GachaSet.Expert)
                ? Buttons.Blue("Find in chests", Views.VisitShop, "chest_expert").Wide(520).Centered()
                : Hint("The chests here hold no gods. Those on the islands do.").Middle();

        var step = pantheon.NextStepOf(God);
        string verb = state == PantheonState.Unlockable ? "UNLOCK" : "UPGRADE";
        var button = new PriceButton("gem", step.GemNeed, () => userData.Gem, OnClickUpgrade, verb, refused: SayWhatIsMissing);
        // The price covers the gems and this the cards. Both refusals end in the same method,
        // which finds out what is lacking.
        button.Require(HasCards, SayWhatIsMissing);
        return button.WithId(UpgradeId).Wide(520).Centered();
    }

    void OnClickUpgrade()
    {
        // Upgrade answers whether it went through, and only then is there a celebration.
        if (pantheon.Upgrade(God)) Celebrate();
    }

    bool HasCards() => pantheon.CardsOf(God) >= pantheon.NextStepOf(God).CardNeed;

    void SayWhatIsMissing()
    {
        var popup = views.Get<PopupLackOfResourceView>();
        // Runs only after a refusal, so with enough cards it must be the gems. If both are short,
        // the cards are named.
        if (HasCards()) popup.Show("Too few gems", "gem");
        else popup.Show("Too few cards", God.Sprite);
    }

    void OnClickClaimReward()
    {
        // This view makes way first. The card stays set after closing, so God can still be read
        // for the next popup.
        Close();
        views.Show(new PopupPantheonClaimRewardView(God));
    }

    void Celebrate()
    {
        card.Bump(0.15f);
        audio.PlaySFX("RareCard");
        layers.Effects.Burst(card.CenterOnScreen, 30, Icons.Get("star"));
    }

    public static IEnumerable<Exhibit> Exhibits()
    {
        yield return State("not found", cards: 0, member: 0);
        yield return State("normal", cards: 3, member: 1);
        yield return State("full", cards: 30, member: 5);

        static Exhibit State(string state, int cards, int member) => new("God", state, stand =>
        {
            stand.WithChests();
            var god = stand.WithGods(worlds: 6, cards).Members[member];
            stand.Layers.Views.Get<PopupPantheonDetailView>().Open(god);
        });
    }
}
