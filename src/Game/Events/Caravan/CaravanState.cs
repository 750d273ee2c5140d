using Qel.Data;
using static Qel.Data.PreferenceKey;

namespace Qel.Events;

/// <summary>What is kept of the caravan event. Both its forms share most of it, since only one runs at a time.</summary>
sealed class CaravanPart : PlayerPart
{
    public CaravanPart(UserData player) : base(player)
    {
        Claims = player.Values.Packed<List<CaravanRewardData>>(CARAVAN_REWARD_DATA);
        foreach (var points in (CurrencyType[])[CurrencyType.CaravanPoint, CurrencyType.FiestaPoint])
            player.AddCurrency(points, () => player.CaravanPoint, amount => player.CaravanPoint += amount);
    }

    public Subject<Unit> OnCaravanPointChanged { get; } = new();
    /// <summary>The run is wiped.</summary>
    [Unused] public Subject<Unit> OnResetCaravanData { get; } = new();

    /// <summary>What was taken of the reward track.</summary>
    public PreferenceProperty<List<CaravanRewardData>> Claims { get; }
    /// <summary>The better reward track is bought.</summary>
    public bool HasActiveCaravanVipMode { get => Values.Get(HAS_ACTIVE_CARAVAN_VIP_MODE, false); set => Values.Set(HAS_ACTIVE_CARAVAN_VIP_MODE, value); }

    /// <summary>The server's board knows the player.</summary>
    public bool HasRegisterLeaderBoardCaravan
    {
        get => Values.Get(HAS_REGISTER_LEADERBOARD_CARAVAN, false);
        set => Values.Set(HAS_REGISTER_LEADERBOARD_CARAVAN, value);
    }
    public int FinalCaravanLeaderboardRank { get => Values.Get(FINAL_CARAVAN_LEADERBOARD_RANK, 0); set => Values.Set(FINAL_CARAVAN_LEADERBOARD_RANK, value); }
    public int FinalCaravanPoint { get => Values.Get(FINAL_CARAVAN_POINT, 0); set => Values.Set(FINAL_CARAVAN_POINT, value); }

    /// <summary>The player has left a deal behind, which his orcs go on with.</summary>
    public bool HasProcessingCaravan { get => Values.Get(HAS_PROCESSING_TIME_CARAVAN, false); set => Values.Set(HAS_PROCESSING_TIME_CARAVAN, value); }
    /// <summary>When he left it, in universal time.</summary>
    public DateTime CaravanDateProcessing { get => Values.Get(PROCESSING_DATE_CARAVAN, default(DateTime)); set => Values.Set(PROCESSING_DATE_CARAVAN, value); }
    /// <summary>How long it would take from then on; below 0 if nobody works on it.</summary>
    public float CaravanMinuteProcessing { get => Values.Get(PROCESSING_MINUTE_CARAVAN, 0f); set => Values.Set(PROCESSING_MINUTE_CARAVAN, value); }

    // Each form has these for itself: how many runs the player has joined, and the codes of those that he has seen announced, and seen running.

    public int EventIndexV2 { get => Values.Get(CARAVAN_EVENT_INDEX_v2, 0); set => Values.Set(CARAVAN_EVENT_INDEX_v2, value); }
    public int EventFiestaIndex { get => Values.Get(FIESTA_EVENT_INDEX, 0); set => Values.Set(FIESTA_EVENT_INDEX, value); }
    public string NotiEventCaravanCard { get => Values.Get(CARAVAN_EVENT_NOTI_CARD, ""); set => Values.Set(CARAVAN_EVENT_NOTI_CARD, value); }
    public string NotiEventCaravanButtonGo { get => Values.Get(CARAVAN_EVENT_NOTI_BUTTON_GO, ""); set => Values.Set(CARAVAN_EVENT_NOTI_BUTTON_GO, value); }
    public string NotiEventFiestaCard { get => Values.Get(FIESTA_EVENT_NOTI_CARD, ""); set => Values.Set(FIESTA_EVENT_NOTI_CARD, value); }
    public string NotiEventFiestaButtonGo { get => Values.Get(FIESTA_EVENT_NOTI_BUTTON_GO, ""); set => Values.Set(FIESTA_EVENT_NOTI_BUTTON_GO, value); }

    KeptValues Values => Player.Values;
}

/// <summary>What the player's state tells of the caravan event.</summary>
static class CaravanState
{
    extension(UserData player)
    {
        public float CaravanPoint
        {
            get => player.Values.Get(EVENT_POINT, 0f);
            set => player.Values.Set(EVENT_POINT, value, player.Part<CaravanPart>().OnCaravanPointChanged);
        }

        /// <summary>Whether the town hall of the present world is built.</summary>
        public bool IsUnlockedCaravan
        {
            get => player.MapData.IsUnlockCaravan;
            set
            {
                player.MapData.IsUnlockCaravan = value;
                player.SaveMapData();
            }
        }

        /// <summary>Keeps the deal of the present world, of which there is only one.</summary>
        public void AddCaravan(CaravanProperties deal)
        {
            player.MapData.CaravanDatas = deal;
            player.SaveMapData();
        }

        public void RemoveCaravan()
        {
            player.MapData.CaravanDatas = null;
            player.SaveMapData();
        }
    }
}
