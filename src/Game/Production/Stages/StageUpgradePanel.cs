using Qel.Data;

namespace Qel.Production;

/// <summary>What the next level of a stage brings, and what it costs: gold and, where the stage evolves, cards of its elder.</summary>
sealed class StageUpgradePanel : Rows
{
    public const string UpgradeId = "UpgradeStage";
    readonly PriceButton? button;

    /// <param name="gains">What the next level improves. Lines without a gain are left out.</param>
    public StageUpgradePanel(StageFacts facts, Func<double> gold, Action upgraded, params ReadOnlySpan<(string Icon, string Words, float Gain)> gains)
    {
        Gap = 15;
        this.On(Theme.Inset, 30, 24);
        if (facts.Price is not { } price)
        {
            Grow = 1;
            var rays = new Image(Icons.Get("rays")) { Opacity = 0.8f };
            rays.Spin(secondsATurn: 24);
            var medal = Overlay(rays, new Image(Icons.Get("medal_first")).WithMargin(0, 24)).On(Theme.Well);
            Fill(this,
                new SpareRoom(medal, least: 170),
                BesideElder(facts, Note("Top level. There is nothing left to improve.").Middle().CenteredVertically()));
            return;
        }
        var (needed, owned) = facts.Cards;
        var tiles = new Columns { Gap = 12, Grow = 1 };
        foreach (var (icon, words, gain) in gains)
            if (gain > 0) tiles.Children.Add(Tile(icon, words, gain).Growing());
        var fullPrice = new ReducePriceComp(facts.FullPrice, price);
        Element next = gains.IsEmpty
            ? Column(9, Heading($"Next: level {facts.Level + 1}"), fullPrice).CenteredVertically()
            : Column(15, Heading($"Level {facts.Level + 1} brings"), tiles);
        var news = BesideElder(facts, next);
        news.Grow = 1; // it takes what the panel has left where no cards are needed
        Fill(this, news);
        Action? findCards = owned < needed ? () => Publish(new ElderCardsMissing(facts.Elder!.Elder.StageType, needed)) : null;
        button = new PriceButton(facts.Coin, price, gold, upgraded, facts.IsEvolution ? "EVOLVE" : "UPGRADE", findCards).WithId(UpgradeId);
        button.IsBinding = facts.IsEvolution;
        if (findCards != null) button.Require(() => false, findCards);
        button.Tag.PutOnPaper();
        var count = Heading($"<color={(owned < needed ? GameDefine.DARK_RED : GameDefine.GRAY)}>{owned}</color>/{needed}").CenteredVertically();
        var meter = new Meter(42, Theme.GoldProgress).Show(owned, needed, " ").Growing();
        Fill(this,
            Row(15, Icon("card", 66), Note("Elder cards").CenteredVertically().Wide(240), meter, count).If(needed > 0),
            gains.IsEmpty ? button : Row(18, fullPrice, button.Growing()));
    }

    /// <summary>The height for a level that takes cards. All levels have it, so that what stands above stays where it is.</summary>
    public const float HeightWithCards = 400;
    public float LeastHeight { get; init; } = HeightWithCards;

    protected override Vector2 MeasureContent(Vector2 room, ITextRuler ruler) =>
        Vector2.Max(base.MeasureContent(room, ruler), new(0, LeastHeight - Padding.Size.Y));

    static Element BesideElder(StageFacts facts, Element part) => facts.Elder is { } elder ? Row(24, part.Growing(), new ElderSlot(elder)) : part;

    static Element Tile(string icon, string words, float gain)
    {
        var amount = Row(9, Icon(icon, 48), Heading($"(+{gain:0.##})").In(Theme.Good).CenteredVertically());
        return Overlay(Column(0, amount.Centered(), Note(words).Sized(26).Middle()).CenteredVertically()).On(Theme.Row, 9, 12);
    }

    /// <summary>Points out what a quest asks for.</summary>
    public void HighlightUpgradeButton() => button?.Beat(0.08f, times: 3);

    /// <summary>An elder's card jumps up and bursts. It only shows an evolution that has already happened.</summary>
    public static void PlayEvolveEffect(Effects effects)
    {
        var card = Icon("card", 220).Centered().CenteredVertically();
        effects.Children.Add(card);
        card.Play(new TweenSequence { Finished = Burst }
            .Append(card.ShiftTo(new(0, -150), 0.35f, Ease.OutBack)).Wait(0.25f)
            .Append(card.ShiftTo(default, 0.3f))
            .Append(card.ScaleTo(1.1f, 0.15f)));

        void Burst()
        {
            effects.Burst(card.CenterOnScreen);
            effects.Children.Remove(card);
        }
    }
}
