using Qel.Analytics;

namespace Qel.Shop;

/// <summary>An offer on the HUD: there while it is available, with the time that is left. It has a dot only when something there is free.</summary>
class OfferButton(OfferStall stall, HudRank rank, string icon, string name) : HudButton(rank, icon, name)
{
    [Inject] readonly IAPManager iap = null!;

    /// <summary>The modes of the HUD in which the button is hidden.</summary>
    public HudMode Avoids { get; init; } = HudMode.Beanstalk;

    protected override HudMode HiddenIn => Avoids;
    protected override bool IsShown => stall.Offer.IsAvailable;
    protected override TimeSpan? TimeLeft => stall.Offer.RemainingTime;
    protected override bool HasNews => stall.Offer.HasNews;
    protected override bool RemembersBadge => true;

    protected override void Begin() => RefreshOn(stall.Offer.Changed);

    protected override void Open()
    {
        var popup = stall.Popup;
        popup.FinishClosing();
        popup.Transition = FromHere();
        stall.Open();
        iap.CurrentPurchasePath = PurchasePath.MainscreenIcon;
        if (popup.IsOpen) popup.OnCloseViewAnimation += ComeAsUsual;
        else ComeAsUsual();

        void ComeAsUsual() => popup.Transition = Transition.Pop;
    }

    /// <summary>The popup grows out of the button, and goes back into it.</summary>
    Transition FromHere()
    {
        var tucked = new Phase(0.3f, Ease.OutCubic) { Shift = Button.CenterOnScreen - Game.Screen.Size / 2, Scale = 0.08f, Opacity = 0.6f };
        return new(tucked, tucked with { Seconds = 0.22f, Shape = Ease.InQuad });
    }
}
