using System.Globalization;
using Qel.Data;

namespace Qel.Features;

/// <summary>What follows from the records of boats.</summary>
static class BoatRecords
{
    const string DateFormat = "MM/dd/yyyy HH:mm:ss";

    extension(TradingBoatCabin cabin)
    {
        public ResourceData Wanted => cabin.ResourceDatas[0];
        public TradingRewardData Reward => cabin.RewardDatas[cabin.SelectRewardIndex];
        public int Missing => (int)(cabin.Wanted.Count - cabin.Wanted.CurrentValue);
    }

    extension(TradingBoatData boat)
    {
        public bool IsLoading => boat.TradingBoatStatus == TradingBoatStatus.Waiting;
        public bool IsUnloading => boat is { TradingBoatStatus: TradingBoatStatus.Returning, IsReturned: true };
        public bool IsMoored => boat.IsLoading || boat.IsUnloading;
        public bool IsFull => boat.Cabins.TrueForAll(cabin => cabin.Missing <= 0);
        public bool IsEmpty => boat.Cabins.TrueForAll(cabin => cabin.Reward.IsProvideProduct);

        /// <summary>Notes the time from which its countdown runs.</summary>
        public void Stamp(DateTime local) => boat.InitialDate = local.ToString(DateFormat, CultureInfo.InvariantCulture);

        /// <summary>What is left of its countdown. Nothing if its date cannot be read, and no more than all if the clock was set back.</summary>
        public double SecondsLeftAt(DateTime local)
        {
            if (!DateTime.TryParseExact(boat.InitialDate, DateFormat, CultureInfo.InvariantCulture, DateTimeStyles.None, out var start)) return 0;
            int seconds = boat.IsLeaved ? boat.LeaveTime : boat.ArriveTime;
            return Math.Clamp(seconds - (local - start).TotalSeconds, 0, seconds);
        }
    }
}
