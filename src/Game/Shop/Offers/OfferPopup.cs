using Qel.Analytics;

namespace Qel.Shop;

/// <summary>An offer's popup. It is filled anew whenever the offer changes, and does not open for one that is gone.</summary>
abstract class OfferPopup<T>(string title, string ribbon) : PopupView(title, ribbon) where T : Offer
{
    [Inject] protected readonly T offer = null!;
    [Inject] protected readonly Showcase showcase = null!;
    [Inject] protected readonly IAPManager iap = null!;
    readonly Rows body = new() { Gap = 24 };

    protected virtual bool MayOpen => offer.IsAvailable;

    /// <summary>What it holds now, from top to bottom.</summary>
    protected abstract Element[] Lay();

    public override void Show(bool playAnimation = true)
    {
        if (MayOpen) base.Show(playAnimation);
    }

    protected override void OnInit() => Hold(body);

    protected override void OnShow()
    {
        iap.CurrentPurchasePath = PurchasePath.Popup;
        WhileOpen(offer.Changed.Subscribe(_ => MarkStale()));
    }

    protected override void OnRefresh()
    {
        body.Children.Clear();
        Fill(body, Lay());
    }
}
