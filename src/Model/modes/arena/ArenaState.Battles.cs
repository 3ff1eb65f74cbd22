/*
 * Holds the rivals on offer and sends the requests to inspect, attack or take revenge on them.
 * refreshRivals fills the list, queryRival adds a defence line-up to its rows, and start or
 * Revenge passes through local checks to Launch, which hands the server's battle setup to the
 * launcher. Refusals take two routes: E_CanBattle reasons go to showTips, while ServerError
 * values, whether from the server or from a local check of the rival, go to the callback.
 */
namespace Banners;

/// <summary>Finding rivals, attacking them and taking revenge.</summary>
public sealed partial class ArenaState
{
    /// <summary>
    /// rival_not_attack comes only from the local checks here; ErrorOf doesn't produce it.
    /// </summary>
    public enum ServerError { OK, rival_under_attack, arena_rank_changed, rival_not_attack, ERROR }
    public enum E_CanBattle { none, invalidBattleArray, notEnoughTimes, notOpen }

    /// <summary>The last offer of the server; the player's own row is among them.</summary>
    [field: Transient("fetched on demand")]
    public List<ArenaRival> rivals { get; } = [];

    /// <summary>0 also when the player has saved a line-up since, because his own row shows the former one.</summary>
    [field: Transient("fetched on demand")]
    public uint lastRefTS { get; private set; }

    public int topRivalNum => TableUtil.GetGlobalVarInt(E_g_global_var.arena_rivals_top_num);
    public int atkRivalNum => TableUtil.GetGlobalVarInt(E_g_global_var.arena_rivals_count);
    public int needEnergy => TableUtil.GetGlobalVarInt(E_g_global_var.arena_need_energy_num);
    /// <summary>
    /// With 10 top ranks and 5 rivals, rank 15 may attack the top and rank 16 may not. The cast
    /// makes the sum a long, so it can't overflow an int.
    /// </summary>
    public bool canChallengeTopRival => rank <= (long)topRivalNum + atkRivalNum;

    /// <summary>The top ranks can only be attacked from just below them.</summary>
    public bool canAttack(uint rivalRank) => rivalRank > topRivalNum || canChallengeTopRival;

    /// <summary>The daily reward of a rank; ranks beyond the table get the last one.</summary>
    public static g_arena_rank_rwd rewardTier(uint rank)
    {
        var tiers = GameMgr.inst.g_arena_rank_rwd_k;
        // Both ends of a tier are inclusive. The fallback uses the row count as a key, so it finds
        // the last tier only while the ids run from 1 without gaps.
        return tiers.Values.FirstOrDefault(t => t.min_ranking <= rank && rank <= t.max_ranking) ?? tiers[(byte)tiers.Count];
    }

    public void refreshRivals(Action<bool> cb) =>
        GameMgr.inst.netRequestIf<cs_arena_rank_list>(rank != 0, cs_request_type.arena_rivals_refresh, null, list =>
        {
            // On failure the former offer and its time stay as they were, and the callback gets
            // false.
            if (list is not null) updateRivals(list);
            cb(list is not null);
        });

    public void updateRivals(cs_arena_rank_list s)
    {
        // The list object is kept and refilled, but its rows are new, so line-ups fetched by
        // queryRival are gone until they are queried again.
        rivals.Clear();
        rivals.AddRange(s.rank_list.Select(entry => new ArenaRival(entry)));
        lastRefTS = ps_.curServerTS;
    }

    /// <summary>
    /// Only the time is reset; the old rows stay readable until the next offer arrives.
    /// </summary>
    public void lineUpChanged() => lastRefTS = 0;

    public void queryRival(Action<ServerError> cb, uint rivalId, uint rivalRank)
    {
        if (!canAttack(rivalRank))
        {
            cb(ServerError.rival_not_attack);
            return;
        }
        var rival = new cs_uint32_double { value1 = rivalId, value2 = rivalRank };
        GameMgr.inst.netRequest<cs_arena_desc>(cs_request_type.arena_query_rival, rival, (error, desc) =>
        {
            // Rows are matched when the reply arrives, because the offer may have been replaced
            // meanwhile. They are updated before the callback, so it can read the line-up.
            if (desc is not null)
                foreach (var match in rivals.Where(r => r.rivalPlayerId.id == rivalId)) match.updateDesc(desc);
            cb(ErrorOf(error));
        });
    }

    /// <summary>
    /// Energy equal to the cost is enough. notOpen isn't returned here, since start checks that
    /// itself.
    /// </summary>
    public E_CanBattle canBattle(cs_ba ba) =>
        !ps_.ValidBA(ba) ? E_CanBattle.invalidBattleArray
        : ps_.energyMgrState.pvpEnergy.energy < needEnergy ? E_CanBattle.notEnoughTimes
        : E_CanBattle.none;

    /// <summary>Either the battle begins, or one of <paramref name="cb"/> and <paramref name="showTips"/> says why not.</summary>
    public void start(Action<ServerError> cb, cs_ba ba, uint rivalId, uint rivalRank, Action<cs_battle_result>? result, Action<E_CanBattle> showTips)
    {
        if (!ps_.FuncIsOpen(E_g_function.arena)) showTips(E_CanBattle.notOpen);
        else if (!canAttack(rivalRank)) cb(ServerError.rival_not_attack);
        else if (canBattle(ba) is not E_CanBattle.none and var reason) showTips(reason);
        else Launch(cs_request_type.arena_battle_start, new cs_arena_battle_start { rival = rivalId, rank = rivalRank, battleArray = ba }, cb, result);
    }

    /// <summary>
    /// Only a defence report that isn't yet marked as revenged qualifies; an unknown guid is
    /// refused too.
    /// </summary>
    public ServerError CanRevenge(ulong guid) => dfnReports.Exists(r => r.guid == guid && !r.isRevenge) ? ServerError.OK : ServerError.rival_not_attack;

    public void queryRevengeRival(Action<ServerError, cs_arena_desc?> cb, ulong guid)
    {
        // The line-up goes only to the callback; no row of rivals is changed.
        if (CanRevenge(guid) is not ServerError.OK and var refusal) cb(refusal, null);
        else
            GameMgr.inst.netRequest<cs_arena_desc>(cs_request_type.arena_query_revenge_rival, new cs_ulong { ul = guid },
                (error, desc) => cb(error is cs_error.ok ? ServerError.OK : ServerError.ERROR, desc));
    }

    public void Revenge(Action<ServerError> cb, cs_ba ba, ulong guid, Action<cs_battle_result>? result, Action<E_CanBattle> showTips)
    {
        if (!ps_.FuncIsOpen(E_g_function.arena)) showTips(E_CanBattle.notOpen);
        else if (CanRevenge(guid) is not ServerError.OK and var refusal) cb(refusal);
        else Launch(cs_request_type.arena_revenge, new cs_arena_revenge { guid = guid, battleArray = ba }, cb, result);
    }

    static void Launch(cs_request_type request, IRecord order, Action<ServerError> failed, Action<cs_battle_result>? result) =>
        GameMgr.inst.netRequest<cs_battle_field_info>(request, order, (error, setup) =>
        {
            // A missing setup, not the error code, decides that the battle failed to begin.
            if (setup is null) failed(ErrorOf(error));
            else Client.Current.Find<IBattleLauncher>()?.InitializeRunTimeBattle(setup, result);
        });

    static ServerError ErrorOf(cs_error error) => error switch
    {
        cs_error.ok => ServerError.OK,
        cs_error.rival_under_attack => ServerError.rival_under_attack,
        cs_error.arena_rank_changed => ServerError.arena_rank_changed,
        _ => ServerError.ERROR,
    };
}
