/*
 * Declares the reports of the beanstalk event as partial methods whose attributes say what is sent
 * to Appsflyer. The first string is the name of the report, the second lists its facts, parted by
 * spaces. A plain fact such as user_level stands for an argument under its outgoing name. With an
 * equals sign, the fact's name is on the left and what it holds is on the right: the fixed text
 * Beanstalk, or an argument such as beanstalkChangeSource. A new argument therefore has to be
 * added to both the parameters and the list.
 */
using Qel.Data;

namespace Qel.Analytics;

/// <summary>The beanstalk event.</summary>
partial class Reports
{
    /// <summary>
    /// The report's name is a general one, so only event_name=Beanstalk tells which event was
    /// shown. The same goes for opening, launching and leaving it.
    /// </summary>
    [Appsflyer("event_show", "user_level current_map max_map session_id total_playing_time event_name=Beanstalk event_loop")]
    public partial void LogEventBeanstalkShow(int userLevel, int mapId, int maxMap, int session, int totalPlayingTime, int eventLoop);

    [Appsflyer("event_open", "user_level current_map max_map session_id total_playing_time event_name=Beanstalk event_loop")]
    public partial void LogEventBeanstalkOpen(int userLevel, int mapId, int maxMap, int session, int totalPlayingTime, int eventLoop);

    /// <summary>
    /// From the launch on there is a running event to measure, so event_elapsed_time joins the
    /// facts that showing and opening send.
    /// </summary>
    [Appsflyer("event_launch", "user_level current_map max_map session_id total_playing_time event_elapsed_time event_name=Beanstalk event_loop")]
    public partial void LogEventBeanstalkLaunch(
        int userLevel, int mapId, int maxMap, int session, int totalPlayingTime, int elapsedTime, int eventLoop);

    /// <summary>
    /// The list is joined from two strings, and the space before the closing quote parts the last
    /// fact of one from the first of the next. Without it, they would run together as
    /// "event_name=Beanstalkevent_loop".
    /// </summary>
    [Appsflyer("event_exit",
        "user_level current_map max_map session_id total_playing_time event_elapsed_time event_spend_time event_name=Beanstalk " +
        "event_loop")]
    public partial void LogEventBeanstalkExit(
        int userLevel, int mapId, int maxMap, int session, int totalPlayingTime, int elapsedTime, int spendTime, int eventLoop);

    /// <summary>
    /// Besides the level, this carries the player's gold, gems and elixir, so the caller has to
    /// pass what he holds at that moment.
    /// </summary>
    [Appsflyer("beanstalk_level_start",
        "user_level current_map max_map session_id total_playing_time current_gold current_gem current_elixir " +
        "event_elapsed_time event_name=Beanstalk beanstalk_level worker_level beanstalk_branch_index event_loop")]
    public partial void LogEventBeanstalkLevelStart(
        int userLevel, int mapId, int maxMap, int session, int totalPlayingTime, float gold, float gem, float elixir,
        int elapsedTime, int beanstalkLevel, int workerLevel, int branchIndex, int eventLoop);

    /// <summary>
    /// Sends the same facts in the same order as the start of a level, so that the two can be set
    /// against each other. A change to one list belongs in the other, too.
    /// </summary>
    [Appsflyer("beanstalk_level_complete",
        "user_level current_map max_map session_id total_playing_time current_gold current_gem current_elixir " +
        "event_elapsed_time event_name=Beanstalk beanstalk_level worker_level beanstalk_branch_index event_loop")]
    public partial void LogEventBeanstalkLevelComplete(
        int userLevel, int mapId, int maxMap, int session, int totalPlayingTime, float gold, float gem, float elixir,
        int elapsedTime, int beanstalkLevel, int workerLevel, int branchIndex, int eventLoop);

    /// <summary>
    /// The list does not follow the order of the parameters: worker_level is second here, but
    /// workerLevel is the seventh argument. Facts are matched by name, not by place.
    /// </summary>
    [Appsflyer("beanstalk_merge_worker",
        "user_level worker_level current_map max_map beanstalk_max_level event_name=Beanstalk session_id total_playing_time " +
        "event_elapsed_time merge_type event_loop")]
    public partial void LogEventBeanstalkMergeWorker(
        int userLevel, int mapId, int maxMap, int session, int totalPlayingTime, int elapsedTime,
        int workerLevel, int beanstalkMaxLevel, MergeType mergeType, int eventLoop);

    /// <summary>
    /// The only report here with neither event_name nor event_loop, and it takes no eventLoop
    /// argument. Its own name alone ties it to the beanstalk.
    /// </summary>
    [Appsflyer("beanstalk_double_speed", "user_level current_map max_map beanstalk_max_level session_id total_playing_time event_elapsed_time")]
    public partial void LogEventBeanstalkDoubleSpeed(
        int userLevel, int mapId, int maxMap, int session, int totalPlayingTime, int elapsedTime, int beanstalkMaxLevel);

    /// <summary>
    /// The last argument goes out as change_source, which the equals sign spells out. Renaming the
    /// parameter means changing the right side of it as well. The amounts before and after are both
    /// passed in; nothing is worked out here.
    /// </summary>
    [Appsflyer("beanstalk_fruit_change",
        "user_level current_map max_map beanstalk_max_level session_id total_playing_time event_elapsed_time " +
        "event_name=Beanstalk fruit_type fruit_before fruit_after fruit_amount change_type change_source=beanstalkChangeSource " +
        "event_loop")]
    public partial void LogEventBeanstalkFruitChange(
        int userLevel, int mapId, int maxMap, int session, int totalPlayingTime, int elapsedTime,
        int beanstalkMaxLevel, BeanstalkFruitType fruitType, int fruitBefore, int fruitAfter, int fruitAmount,
        ResourceChangeType changeType, BeanstalkChangeSource beanstalkChangeSource, int eventLoop);

    /// <summary>
    /// Tells which reward was exchanged only by its id, with no price or amount of fruit.
    /// </summary>
    [Appsflyer("beanstalk_reward_exchange",
        "user_level current_map max_map beanstalk_max_level event_name=Beanstalk event_loop session_id total_playing_time " +
        "event_elapsed_time reward_id")]
    public partial void LogEventBeanstalkRewardExchange(
        int userLevel, int mapId, int maxMap, int session, int totalPlayingTime,
        int elapsedTime, int beanstalkMaxLevel, int rewardId, int eventLoop);

    /// <summary>
    /// Sends the two kinds of fruit in the piggy bank as separate counts, as they are when the
    /// player looks at it.
    /// </summary>
    [Appsflyer("beanstalk_piggy_bank_view",
        "user_level current_map max_map beanstalk_max_level session_id total_playing_time event_elapsed_time piggy_fruit_normal " +
        "piggy_fruit_polychrome event_name=Beanstalk event_loop")]
    public partial void LogEventBeanstalkPiggyBank_View(
        int userLevel, int mapId, int maxMap, int session, int totalPlayingTime, int elapsedTime,
        int beanstalkMaxLevel, int piggyFruitNormal, int piggyFruitPolychrome, int eventLoop);

    /// <summary>
    /// Has the same facts as the view report, so that looking and claiming can be compared. The
    /// fruit counts are arguments, so the caller has to read them before the claim empties the
    /// bank, if they are to tell what was claimed.
    /// </summary>
    [Appsflyer("beanstalk_piggy_bank_claim",
        "user_level current_map max_map beanstalk_max_level session_id total_playing_time event_elapsed_time piggy_fruit_normal " +
        "piggy_fruit_polychrome event_name=Beanstalk event_loop")]
    public partial void LogEventBeanstalkPiggyBank_Claim(
        int userLevel, int mapId, int maxMap, int session, int totalPlayingTime, int elapsedTime,
        int beanstalkMaxLevel, int piggyFruitNormal, int piggyFruitPolychrome, int eventLoop);
}
