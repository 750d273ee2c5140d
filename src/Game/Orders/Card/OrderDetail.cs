using Art.Figures;
using Engine.Input;
using Engine.World;
using Qel.Data;

namespace Qel.Orders;

/// <summary>The card beside a customer: what he wants, what he pays, and what is still missing. Once it was accepted, it only says how far it is.</summary>
sealed class OrderDetail : Callout
{
    public const string AcceptId = "AcceptOrder", RejectId = "RejectOrder";
    const float CardWidth = 620, Room = 566, ItemWidth = 168, Gap = 10, HelpWidth = 196, HelpHeight = 72, FaceHeight = 1.5f;
    readonly Func<OrderFacts> read;
    readonly Rows body;
    readonly OrderRequirementItem[] items;
    readonly Label advice = Note("").Sized(26), longest = Note("").Sized(26);
    readonly Button help;
    readonly Element adviceRow, besideLongest = new Element().Wide(HelpWidth).High(HelpHeight);
    readonly TransitionPlayer movement;
    OrderFacts facts;
    /// <summary>What to say when the last advice is no longer needed.</summary>
    string relief = "";

    /// <param name="Shown">Told of a product whose maker the player wants to see.</param>
    public sealed record Answers(Action Accepted, Action Rejected, Action<WantedProduct> Shown);

    /// <param name="read">Asked again with each <see cref="Refresh"/>.</param>
    public OrderDetail(Camera camera, Func<Vector3> customer, Func<OrderFacts> read, Answers answers) : base(camera, customer, 1.1f, Icons.Get("pointer"))
    {
        this.read = read;
        facts = read();
        float itemWidth = MathF.Min(ItemWidth, (Room + Gap) / facts.Products.Length - Gap);
        items = [.. facts.Products.Select((product, number) => new OrderRequirementItem(product, () => answers.Shown(read().Products[number])))];
        foreach (var item in items) item.Width = itemWidth;
        help = Buttons.Blue("Show me", () => { if (read().Obstacle is { } product) answers.Shown(product); });
        var unseen = Row(15, longest.Growing(), besideLongest); // keeps as many lines free as there have ever been
        unseen.Opacity = 0;
        var seen = Row(15, advice.CenteredVertically().Growing(), help.Wide(HelpWidth).High(HelpHeight));
        adviceRow = Overlay(unseen, seen.CenteredVertically()).On(Theme.Row, 18, 14);
        adviceRow.IsVisible = besideLongest.IsVisible = false;

        var accept = Buttons.Green("Accept", answers.Accepted).WithId(AcceptId).OnlyIf(() => facts.CanAccept, () => facts.WhyNot);
        accept.LookAgain = Refresh;
        accept.IsBinding = true;
        var reject = Buttons.Red("Reject", answers.Rejected).WithId(RejectId).OnlyIf(facts.CanReject, OrderFacts.WhyNoRejection);
        var buttons = Row(15, reject.Wide(190), accept.Growing()).If(!facts.IsConfirmed);
        body = Column(15, Head(), Row(Gap, items).Centered(), adviceRow, buttons).Wide(CardWidth).On(Theme.Bubble, 27, 24);
        body.IsSolid = true;
        Children.Add(body);
        movement = new(body);
        movement.Enter(Transition.Pop);
        Refresh();
    }

    Columns Head()
    {
        var face = new ModelView(FaceHeight, DrawCustomer) { Speed = 0 }.Wide(96).High(96).On(Theme.Well);
        var nameAndPay = Column(0,
            Plain(facts.Customer, Theme.Heading),
            Pay.Label(facts),
            Heading($"<sprite name=god_God> {Pay.GodsShare(facts.GodsShare)}").Sized(28).In(Theme.Good).If(facts.GodsShare != default));
        var close = PopupView.CloseButton(() => Dismissed(), 66).At(Align.End, Align.Start).WithMargin(0, -6, -6, 0);
        return Row(18, Overlay(face, Pay.FestTag(facts)), nameAndPay.CenteredVertically().Growing(), close);
    }

    void DrawCustomer(View view, Matrix4x4 place)
    {
        var faceInMiddle = Matrix4x4.CreateTranslation(0, 0.9f - Guests.Height(facts.Stature), 0);
        view.Draw(Guests.Of(facts.Stature, facts.Coat), faceInMiddle * place, GuestMovements.Idle, view.Time / 2.4f % 1);
    }

    /// <summary>Something may be there by now, or gone.</summary>
    public void Refresh()
    {
        facts = read();
        for (int i = 0; i < items.Length; i++) items[i].Show(facts.Products[i]);
        if (facts.Advice != "") relief = facts.Obstacle != null ? "There is enough now." : "Somebody carries for the well now.";
        advice.Text = facts.Advice != "" ? facts.Advice : relief;
        help.IsVisible = facts.Obstacle != null;

        // What has been shown keeps its place, or the card would jump as piles come and go.
        if (advice.Text.Length > longest.Text.Length) longest.Text = advice.Text;
        besideLongest.IsVisible |= help.IsVisible;
        adviceRow.IsVisible |= facts.Advice != "";
    }

    /// <summary>Told when the player goes back.</summary>
    public Action Dismissed { get; init; } = () => { };

    public override bool UseKey(KeyPressed key)
    {
        if (key is not { Key: Key.Escape, IsRepeat: false }) return false;
        Dismissed();
        return true;
    }

    /// <summary>Goes away, and out of the interface.</summary>
    public void Close()
    {
        body.IsSolid = false;
        movement.Leave(Transition.Pop, () => Parent?.Children.Remove(this));
    }

    public static IEnumerable<Exhibit> Exhibits()
    {
        WantedProduct wheat = new(ResourceType.Wheat, "Wheat Field", 12, 3, Shortage.None);
        WantedProduct flour = new(ResourceType.Flour, "Grumbling Mill", 0, 1, Shortage.NotBuilt);
        var powder = new WantedProduct(ResourceType.CocoaPowder, "Grumbling Mill", 22, 136, Shortage.TooFewMade)
        {
            Kept = (116, "other orders, the boats and the forge"),
        };
        var order = new OrderFacts("Old Mabbit", [wheat], CurrencyType.Gold, 40, 14);
        WantedProduct[] banquet =
        [
            new(ResourceType.Bread, "Crust House", 4000, 120, Shortage.None),
            new(ResourceType.TinOre, "Clink Pit", 20, 64, Shortage.PileTooSmall),
            new(ResourceType.Syrup, "Sticky Kettle", 1, 80, Shortage.TooFewMade),
            flour,
        ];
        var largest = new OrderFacts("Bartholomew Halfboot the Younger", banquet, CurrencyType.Gold, 12_345_678, 99_000) { GodsShare = (1200, 1200) };
        yield return State("normal", order);
        yield return State("at the fest", order with { Pay = 80, PayFactor = 2 });
        yield return State("nobody carries", order with { HasCarriers = false });
        yield return State("not built yet", order with { Customer = "Tilda Crumb", Products = [flour, wheat], Coat = 1, Stature = Stature.Medium });
        yield return State("too few", order with { Products = [wheat with { There = 2, Shortage = Shortage.TooFewMade }], Currency = CurrencyType.Elixir });
        yield return State("kept for others", order with { Products = [powder] });
        yield return State("very long texts", largest with { Stature = Stature.Long, Coat = 2 });
        yield return State("on its way", order with { Products = [wheat with { There = 1 }], IsConfirmed = true });
        yield return State("near the top", order, z: -16);
        yield return State("at the edge", order, x: 9);

        static Exhibit State(string state, OrderFacts facts, float x = 0, float z = 0) => new("Order card", state, stand =>
        {
            var place = stand.Camera.Target + new Vector3(x, 0, z);
            var guest = new Art.Looks.MovingLook(() => Guests.Of(facts.Stature, facts.Coat), GuestMovements.Idle, 2.4f);
            stand.World.Children.Add(new("Guest") { LocalPosition = place, Components = { guest } });
            var answers = new Answers(
                Accepted: () => stand.Notification.ShowNotification("He waits. He has brought a book."),
                Rejected: () => stand.Notification.ShowNotification("He did not want it anyway."),
                Shown: _ => { });
            stand.Layers.Hud.Children.Add(new OrderDetail(stand.Camera, () => place + Vector3.UnitY, () => facts, answers));
        });
    }
}
