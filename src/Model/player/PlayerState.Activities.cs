/*
 * Holds the models of the activities and hands each server message to the one it concerns.
 * Scheduled activities are found by type in ActivityStates, login and hero activities in
 * dictionaries of their own, and the others are single objects that get their messages forwarded.
 * Opening and closing a scheduled activity raise an event here; the remaining methods only pass
 * the data on.
 */
namespace Banners;

/// <summary>Seasonal activities: routes server pushes to each activity's model.</summary>
public sealed partial class PlayerState
{
    /// <summary>
    /// Raised after the activity's state has been updated, with the type as the key into
    /// ActivityStates.
    /// </summary>
    public Action<E_g_activity_type> eventActivityNew = delegate { };
    public Action<E_g_activity_type> eventActivityClose = delegate { };

    /// <summary>The schedules of server-controlled activities.</summary>
    public OrderedDictionary<E_g_activity_type, ActivityState> ActivityStates { get; } = [];

    public ActivityLuckRound LuckRoundActivity { get; }
    public ActivityOncePay OncePayActivity { get; }
    public EnergyActiviteState EnergyActivite { get; }
    /// <summary>
    /// Starts empty and grows as messages arrive, one entry for each login activity type.
    /// </summary>
    public OrderedDictionary<byte, ActivityLogin> LoginActivites { get; } = [];
    public FundState fundState { get; }
    public ActivityLuckyDrawState luckyDrawState { get; }
    public ActivityConsumeState ConsumeActivity { get; }
    public RoutineListState routineListState { get; }
    public ActivityExchange ActivityExchange { get; }
    public ActivityPowerRank ActivityPowerState { get; }
    public AchievementState achievementState { get; }
    public SevenDayActivitiesState sevenDayActivitiesState { get; }
    /// <summary>
    /// Entries must exist before their messages arrive, because HeroActivityUpdate does not create
    /// them.
    /// </summary>
    public OrderedDictionary<E_g_hero_activity, HeroActivityState> heroActivityStates { get; } = [];
    public ActivityLevelupState activityLevelupState { get; }
    public ActivityConsumeDailyState activityConsumeDailyState { get; }
    public MicropaymentsActivityState MicropaymentsActivity { get; }

    /// <summary>A type that is not in the table gets a state that never opens.</summary>
    public ActivityState ActivitySlot(E_g_activity_type type) =>
        ActivityStates.GetValueOrDefault(type) ?? new(mgr_.g_activity_type_k.RowOrEmpty((byte)type), this);

    /// <summary>
    /// Accepts only types that already have an entry. Unlike ActivitySlot, it makes no state for a
    /// missing type: it logs a warning and raises no event.
    /// </summary>
    public void ActivityNew(cs_activity s)
    {
        var type = (E_g_activity_type)s.type;
        if (!ActivityStates.TryGetValue(type, out var activity))
        {
            Log.Warning($"Activity {s.type} is not one that the server opens.");
            return;
        }
        // Updated before the event, so a listener that looks the type up finds the new schedule.
        activity.update(s);
        eventActivityNew(type);
    }

    public void ActivityClose(cs_uint8 s)
    {
        var type = (E_g_activity_type)s.value;
        if (!ActivityStates.TryGetValue(type, out var activity))
        {
            Log.Warning($"Activity {s.value} is not one that the server closes.");
            return;
        }
        // The entry is closed but stays in the dictionary, so a later ActivityNew can open the
        // same object again.
        activity.close();
        eventActivityClose(type);
    }

    public void LoginActivityUpdate(cs_activity_login s)
    {
        // The first message of a type creates its model and later ones update that same object, so
        // references to it stay valid.
        if (LoginActivites.TryGetValue(s.type, out var activity)) activity.UpdateActivite(s);
        else LoginActivites.Add(s.type, new ActivityLogin(s, this));
    }

    public void OncePayActivityUpdate(cs_activity_once_pay s) => OncePayActivity.UpdateActivity(s);
    public void OncePayActivityRewardUpdate(cs_activity_once_pay_reward s) => OncePayActivity.UpdateReward(s);
    public void UpdateConsumeActivity(cs_activity_consume s) => ConsumeActivity.Update(s);
    public void UpdateConsumeActivityReward(cs_activity_consume_reward s) => ConsumeActivity.UpdateReward(s);
    public void ExchangeActivityUpdatePlayer(cs_activity_exchange_player s) => ActivityExchange.UpdateRank(s);
    /// <summary>
    /// The same record type serves two messages: this one updates the rewards already taken, the
    /// next one what has been reached. Swapping the two calls would still compile.
    /// </summary>
    public void achievementUpdate(cs_achievement s) => achievementState.updateGotRewards(s);
    public void achievementUpdateReach(cs_achievement s) => achievementState.updateReach(s);
    /// <summary>
    /// A type without an entry is ignored, and nothing is logged.
    /// </summary>
    public void HeroActivityUpdate(cs_hero_activity_multiple s) => heroActivityStates.GetValueOrDefault((E_g_hero_activity)s.type)?.Update(s);
    public void ActivityLevelupUpdateGotRewards(cs_activity_levelup_reward s) => activityLevelupState.UpdateGotRewards(s);
    /// <summary>
    /// Progress and taken rewards arrive as separate messages, each changing its own part of the
    /// same model.
    /// </summary>
    public void ActivityConsumeDailyAccUpdate(cs_activity_consumeDaily_acc s) => activityConsumeDailyState.updateAcc(s);
    public void ActivityConsumeDailyGotUpdate(cs_activity_consumeDaily_reward s) => activityConsumeDailyState.updateGot(s);

    /// <summary>A reward previewed in an activity's window.</summary>
    public uint get_show_reward_id(ushort id, byte index) => mgr_.g_show_rewards_k[GameMgr.combineIndex(id, index)].reward_id;

    /// <summary>Everything that an activity can give.</summary>
    public cs_rewards get_show_reward(ushort id) =>
        RwdUtil.CombineCSRewards([.. mgr_.g_show_rewards_k.Values.Where(r => r.id == id).Select(r => RwdUtil.RwdId2CSRwds(r.reward_id))]);
}
