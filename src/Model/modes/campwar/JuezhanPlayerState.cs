/*
 * Reads the player's camp war data from the latest server record and guards his requests with
 * conditions on it. An id of 0 means that he hasn't joined, for the war, the camp and the
 * battlefield alike. Answers go to the callbacks, and the record is replaced in update; only the
 * fetch of a war's info merges its answer into shared state, the JueZhanState in jueZhanMgrState.
 * A battle takes the longest path: local checks, the request, naming the rival, then the launcher.
 */
namespace Banners;

/// <summary>The player's own part in the camp war, and his requests. Only pushes change it.</summary>
public sealed class JuezhanPlayerState(PlayerState ps, cs_jueZhan_player_info s)
{
    public enum JoinCampError { AlreadyJoin, Ok }
    public enum EnergyError { NotEnoughTimes, Error, OK }
    public enum BattleError { Invalid, NotEnoughTimes, NotEnoughEnergy, Ok }

    public Action<JuezhanPlayerState> eventUpdate = delegate { };

    public byte jueZhanId => s.jueZhan_id;
    public byte campId => s.camp_id;
    public byte battlefieldId => s.battlefield_id;
    public bool isProvoked => s.is_provoked;
    public bool isFully => s.is_fully;

    /// <summary>His series of battles has ended, and its score waits to be collected.</summary>
    public bool isRwds => s.is_rwds;

    public uint sumScore => s.score;

    /// <summary>Runs while his army goes on fighting after a victory.</summary>
    public ServerTimer battleTimer => new(ps, s.battle_timer);

    /// <summary>
    /// Built anew at each read. ToDictionary throws on a repeated key, so DistinctBy keeps the
    /// first entry of each id: (2, 10) and (2, 30) give 10 for field 2.
    /// </summary>
    public Dictionary<byte, uint> battlefieldScore => s.score_list.DistinctBy(f => f.id).ToDictionary(f => f.id, f => f.score);
    public bool isJoinedJueZhan => jueZhanId != 0;
    public bool isJoinedCamp => campId != 0;
    public bool isJoinedBattleField => battlefieldId != 0;
    /// <summary>
    /// Null while the manager holds no war under this id, which callers must expect even when the
    /// player has joined one.
    /// </summary>
    public JueZhanState? jueZhan => ps.jueZhanMgrState.jueZhans.GetValueOrDefault(jueZhanId);
    public JueZhanBattleField? battlefield => jueZhan?.findBattlefield(battlefieldId);

    bool IsOpen => ps.jueZhanMgrState.state is cs_jueZhan_state.open;
    /// <summary>
    /// Asks for no battlefield, because entering one is among the actions it guards.
    /// </summary>
    bool CanAct => IsOpen && isJoinedJueZhan && isJoinedCamp;

    public void update(cs_jueZhan_player_info info)
    {
        // Replaces the whole record before the event, so listeners read the new values through the
        // properties.
        s = info;
        eventUpdate(this);
    }

    /// <summary>
    /// The overload answers camp 2 for camp 1 and camp 1 for any other id, so what it is given
    /// should be one of the war's two camps.
    /// </summary>
    public string GetRivalCampName() => GetRivalCampName(campId);

    /// <summary>The name of the other camp; empty outside a war.</summary>
    public string GetRivalCampName(byte camp_id) =>
        jueZhan is { } war ? Localization.findLocText(GameMgr.inst.g_jueZhan_camp_k[camp_id == war.camp1Id ? war.camp2Id : war.camp1Id].name) : "";

    /// <summary>What a rival is called: a player by his name, garrisons and mirrors after their camp.</summary>
    public string GetRivalName(cs_juezhan_rival_type type, string playerName) =>
        type is cs_juezhan_rival_type.player ? playerName : StringUtil.ToLocal("ui_juezhan_rivalType_" + type, GetRivalCampName());

    /// <summary>
    /// AlreadyJoin is also the answer while the war isn't open.
    /// </summary>
    public JoinCampError canJoinCamp() => IsOpen && !isJoinedCamp ? JoinCampError.Ok : JoinCampError.AlreadyJoin;

    public void RequestJoinCamp(Action<cs_error> cb, byte jueZhan_id, byte camp_id) =>
        GameMgr.inst.netRequestIf(canJoinCamp() is JoinCampError.Ok, cs_request_type.jueZhan_join,
            new cs_uint16_double { value1 = jueZhan_id, value2 = camp_id }, cb);

    public void GetJueZhanInfo(Action<bool> cb, byte id) =>
        GameMgr.inst.netRequest<cs_jueZhan>(cs_request_type.jueZhan_info, new cs_uint8 { value = id }, (error, war) =>
        {
            // Merged before the callback runs, so that it finds camps and battlefields filled. An
            // answer for a war the manager doesn't hold is dropped, and the callback still follows
            // the error code.
            if (war is not null) ps.jueZhanMgrState.jueZhans.GetValueOrDefault(id)?.Update(war);
            cb(error is cs_error.ok);
        });

    public void GetBattlefieldInfo(Action<bool> cb, byte id) =>
        GameMgr.inst.netRequestIf(isJoinedJueZhan, cs_request_type.jueZhan_battlefield_info, new cs_uint8 { value = id }, cb);

    public void Provoke(Action<bool> cb) => GameMgr.inst.netRequestIf(CanAct, cs_request_type.jueZhan_provoke, null, cb);

    public void CancelProvoke(Action<bool> cb) => GameMgr.inst.netRequestIf(CanAct, cs_request_type.jueZhan_cancel_provoke, null, cb);

    public static int NeedEnergy(bool isFully) =>
        TableUtil.GetGlobalVarInt(isFully ? E_g_global_var.jueZhan_fully_battle_need_energy : E_g_global_var.jueZhan_participate_need_energy);

    /// <summary>
    /// Having exactly the needed amount is enough: if 2 were needed, 2 left would pass and 1 would
    /// not.
    /// </summary>
    public EnergyError canParticipate(bool isFully) => ps.jueZhanMgrState.realRemainTimes < NeedEnergy(isFully) ? EnergyError.NotEnoughTimes : EnergyError.OK;

    /// <summary>Enters a battlefield; the server draws the first rival.</summary>
    public void ParticipateBattle(Action<bool, cs_jueZhan_rival_info?> cb, byte id, bool isFully) =>
        GameMgr.inst.netRequestIf<cs_jueZhan_rival_info>(CanAct && canParticipate(isFully) is EnergyError.OK, cs_request_type.jueZhan_participate,
            new cs_uint8_double { value1 = id, value2 = isFully ? (byte)1 : (byte)0 }, rival => cb(rival is not null, rival));

    /// <summary>Also in a truce, which may begin while he arranges his heroes.</summary>
    public void Retreat(Action<bool> cb) => GameMgr.inst.netRequestIf(isJoinedBattleField, cs_request_type.jueZhan_retreat, null, cb);

    /// <summary>
    /// Judges the energy alone; RequestBattle tests the war, the camp and the battlefield before
    /// it.
    /// </summary>
    public BattleError CanBattle(bool isFully) => canParticipate(isFully) is EnergyError.OK ? BattleError.Ok : BattleError.NotEnoughEnergy;

    /// <summary>The server's answer goes to <paramref name="event_CB"/>, a refusal of the client's own to <paramref name="showTips"/>.</summary>
    public void RequestBattle(Action<cs_error> event_CB, bool isFully, cs_ba ba, Action<cs_battle_result>? result, Action<BattleError> showTips)
    {
        // The first failed test picks the tip: a war that isn't open, then a missing camp or
        // battlefield, then too little energy.
        var can = !IsOpen ? BattleError.NotEnoughTimes : !isJoinedCamp || !isJoinedBattleField ? BattleError.Invalid : CanBattle(isFully);
        if (can is not BattleError.Ok)
        {
            // After a refusal nothing is sent, and event_CB isn't called.
            showTips(can);
            return;
        }
        var order = new cs_jueZhan_battle_start { isFully = isFully, battleArray = ba };
        GameMgr.inst.netRequest<cs_jueZhan_battle_info>(cs_request_type.jueZhan_battle_start, order, (error, battle) =>
        {
            // Called on failure too, and before the battle is launched.
            event_CB(error);
            if (battle is null) return;
            // Must come before the launch, which is handed this same info. A player keeps his
            // name; other rivals get a text built from the name of the camp opposing the player's.
            battle.info.def_player.name = GetRivalName(battle.rival_type, battle.info.def_player.name);
            // Without a launcher no battle starts, and result isn't passed on.
            Client.Current.Find<IBattleLauncher>()?.InitializeRunTimeBattle(battle.info, result);
        });
    }

    /// <summary>
    /// Success is judged by whether a list came, not by the error code, so true comes with rewards
    /// and false with null.
    /// </summary>
    public void BattleRewardShow(Action<bool, juezhanBattleRewards?> cb) =>
        GameMgr.inst.netRequest<cs_jueZhan_rwds>(cs_request_type.jueZhan_battle_reward_show, null,
            list => cb(list is not null, list is null ? null : new(list)));

    public void RequestGetBattleRewards(Action<bool> cb) => GameMgr.inst.netRequestIf(isRwds, cs_request_type.jueZhan_battle_reward_get, null, cb);

    /// <summary>
    /// The parameters hide the properties of the same names, so this asks about the war and
    /// battlefield passed in, not the player's own.
    /// </summary>
    public void GetBattlefieldRank(Action<bool, cs_jueZhan_battlefield_rank?> cb, byte jueZhanId, byte battlefieldId) =>
        GameMgr.inst.netRequest(cs_request_type.jueZhan_battlefield_ranks, new cs_uint16_double { value1 = jueZhanId, value2 = battlefieldId }, cb);

    /// <summary>
    /// As above, the ids are the caller's, and no membership is checked before sending.
    /// </summary>
    public void GetJueZhanRank(Action<bool, cs_jueZhan_rank?> cb, byte jueZhanId, byte campId, byte page) =>
        GameMgr.inst.netRequest(cs_request_type.jueZhan_ranks,
            new cs_jueZhan_rank_request { jueZhan_id = jueZhanId, camp_id = campId, page = page }, cb);
}
