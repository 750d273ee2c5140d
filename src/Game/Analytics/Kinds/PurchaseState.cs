namespace Qel.Analytics;

/// <summary>How far the store is with a purchase.</summary>
enum PurchaseState
{
    Paid, Deferred,
}
