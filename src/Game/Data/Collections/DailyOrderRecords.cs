namespace Qel.Data;

/// <summary>A count of the day's orders for each god, for boons that come with every so many.</summary>
partial class UserData
{
    public int GetOrderCompleted(PantheonType type) => PantheonData.CompleteOrder.GetValueOrDefault(type);

    /// <summary>The first of a day wipes what is left of the day before, also rewards that were put aside.</summary>
    public void CompleteOrder(PantheonType type)
    {
        var data = PantheonData;
        if (data.DayOfYearRecord != game.Wall.Utc.DayOfYear)
        {
            data.DayOfYearRecord = game.Wall.Utc.DayOfYear;
            data.OrderCompleted = 0;
            data.CompleteOrder.Clear();
            data.CompleteOrderTotal.Clear();
            data.UnClaimRewards.Clear();
        }
        data.CompleteOrder[type] = GetOrderCompleted(type) + 1;
        data.CompleteOrderTotal[type] = data.CompleteOrderTotal.GetValueOrDefault(type) + 1;
    }

    public void CheckResetOrderAtThreshold(PantheonType type, int threshold)
    {
        if (GetOrderCompleted(type) >= threshold) PantheonData.CompleteOrder[type] = 0;
    }
}
