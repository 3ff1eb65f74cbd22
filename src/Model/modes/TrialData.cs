/*
 * Decides whether one difficulty of a trial can be fought, works out what it pays for a score, and
 * sends the order to fight it. It stores no progress: attempts, open days and passed difficulties
 * come from the TrialState that its levels share, the player's level and line-up check from
 * PlayerState, and the rest from table rows, so its properties are worked out anew on each read. A
 * battle goes through start, which asks canStart, which checks the line-up before isLock.
 */
namespace Banners;

/// <summary>One difficulty of a trial.</summary>
public sealed class TrialData(PlayerState ps, g_trial row, TrialState state)
{
    /// <summary>The names are parts of text keys.</summary>
    public enum E_CanStart { OK, InvalidBattleArray, notOpen, notEnoughLevel, notEnoughTimes, NotPassedLast }

    public g_trial trialInfo => row;
    public TrialState trialState => state;
    public string trialName => state.trialTypeInfo.name; // Nothing reads it.
    public byte needLevel => row.need_player_level;
    public g_battle? battleInfo => LogIfMissing(GameMgr.inst.g_battle_k.GetValueOrDefault(row.battle_id), "g_trial id 错误:", row.battle_id);
    public string name => battleInfo?.name ?? "";

    /// <summary>
    /// A battle that names no score box gives null silently, while an id that is missing from the
    /// table gives null and a log entry. In both cases scoreBoxes is empty.
    /// </summary>
    public g_battle_score_box? battleScoreBox => battleInfo?.score_box_id is { } id
        ? LogIfMissing(GameMgr.inst.g_battle_score_box_k.GetValueOrDefault(id), "g_battle_score_box 没找到id：", id)
        : null;

    public BattleData EnemyLegion => new(row.battle_id, BattleData.BattleType.Trial);
    public byte remainTimes => state.remainTimes;
    public bool isEnoughLevel => ps.playerInfo.level >= needLevel;
    public bool isPassed => state.passedIndexL.Contains(row.diff);
    /// <summary>
    /// Looks for an unpassed level exactly one difficulty lower, so the lowest level, which has
    /// none below it, counts as unlocked.
    /// </summary>
    public bool isPassedLast => !state.trials.Exists(lower => lower.trialInfo.diff == row.diff - 1 && !lower.isPassed);
    public bool isFirstShow => row.diff == state.showIndex; // Nothing reads it.

    public E_g_battle_type battleType => (E_g_trial_type)row.type switch
    {
        E_g_trial_type.money => E_g_battle_type.trial_money,
        E_g_trial_type.exp => E_g_battle_type.trial_exp,
        _ => E_g_battle_type.trial_hero,
    };

    /// <summary>The chests along the score bar, in their order.</summary>
    public (uint NeedScore, uint RewardsId)[] scoreBoxes => battleScoreBox is not { } b ? [] :
    [
        (b.rwd_item1_need_score, b.rewards1_id), (b.rwd_item2_need_score, b.rewards2_id), (b.rwd_item3_need_score, b.rewards3_id),
        (b.rwd_item4_need_score, b.rewards4_id), (b.rwd_item5_need_score, b.rewards5_id),
    ];

    /// <summary>Everything that the level can give.</summary>
    public cs_rewards rewardsInfo => rewardsFor(uint.MaxValue);

    /// <summary>
    /// The base reward is included at any score. A chest is added once its threshold is reached, so
    /// with thresholds of 100 and 200 a score of 200 brings both and 199 only the first.
    /// </summary>
    public cs_rewards rewardsFor(uint score) => RwdUtil.CombineCSRewards(
        [.. scoreBoxes.Where(box => box.NeedScore <= score).Select(box => box.RewardsId).Prepend(row.base_rewards_id).Select(RwdUtil.RwdId2CSRwds)]);

    /// <summary>
    /// The first failed check is the one reported, so a closed day shows only while attempts
    /// remain. TrialState.showIndex depends on notEnoughTimes being told apart from the other
    /// reasons.
    /// </summary>
    public E_CanStart isLock =>
        !isEnoughLevel ? E_CanStart.notEnoughLevel
        : !isPassedLast ? E_CanStart.NotPassedLast
        : !state.isEnoughTimes ? E_CanStart.notEnoughTimes
        : !state.isOpenDay ? E_CanStart.notOpen
        : E_CanStart.OK;

    public bool isMaxEnoughHero(cs_ba ba) => ba.heros.Count(guid => guid != 0) == ps.heroCnt; // Nothing calls it.

    public E_CanStart canStart(cs_ba ba) => ps.ValidBA(ba) ? isLock : E_CanStart.InvalidBattleArray;

    /// <param name="resp">Called only with a server's error.</param>
    /// <param name="showTips">Called when nothing was sent.</param>
    public void start(Action<cs_error> resp, cs_ba ba, Action<cs_battle_result>? result, Action<E_CanStart> showTips)
    {
        if (canStart(ba) is not E_CanStart.OK and var reason)
        {
            showTips(reason);
            return;
        }

        var order = new cs_battle_start_trial { battleArray = ba, trial = new() { type = row.type, index = row.diff } };
        BattleStart.Request<cs_battle_start_re_trial>(cs_request_type.battle_start_trial, order, reply => reply.bf_info, resp, result);
    }

    static T? LogIfMissing<T>(T? found, string message, uint id) where T : class
    {
        if (found is null) DebugMgr.LogError(message + id, "");
        return found;
    }

    /// <summary>The feature that unlocks a type of trial.</summary>
    public static E_g_function FunctionOf(E_g_trial_type type) => type switch
    {
        E_g_trial_type.hero => E_g_function.trial_hero,
        E_g_trial_type.money => E_g_function.trial_money,
        _ => E_g_function.trial_exp,
    };
}
