/*
 * Changes the saved record of a fest, while MarketFestManager decides when to do so and saves it.
 */
using Qel.Data;

namespace Qel.Events;

/// <summary>What happens to the record of a fest.</summary>
static class FestRules
{
    extension(MarketFestData fest)
    {
        /// <summary>Begins or ends a fest.</summary>
        public void Activate(bool value, DateTime now, ResourceType? promotedProduct = null)
        {
            fest.IsActive = value;
            fest.LastActiveTime = now;
            // Ending passes no product, so the last one stays for the closing popup.
            fest.PromotedProduct = promotedProduct ?? fest.PromotedProduct;
            // The same clock then counts the cooldown.
            fest.CurrentProgress = 0;
            fest.IsBoostActive = false;
            fest.UIButtonClickCount = 0;
            fest.IsStartPending = true;
            // The sums survive the end, because the popup shows them; only a new fest clears them.
            if (!value) return;
            fest.ActivationCount++;
            fest.AccumulatedOrders = fest.AccumulatedExp = fest.AccumulatedGold = fest.AccumulatedElixir = 0;
        }

        /// <summary>The player has been told.</summary>
        public void StartEvent() => fest.IsStartPending = false;

        public void IncreaseUIButtonClick() => fest.UIButtonClickCount++;
    }
}
