/*
 * Turns the events of IAPManager into popups of the current world. A purchase brings up the
 * loading popup, and success, waiting or failure takes it down; goods arrive separately as
 * GoodsReceived, also when they are given without the store. The subscriptions end with this
 * component, as IAPManager outlives it.
 */
namespace Qel.Shop;

/// <summary>Shows in a world how a purchase goes: the wait, the failure, the goods.</summary>
sealed class IAPEventListener : Component
{
    const float LongestWait = 10;
    [Inject] readonly IAPManager iap = null!;
    [Inject] readonly LoadingPopup loading = null!;
    [Inject] readonly ViewManager views = null!;
    [Inject] readonly StartupPopups startup = null!;

    protected override void Wake()
    {
        iap.OnPurchaseInitiatedEvent.Subscribe(_ => loading.Show(LongestWait)).UntilDestroyed(this);
        iap.OnPurchaseSuccessEvent.Subscribe(_ => loading.Hide()).UntilDestroyed(this);
        iap.OnPurchaseWaitsEvent.Subscribe(_ => ShowDelay()).UntilDestroyed(this);
        iap.OnPurchaseFailedEvent.Subscribe(ShowFailure).UntilDestroyed(this);
        Listen<GoodsReceived>(received => ShowGoods(received.Goods));
    }

    void ShowDelay()
    {
        loading.Hide();
        views.PopupConfirmationView.Show("PAID", "The event was over first. What you have bought is kept, and comes at the next one that can use it.");
    }

    void ShowFailure(string message)
    {
        // BuyProductId announces the start before it looks for obstacles, so the loading popup has
        // been asked for even if the store never was.
        loading.Hide();
        views.PopupConfirmationView.Show("FAILURE", message);
    }

    void ShowGoods(Goods goods)
    {
        var popup = views.Get<PopupIAPRewardView>();
        // Must precede Show, which does nothing while no goods are waiting.
        popup.Add(goods);
        if (startup.IsSetupComplete) popup.Show();
        else views.Enqueue(popup);
    }
}
