namespace Qel.Analytics;

/// <summary>How the player found what was bought.</summary>
enum PurchasePath
{
    Shop, Popup, MainscreenIcon,
}
