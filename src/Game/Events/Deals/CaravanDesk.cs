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
    /// <summary>Seconds for which details that have opened by themselves stay, whatever the player does meanwhile.</summary>
    const float TimeToSee = 1.5f;
    [Inject] readonly CaravanDeals deals = null!;
    [Inject] readonly CaravanOffline estimates = null!;
    [Inject] readonly UserData userData = null!;
    [Inject] readonly SignLayer signs = null!;
    [Inject] readonly Camera camera = null!;
    [Inject] readonly ViewManager views = null!;
    [Inject] readonly StartupPopups startup = null!;
    [Inject] readonly ResourcesBar purses = null!;
    [Inject] readonly SpriteUtil sprites = null!;
    [Inject] readonly FloatingTextEffectManager texts = null!;
    [Inject] readonly AudioManager audio = null!;
    [Inject] readonly TutorialManager tutorials = null!;
    [Inject] readonly ParticleInstanceManager effects = null!;
    WorldSign sign = null!;
    Vector3 top;
    DealFace before;
    bool showsDetails;
    float shownFor;
    /// <summary>The deal whose details the player has seen in this visit. They open by themselves, as nobody would guess that the sign can be pressed.</summary>
    CaravanProperties? introduced;

    DealFace Face => area.Caravan == null ? DealFace.None
        : deals.Deal == null ? DealFace.Offers
        : deals.IsPenalty ? DealFace.Penalty
        : deals.IsClaimed ? DealFace.Claim
        : showsDetails ? DealFace.Details : DealFace.Progress;

    bool IsNew => deals.Deal != introduced;
    bool MayIntroduce => startup.IsSetupComplete && views.IsViewQueueEmpty && !views.BlockOverworldInteraction && Game.Screen.Pointer.IsResting;
    bool IsInSight => !sign.IsAway && (!views.BlockOverworldInteraction || views.Covered != default); // some screens stand beside the world

    /// <summary>Makes the page of the town hall's screen that shows the same as the sign.</summary>
    public DealDisplay MakePage() => new(
        () => Face == DealFace.Progress ? DealFace.Details : Face,
        face => PageOf(face, face == DealFace.Details ? new CaravanDeal(deals.Deal!, sprites, AskForCancel) : Make(face).Centered()));

    public static Element PageOf(DealFace face, Element control)
    {
        string words = face switch
        {
            DealFace.None => "The next buyer is on his way.",
            DealFace.Offers => "A buyer is here, with three ideas.",
            DealFace.Claim => "He has all he wanted, and has paid. Send him off, and the next one comes.",
            DealFace.Penalty => "The buyer sulks. He will leave when he is done.",
            _ => "He pays for every piece as it comes.",
        };
        return Column(24, Icon("scroll", 150).Centered(), Note(words).Middle(), control).CenteredVertically();
    }

    protected override void Start()
    {
        sign = Fill(new WorldSign(() => top) { Kind = SignKind.Call, Reach = 400 }, new DealDisplay(() => Face, Make)); // details are large
        Listen<WorldStarted>(_ => signs.Children.Add(sign));
        Listen<CaravanTapped>(_ => Answer());
        Listen<DealDelivered>(ShowPay);
        Game.Screen.Pointer.Clicked += CloseUnlessInside;
    }

    protected override void Destroyed() => Game.Screen.Pointer.Clicked -= CloseUnlessInside;

    protected override void Update(float seconds)
    {
        if (Game.Screen.Pointer.Dragged is { } dragged) CloseUnlessInside(dragged);
        if (Face == DealFace.Progress && IsNew && MayIntroduce) (showsDetails, shownFor) = (true, 0);
        if (Face == DealFace.Details && IsInSight && (shownFor += seconds) > TimeToSee) introduced = deals.Deal;
        if (Face == DealFace.Claim && before is DealFace.Progress or DealFace.Details) Celebrate();
        before = Face;
        top = area.Caravan?.Top ?? top;
    }

    void CloseUnlessInside(Element used) => showsDetails &= IsNew || used.IsShownIn(sign) || used.IsShownIn(views);

    Element Make(DealFace face) => face switch
    {
        DealFace.Offers => Call("scroll", "Deals", Theme.Gold, Buttons.GoldText).WithId(OffersId),
        DealFace.Claim => Call("check", "Send off", Theme.Green, Theme.ButtonText, collects: true).WithId(ClaimId),
        DealFace.Progress => new CaravanStatusBubble(deals.Deal!, Answer),
        DealFace.Details => new CaravanDeal(deals.Deal!, sprites, CancelOnceSeen, () => ShowDetails(false)).Wide(470),
        DealFace.Penalty => new PenaltyDisplay(() => deals.PenaltyCountdown, () => deals.SkipPrice, () => userData.Gem, AskForSkip),
        _ => new(),
    };

    Button Call(string icon, string text, BoxStyle box, TextStyle style, bool collects = false)
    {
        var button = Fill(new Button { Clicked = Answer, Collects = collects }, Row(9, Icon(icon, 66), Line(text, style).CenteredVertically()));
        button.Beat(0.05f);
        return button.On(box with { Shadow = 6 }, 21, 14);
    }

    void Answer()
    {
        switch (Face)
        {
            case DealFace.Offers: ShowOffers(); break;
            case DealFace.Progress or DealFace.Details: ShowDetails(true); break;
            case DealFace.Claim:
                audio.PlaySFX("ClaimOrder", 0.7f);
                deals.ClaimReward();
                break;
        }
    }

    /// <summary>The player has asked for it, so they need not open by themselves any more.</summary>
    void ShowDetails(bool value) => (introduced, showsDetails) = (deals.Deal, value);

    void ShowOffers()
    {
        showsDetails = false;
        var offers = deals.Offers();
        if (offers.Count == 0) return;
        views.Show(new PopupCaravanDealView(offers, estimates.CalculatingProcessTime, Accept, deals.CaravanReject)
        {
            MerchantPos = () => camera.Project(top),
            Penalty = deals.RejectPenalty,
        });
    }

    void Accept(CaravanProperties offer)
    {
        audio.PlaySFX("CardFlies", 0.7f);
        deals.AcceptDeal(offer);
    }

    /// <summary>What has just opened by itself may have come under a press that was meant for something else.</summary>
    void CancelOnceSeen()
    {
        if (!IsNew) AskForCancel();
    }

    void AskForCancel() =>
        views.PopupConfirmationView.Show("CONFIRMATION", "CANCEL THIS TRADE?", deals.CaravanReject, onlyWhile: () => deals.Deal is { IsAccept: true }, isBinding: false);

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
