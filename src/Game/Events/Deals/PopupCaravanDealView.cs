/*
 * Builds one card per offer and ends in one of three ways: a card's green button runs
 * OnSelectDeal, the red button runs Reject, and closing it otherwise calls neither callback here.
 * OnInit makes the cards with CardOf, whose index ties together a button, its id, its offer and
 * its place in cards. Once hasSelect is set, both answers are deaf, because the buttons stay on
 * screen while the cards animate. After a pick the popup closes only when the chosen card's
 * sequence has finished.
 */
using Qel.Data;

namespace Qel.Events;

/// <summary>A merchant's offers side by side. The player takes one, turns all down, or closes it and thinks.</summary>
/// <param name="minutesFor">How long an offer would take; -1 if nobody makes a part of it.</param>
sealed class PopupCaravanDealView(
    IReadOnlyList<CaravanProperties> offers, Func<CaravanProperties, float> minutesFor, Action<CaravanProperties> picked, Action rejected)
    : PopupView("Pick a Deal", "ribbon_gold", width: 1060)
{
    public const string RejectId = "RejectDeals";
    /// <summary>
    /// Indexed by the number behind DealType, so the order must match that enum, and a value above
    /// 2 would throw.
    /// </summary>
    static readonly BoxStyle[] colors = [Theme.Card, Theme.Rare, Theme.Epic];
    [Inject] readonly SpriteUtil sprites = null!;
    Element[] cards = [];
    bool hasSelect;

    /// <summary>The merchant's place on the screen, to which the chosen card flies.</summary>
    public Func<Vector2>? MerchantPos { get; init; }

    /// <summary>How many seconds he sulks when all are rejected.</summary>
    public int Penalty { get; init; }

    public static string IdOf(int offer) => $"PickDeal{offer}";

    protected override void OnInit()
    {
        WideWidth = 1300;
        cards = [.. offers.Select(CardOf)];
        Hold(
            Note("He pays for every piece as it comes.").Middle(),
            Row(15, cards),
            Column(9, Buttons.Red("Reject all", Reject).WithId(RejectId).Wide(380).Centered(), Hint($"He then sulks for {Penalty} seconds.").Middle().If(Penalty > 0)));
    }

    Element CardOf(CaravanProperties offer, int index)
    {
        var lines = offer.Requirements;
        // Gold and experience are both measured against the same worth. Two pieces of value 10 and
        // three of value 20 make it 80; a reward of 15 and 20 for them makes money 90.
        int worth = lines.Sum(line => line.Count * line.ProductValue), money = lines.Sum(line => line.Count * line.Reward), xp = lines.Sum(line => line.Count * line.ExpReward);
        var products = lines.Select(line => Row(6, Icon($"{line.ResourceType}", lines.Count > 1 ? 84 : 120), Heading($"x{line.Count}").CenteredVertically()));
        // The first line's currency stands for the whole offer, so an offer needs at least one
        // requirement and should not mix currencies.
        var pay = Column(6,
            CaravanDeal.Worth(sprites.GetSprite(lines[0].Currency), money, worth).Centered(),
            CaravanDeal.Worth("xp", xp, worth).Centered(),
            Small(money == worth && xp == worth ? "as usual" : $"usually {Utility.WriteInFull(worth)}").Middle());
        float minutes = minutesFor(offer);
        // Any negative time means that nobody makes a part of it, so it must not reach the clock
        // text.
        var time = minutes < 0
            ? Note("No worker").In(Theme.NoDeal)
            : Note($"<sprite name=clock> {Utility.TimeToString_Caravan(TimeSpan.FromMinutes(minutes))}");
        var card = Column(15,
            Heading($"{offer.DealType}").Sized(42).Middle(),
            Overlay(Column(6, [.. products]).Centered().CenteredVertically()).High(200).On(Theme.Row),
            pay.On(Theme.Pill with { Radius = 24, Shadow = 0 }, 9, 15),
            time.Middle(),
            Buttons.Green("Deal", () => OnSelectDeal(index)).WithId(IdOf(index)));
        return card.On(colors[(int)offer.DealType], 18, 24).Growing();
    }

    void OnSelectDeal(int index)
    {
        if (hasSelect) return;
        hasSelect = true;
        // The deal is handed over before the animation, so it does not depend on the cards
        // finishing their flight.
        picked(offers[index]);
        foreach (var (number, card) in cards.Index()) card.Play(number == index ? SelectSequence(card) : HideSequence(card));
    }

    TweenSequence SelectSequence(Element card)
    {
        // The minus binds before the ??, so without MerchantPos the whole difference is null and
        // the card shrinks where it stands. A merchant at (100, 700) and a card at (400, 500) give
        // a way of (-300, 200).
        var way = MerchantPos?.Invoke() - card.CenterOnScreen ?? default;
        // The steps take 0.2 + 0.3 + 0.5 = 1 second. HideSequence needs only 0.75, so the other
        // cards are gone before this one closes the popup.
        return new TweenSequence { Finished = Close }
            .Append(card.ScaleTo(1.1f, 0.2f)).Wait(0.3f)
            .Append(card.ScaleTo(0, 0.5f, Ease.OutQuad)).Join(card.ShiftTo(way, 0.5f, Ease.OutQuad));
    }

    static TweenSequence HideSequence(Element card) => new TweenSequence()
        .Append(card.ScaleTo(0.8f, 0.25f)).Join(card.FadeTo(0.6f, 0.25f)).Wait(0.2f)
        .Append(card.ScaleTo(0, 0.3f)).Join(card.FadeTo(0, 0.2f));

    void Reject()
    {
        if (hasSelect) return;
        Close();
        rejected();
    }

    public static List<CaravanProperties> SampleOffers()
    {
        var generator = new CaravanGenerator(Game.Current.LooksRandom, Game.Current.Lasting.Scope.Get<CaravanRateConfig>(), level: 6);
        (ResourceType, int)[] products = [(ResourceType.Honey, 31), (ResourceType.Peach, 43)];
        // The sequence is lazy: it generates sets of offers only until the first offer of one has
        // two requirements, and throws if 50 tries bring none.
        return Enumerable.Repeat(products, 50).Select(generator.GenerateCaravans).First(offers => offers[0].Requirements.Count == 2);
    }

    public static IEnumerable<Exhibit> Exhibits()
    {
        // Gives the deal types 0, 1 and 2 times of 1.5, 5.5 and 9.5 minutes.
        yield return State("offers", offer => 1.5f + 4 * (int)offer.DealType);
        yield return State("nobody makes it", _ => -1);

        static Exhibit State(string state, Func<CaravanProperties, float> minutes) =>
            new("Deal", state, stand => stand.Layers.Views.Show(new PopupCaravanDealView(SampleOffers(), minutes, _ => { }, () => { }) { Penalty = 20 }));
    }
}
