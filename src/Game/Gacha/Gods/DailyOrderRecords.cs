using Qel.Data;

namespace Qel.Gacha;

/// <summary>A count of the day's orders for each god, for boons that come with every so many. No god has such a boon yet.</summary>
static class DailyOrderRecords
{
    extension(KnownGods gods)
    {
        [Unused] public int GetOrderCompleted(PantheonType type) => gods.PantheonData.CompleteOrder.GetValueOrDefault(type);

        /// <summary>Counts an order for a god. The first of a day wipes what is left of the day before, also rewards that were put aside.</summary>
        [Unused]
        public void CompleteOrder(PantheonType type, DateTime utc)
        {
            var data = gods.PantheonData;
            if (data.DayOfYearRecord != utc.DayOfYear)
            {
                data.DayOfYearRecord = utc.DayOfYear;
                data.OrderCompleted = 0;
                data.CompleteOrder.Clear();
                data.CompleteOrderTotal.Clear();
                data.UnClaimRewards.Clear();
            }
            data.CompleteOrder[type] = gods.GetOrderCompleted(type) + 1;
            data.CompleteOrderTotal[type] = data.CompleteOrderTotal.GetValueOrDefault(type) + 1;
        }

        [Unused]
        public void CheckResetOrderAtThreshold(PantheonType type, int threshold)
        {
            if (gods.GetOrderCompleted(type) >= threshold) gods.PantheonData.CompleteOrder[type] = 0;
        }
    }
}
