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
        /// <summary>The carriers are to empty it, and have not done so yet.</summary>
        public bool IsToBeEmptied => cabin.Wanted.IsClaimed && !cabin.Reward.IsProvideProduct;
        public int Missing => (int)(cabin.Wanted.Count - cabin.Wanted.CurrentValue);
    }

    extension(TradingBoatData boat)
    {
        public bool IsLoading => boat.TradingBoatStatus == TradingBoatStatus.Waiting;
        public bool IsUnloading => boat is { TradingBoatStatus: TradingBoatStatus.Returning, IsReturned: true };
        public bool IsMoored => boat.IsLoading || boat.IsUnloading;
        public bool IsFull => boat.Cabins.TrueForAll(cabin => cabin.Missing <= 0);
        public bool IsEmpty => boat.Cabins.TrueForAll(cabin => cabin.Reward.IsProvideProduct);

        /// <summary>When the boat's countdown has begun, in <see cref="UserData.HomeTime"/>. Long ago if that cannot be read.</summary>
        public DateTime Start
        {
            get => DateTime.TryParseExact(boat.InitialDate, DateFormat, CultureInfo.InvariantCulture, DateTimeStyles.None, out var start) ? start : default;
            set => boat.InitialDate = value.ToString(DateFormat, CultureInfo.InvariantCulture);
        }

        /// <summary>What is left of its countdown.</summary>
        public double SecondsLeftAt(DateTime home) => Math.Max(0, (boat.IsLeaved ? boat.LeaveTime : boat.ArriveTime) - (home - boat.Start).TotalSeconds);
    }
}
