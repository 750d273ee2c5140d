using static Qel.Data.PreferenceKey;

namespace Qel.Data;

/// <summary>Which event goes on, and when.</summary>
partial class UserData
{
    /// <summary>The name of the running event: Caravan, Fiesta or Miner; empty when there is none.</summary>
    public string CurrentEventServerName { get => values.Get(CURRENT_EVENT_SERVER_NAME, ""); set => values.Set(CURRENT_EVENT_SERVER_NAME, value); }
    public DateTime EventStartDate { get => values.Get(CARAVAN_TIME_DURATION, default(DateTime)); set => values.Set(CARAVAN_TIME_DURATION, value); }
    public DateTime EventEndDate { get => values.Get(CARAVAN_END_TIME, default(DateTime)); set => values.Set(CARAVAN_END_TIME, value); }
    public DateTime EventPreviousStartDate
    {
        get => values.Get(CARAVAN_PREVIOUS_START_TIME, default(DateTime));
        set => values.Set(CARAVAN_PREVIOUS_START_TIME, value);
    }
    public DateTime EventPreviousEndDate
    {
        get => values.Get(CARAVAN_PREVIOUS_END_TIME, default(DateTime));
        set => values.Set(CARAVAN_PREVIOUS_END_TIME, value);
    }
    /// <summary>When the player joined the running event, also a miner event.</summary>
    public DateTime UserJoinEventDate
    {
        get => values.Get(USER_JOIN_EVENT_CARAVAN_DATE, default(DateTime));
        set => values.Set(USER_JOIN_EVENT_CARAVAN_DATE, value);
    }

    /// <summary>The times of the event are known.</summary>
    public bool HasStartEventBase { get => values.Get(HAS_SETUP_TIME_CARAVAN, false); set => values.Set(HAS_SETUP_TIME_CARAVAN, value); }
    /// <summary>The first event, which every player has for himself, is over.</summary>
    public bool HasPassedBasicEvent { get => values.Get(HAS_MORE_CARAVAN, false); set => values.Set(HAS_MORE_CARAVAN, value); }
    /// <summary>The last event is over, and no next one is known.</summary>
    public bool HasFinishedEvent { get => values.Get(HAS_FINISHED_CARAVAN, false); set => values.Set(HAS_FINISHED_CARAVAN, value); }
    /// <summary>The player is still on the map of an event that is over. What he would get there now is lost.</summary>
    public bool IsEventOverHere =>
        CurrentMapType != MapType.Normal && CurrentEventServerName != "" && (HasFinishedEvent || EventEndDate <= game.Wall.Local);

    /// <summary>The events, by their codes, of which the player has seen the notice.</summary>
    public string NotiEventCaravanCard { get => values.Get(CARAVAN_EVENT_NOTI_CARD, ""); set => values.Set(CARAVAN_EVENT_NOTI_CARD, value); }
    public string NotiEventCaravanButtonGo { get => values.Get(CARAVAN_EVENT_NOTI_BUTTON_GO, ""); set => values.Set(CARAVAN_EVENT_NOTI_BUTTON_GO, value); }
    public string NotiEventFiestaCard { get => values.Get(FIESTA_EVENT_NOTI_CARD, ""); set => values.Set(FIESTA_EVENT_NOTI_CARD, value); }
    public string NotiEventFiestaButtonGo { get => values.Get(FIESTA_EVENT_NOTI_BUTTON_GO, ""); set => values.Set(FIESTA_EVENT_NOTI_BUTTON_GO, value); }

    /// <summary>The runs whose first showing is reported, as "EventOpen_Caravan_2".</summary>
    public PreferenceProperty<HashSet<string>> ShownEvents { get; } = values.Json<HashSet<string>>(SHOWN_EVENTS);
    public PreferenceProperty<OfflinePay> EventOfflinePay { get; } = values.Json<OfflinePay>(EVENT_OFFLINE_PAY);

    public int GetEventMapId() => CurrentEventSkin == EventSkinType.Fiesta ? GameDefine.FIESTA_EVENT_MAP_ID : GameDefine.CARAVAN_EVENT_MAP_ID;
}
