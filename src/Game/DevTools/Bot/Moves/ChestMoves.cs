using Qel.Gacha;

namespace Qel.DevTools;

static class ChestMoves
{
    const float LookSeconds = 1.8f;

    extension(Hand hand)
    {
        /// <summary>Goes through a chest that is shown, card by card or straight to the end, and closes it.</summary>
        public void Empty(PopupOpenChest chest, bool skips)
        {
            if (skips && !chest.IsAtSummaryStage) hand.Press(PopupOpenChest.SkipId);
            while (!chest.IsAtSummaryStage)
            {
                int shown = chest.RewardIndex;
                hand.Wait(LookSeconds);
                hand.Press(PopupOpenChest.TapId, until: () => chest.RewardIndex > shown);
            }
            hand.Press(PopupView.CloseId);
        }
    }
}
