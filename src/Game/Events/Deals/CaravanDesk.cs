using Engine.World;
using Qel.App;
using Qel.Data;
using Qel.Locks;
using Qel.Orders;

namespace Qel.Events;

/// <summary>Hangs a sign over the merchant that follows his deal, opens his offers, and shows what he pays.</summary>
sealed class CaravanDesk(CaravanArea area) : Component
{
    public const string OffersId = "CaravanOffers", ClaimId = "ClaimDeal";
    enum Face { None, Offers, Progress, Details, Claim, Penalty }

    [Inject] readonly CaravanDeals deals = null!;
    [Inject] readonly CaravanOffline estimates = null!;
    [Inject] readonly UserData userData = null!;
    [Inject] readonly SignLayer signs = null!;
    [Inject] readonly Camera camera = null!;
    [Inject] readonly ViewManager views = null!;
    [Inject] readonly ResourcesBar purses = null!;
    [Inject] readonly SpriteUtil sprites = null!;
    [Inject] readonly FloatingTextEffectManager texts = null!;
    [Inject] readonly AudioManager audio = null!;
    [Inject] readonly TutorialManager tutorials = null!;
    [Inject] readonly ParticleInstanceManager effects = null!;
    readonly Element body = new();
    Vector3 top;
    Face shown;
    bool showsDetails;

    Face Wanted => area.Caravan == null ? Face.None
        : deals.Deal == null ? Face.Offers
        : deals.IsPenalty ? Face.Penalty
        : deals.IsClaimed ? Face.Claim
        : showsDetails ? Face.Details : Face.Progress;

    protected override void Start()
    {
        Listen<WorldStarted>(_ => signs.Children.Add(Fill(new WorldSign(() => top), body)));
        Listen<CaravanTapped>(_ => Answer());
        Listen<DealDelivered>(ShowPay);
    }

    protected override void Update(float seconds)
    {
        if (showsDetails && Game.Screen.Pointer.Pressed is { } pressed && !pressed.IsShownIn(body)) showsDetails = false;
        if (Wanted == shown) return;
        if (Wanted == Face.Claim && shown != Face.None) Celebrate();
        shown = Wanted;
        top = area.Caravan?.Top ?? top;
        body.Children.Clear();
        if (shown == Face.None) return;
        body.Children.Add(Make(shown));
        new TransitionPlayer(body).Enter(Transition.Pop);
    }

    Element Make(Face face) => face switch
    {
        Face.Offers => Call("scroll", "Deals", Theme.Gold, Buttons.GoldText).WithId(OffersId),
        Face.Claim => Call("check", "Claim", Theme.Green, Theme.ButtonText).WithId(ClaimId),
        Face.Progress => new CaravanStatusBubble(deals.Deal!, Answer),
        Face.Details => new CaravanDeal(deals.Deal!, sprites, Answer, AskForCancel),
        _ => new PenaltyDisplay(() => deals.PenaltyCountdown, () => deals.SkipPrice, () => userData.Gem, AskForSkip),
    };

    Button Call(string icon, string text, BoxStyle box, TextStyle style)
    {
        var button = Fill(new Button { Clicked = Answer }, Row(9, Icon(icon, 66), Line(text, style).CenteredVertically()));
        button.Beat(0.05f);
        return button.On(box with { Shadow = 6 }, 21, 14);
    }

    void Answer()
    {
        switch (Wanted)
        {
            case Face.Offers: ShowOffers(); break;
            case Face.Progress or Face.Details: showsDetails = !showsDetails; break;
            case Face.Claim:
                audio.PlaySFX("ClaimOrder", 0.7f);
                deals.ClaimReward();
                break;
        }
    }

    void ShowOffers()
    {
        showsDetails = false;
        var offers = deals.Offers();
        if (offers.Count > 0) views.Show(new PopupCaravanDealView(offers, estimates.CalculatingProcessTime, deals.AcceptDeal, deals.CaravanReject));
    }

    void AskForCancel() =>
        views.PopupConfirmationView.Show("CONFIRMATION", "CANCEL THIS TRADE?", deals.CaravanReject, onlyWhile: () => deals.Deal is { IsAccept: true });

    void AskForSkip()
    {
        if (tutorials.IsClickingDeliveryPointBlocked) return;
        views.PopupConfirmationView.Show("CONFIRMATION", "SKIP PENALTY?", deals.SkipPenaltyTime, onlyWhile: () => deals.IsPenalty);
    }

    void ShowPay(DealDelivered delivery)
    {
        var at = area.Owner.Position + CaravanArea.Stand + Vector3.UnitY;
        int pay = delivery.Units * delivery.Line.Reward;
        texts.SpawnRewardTextEffectWorldPos(at, delivery.Line.Currency, pay);
        purses.PlayGainResourceEffect(camera.Project(at), delivery.Units, delivery.Line.Currency);
        audio.PlaySFX("Coin", 0.4f, at);
    }

    void Celebrate()
    {
        audio.PlaySFX("OrderComplete", 0.5f);
        effects.Spawn("LevelUp", area.Owner.Position + CaravanArea.Stand + Vector3.UnitY);
    }
}
