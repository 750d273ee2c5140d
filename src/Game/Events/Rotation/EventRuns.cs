using Qel.Data;
using static Qel.Data.PreferenceKey;

namespace Qel.Events;

/// <summary>What the player's state tells of the run of an event in which he takes part, and of the one before. All dates are local.</summary>
static class EventRuns
{
    extension(UserData player)
    {
        /// <summary>The name of the running event: Caravan, Fiesta or Miner; empty when there is none.</summary>
        public string CurrentEventServerName
        {
            get => player.Values.Get(CURRENT_EVENT_SERVER_NAME, "");
            set => player.Values.Set(CURRENT_EVENT_SERVER_NAME, value);
        }

        public DateTime EventStartDate { get => player.DateOf(CARAVAN_TIME_DURATION); set => player.Values.Set(CARAVAN_TIME_DURATION, value); }
        public DateTime EventEndDate { get => player.DateOf(CARAVAN_END_TIME); set => player.Values.Set(CARAVAN_END_TIME, value); }
        public DateTime EventPreviousStartDate
        {
            get => player.DateOf(CARAVAN_PREVIOUS_START_TIME);
            set => player.Values.Set(CARAVAN_PREVIOUS_START_TIME, value);
        }
        public DateTime EventPreviousEndDate { get => player.DateOf(CARAVAN_PREVIOUS_END_TIME); set => player.Values.Set(CARAVAN_PREVIOUS_END_TIME, value); }
        /// <summary>When the player joined the running event.</summary>
        public DateTime UserJoinEventDate { get => player.DateOf(USER_JOIN_EVENT_CARAVAN_DATE); set => player.Values.Set(USER_JOIN_EVENT_CARAVAN_DATE, value); }

        /// <summary>Whether the player has joined the running event by the clock that is on the wall now, so that its calendar holds.</summary>
        public bool IsEventOfThisClock => player.UserJoinEventDate <= player.Game.Wall.Local;

        /// <summary>Less than nothing if the event is over.</summary>
        public TimeSpan EventTimeLeft => player.EventEndDate - player.Clocks.For(player.Game.Wall.Local, player.UserJoinEventDate);

        /// <summary>The times of the event are known.</summary>
        public bool HasStartEventBase { get => player.Values.Get(HAS_SETUP_TIME_CARAVAN, false); set => player.Values.Set(HAS_SETUP_TIME_CARAVAN, value); }
        /// <summary>The first event, which every player has for himself, is over.</summary>
        public bool HasPassedBasicEvent { get => player.Values.Get(HAS_MORE_CARAVAN, false); set => player.Values.Set(HAS_MORE_CARAVAN, value); }
        /// <summary>The last event is over, and no next one is known.</summary>
        public bool HasFinishedEvent { get => player.Values.Get(HAS_FINISHED_CARAVAN, false); set => player.Values.Set(HAS_FINISHED_CARAVAN, value); }
        /// <summary>The event is over, whichever kind it was, and is to be wiped once the player has seen its track.</summary>
        public bool HasShowCaravanRewardView
        {
            get => player.Values.Get(HAS_SHOW_REWARD_CARAVAN_VIEW, false);
            set => player.Values.Set(HAS_SHOW_REWARD_CARAVAN_VIEW, value);
        }

        DateTime DateOf(PreferenceKey key) => player.Values.Get(key, default(DateTime));
    }
}
