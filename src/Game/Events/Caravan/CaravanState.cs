using Qel.Data;
using static Qel.Data.PreferenceKey;

namespace Qel.Events;

/// <summary>What is kept of the caravan event. Both its forms share it, since only one runs at a time.</summary>
sealed class CaravanState : PlayerPart
{
    public CaravanState(UserData player) : base(player)
    {
        Claims = player.Values.Packed<List<CaravanRewardData>>(CARAVAN_REWARD_DATA);
        foreach (var points in (CurrencyType[])[CurrencyType.CaravanPoint, CurrencyType.FiestaPoint])
            player.AddCurrency(points, () => player.CaravanPoint, amount => player.CaravanPoint += amount);
    }

    public Subject<Unit> PointsChanged { get; } = new();
    /// <summary>What was taken of the reward track.</summary>
    public PreferenceProperty<List<CaravanRewardData>> Claims { get; }

    /// <summary>The player has left a deal behind, which his orcs go on with.</summary>
    public bool HasDeal { get => Player.Values.Get(HAS_PROCESSING_TIME_CARAVAN, false); set => Player.Values.Set(HAS_PROCESSING_TIME_CARAVAN, value); }
    /// <summary>When he left it, in universal time.</summary>
    public DateTime DealLeftAt { get => Player.Values.Get(PROCESSING_DATE_CARAVAN, default(DateTime)); set => Player.Values.Set(PROCESSING_DATE_CARAVAN, value); }
    /// <summary>How long it would take from then on; below 0 if nobody works on it.</summary>
    public float DealMinutes { get => Player.Values.Get(PROCESSING_MINUTE_CARAVAN, 0f); set => Player.Values.Set(PROCESSING_MINUTE_CARAVAN, value); }
}

static class CaravanPoints
{
    extension(UserData player)
    {
        public float CaravanPoint
        {
            get => player.Values.Get(EVENT_POINT, 0f);
            set => player.Values.Set(EVENT_POINT, value, player.Part<CaravanState>().PointsChanged);
        }
    }
}
