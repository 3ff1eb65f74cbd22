namespace Banners;

/// <summary>The real-time duel: the player's standing, matchmaking, and the relay between the server's pick-and-ban room and the battle scene.</summary>
public sealed class PVPStateNew(cs_pvp s, PlayerState ps)
{
    /// <summary>How long a player may think about a pick or a ban.</summary>
    public const int TurnSeconds = 25;

    /// <summary>In this turn and the next, the two sides pick for the last time.</summary>
    const int LastPicks = 5;

    /// <summary>Answered once: by a refusal, the timeout or the match.</summary>
    [Transient("lasts as long as the matchmaking")]
    Action<bool>? matchResultCB_;

    [Transient("lasts as long as the duel")]
    cs_pvp_matchResult? match_;

    /// <summary>The number of the latest turn, by which the server tells a late skip from a current one.</summary>
    [Transient("lasts as long as the duel")]
    byte roomStateMachine_;

    /// <summary>Why the latest duel has ended without the result of a battle, and who has won it.</summary>
    [Transient("for the message about it")]
    public string outcome { get; private set; } = "";

    public Action? eventUpdate;

    public byte level => s.level;
    public uint score => s.score;
    public cs_player_id? rivalInfo => match_?.rival;
    public cs_pvp? rivalPvp => match_?.rivalPvp;
    public bool isOff => match_?.isOff ?? false;
    public byte dailyRewardsTimes => ps.PVPRewardDaily;
    public bool isOpenTime => ps.IsOpenTime(TableUtil.GetGlobalVarString(E_g_global_var.pvp_open_time));

    /// <summary>The score that fills this military rank's bar: the next rank's, or its own for the top rank. Never 0.</summary>
    public static uint NeededScore(byte level) =>
        Math.Max((GameMgr.inst.g_pvp_level_k.GetValueOrDefault((byte)(level + 1)) ?? GameMgr.inst.g_pvp_level_k.RowOrEmpty(level)).need_score, 1);

    static IGameUi Ui => GameMgr.inst.ui;

    static IDuelScene? Scene
    {
        get
        {
            var scene = Client.Current.Find<IDuelScene>();
            if (scene is null) Log.Error("A push of the duel room came while no duel formation is open.");
            return scene;
        }
    }

    /// <summary>Sends a request behind the waiting overlay.</summary>
    static void SendRequest<T>(cs_request_type request, IRecord? param, Action<cs_error, T?> cb) where T : class, IRecord
    {
        Ui.showWaiting();
        GameMgr.inst.netRequest<T>(request, param, (error, reply) =>
        {
            Ui.hideWaiting();
            cb(error, reply);
        });
    }

    public void request_daily_rewards(Action<cs_rewards?> cb)
    {
        if (!ps.FuncIsOpen(E_g_function.pvp) || dailyRewardsTimes != 0) cb(null);
        else SendRequest<cs_rewards>(cs_request_type.pvp_daily_rewards, null, (_, rewards) => cb(rewards));
    }

    public void request_look_ranks(Action<cs_pvp_rank?> cb, byte page) =>
        SendRequest<cs_pvp_rank>(cs_request_type.pvp_rank, new cs_uint8 { value = page }, (_, ranks) => cb(ranks));

    /// <summary>The callback comes when a rival is found or the search has failed; after a successful <see cref="match_cancel"/> it gets false.</summary>
    [LateCallback]
    public void match(Action<bool> matchResultCB)
    {
        if (!ps.FuncIsOpen(E_g_function.pvp) || matchResultCB_ is not null)
        {
            matchResultCB(false);
            return;
        }
        matchResultCB_ = matchResultCB;
        if (isOpenTime) SendRequest<IRecord>(cs_request_type.pvp_match, null, (error, _) => OnMatchReply(error));
        else OnMatchReply(cs_error.pvp_close);
    }

    void OnMatchReply(cs_error error)
    {
        if (error is cs_error.ok) return;
        Ui.showMessage(error switch
        {
            cs_error.pvp_close => "ui_pvp_match_close",
            cs_error.pvp_isPlaying => "ui_pvp_match_isPlaying",
            _ => "ui_failTips_" + error,
        });
        EndMatching(false);
    }

    void EndMatching(bool isMatched)
    {
        var waiting = matchResultCB_;
        matchResultCB_ = null;
        waiting?.Invoke(isMatched);
    }

    public void match_cancel(Action<bool>? CB) => SendRequest<IRecord>(cs_request_type.pvp_match_cancel, null, (error, _) =>
    {
        if (error is cs_error.ok) EndMatching(false);
        CB?.Invoke(error is cs_error.ok);
    });

    public void serverPush_match_timeout()
    {
        Ui.showMessage("ui_pvp_match_timeout");
        EndMatching(false);
    }

    public void serverPush_match_success(cs_pvp_matchResult r)
    {
        match_ = r;
        roomStateMachine_ = 0;
        EndMatching(true);
    }

    public void toServer_enterBattleSceneOK() => GameMgr.inst.netPush(cs_c_push_type.pvp_bp_ready, null);

    public void toServer_bp_select(cs_pvp_bp_selectedHeros picks, Action<cs_error> cb)
    {
        if (picks.heros.Count == 0) cb(cs_error.ok);
        else GameMgr.inst.netRequest(cs_request_type.pvp_bp_select, picks, cb);
    }

    public void toServer_bp_ban(cs_pvp_bp_banedHeros bans, Action<cs_error> cb)
    {
        if (bans.indexes.Count == 0) cb(cs_error.ok);
        else GameMgr.inst.netRequest(cs_request_type.pvp_bp_ban, bans, cb);
    }

    public void toServer_bp_skip(Action<cs_error> cb) =>
        GameMgr.inst.netRequest(cs_request_type.pvp_bp_skip, new cs_pvp_bp_skip { roomStateMachine = roomStateMachine_ }, cb);

    public void serverPush_pick(cs_pvp_bp_pick turn)
    {
        roomStateMachine_ = turn.roomStateMachine;
        Scene?.push_pvp_bp_pick(turn);
    }

    public void serverPush_ban(cs_pvp_bp_ban turn)
    {
        roomStateMachine_ = turn.roomStateMachine;
        Scene?.push_pvp_bp_ban(turn);
    }

    public void serverPush_bp_heroSelected(cs_ba_rivalHero pick) => Scene?.push_pvp_bp_heroSelecetd(pick);

    public void serverPush_bp_heroBaned(ushort heroId) => Scene?.push_pvp_bp_heroBaned(heroId);

    public void serverPush_bp_finish(cs_battle_rtspvp_info setup) => Scene?.startBattle(setup);

    public void serverPush_battle_result(cs_pvp_finish f) => Client.Current.Find<IDuelScene>()?.showResult(f);

    /// <summary>The duel is decided without a battle: one side has left, or has nobody to fight with.</summary>
    public void serverPush_finish(cs_pvp_finish f)
    {
        // After a lost link the scene of the last duel may still be there.
        var scene = match_ is null ? null : Client.Current.Find<IDuelScene>();
        outcome = StringUtil.ToLocal(OutcomeKey(f.isWin, scene));
        if (scene?.abort() is true) return;
        Ui.messageBox(() =>
        {
            // Otherwise he has never entered the duel, or left it.
            if (scene is null || Client.Current.Find<IDuelScene>() != scene) return;
            var game = GameMgr.inst;
            Ui.hideWaiting();
            if (game.scenes.isBackWorldMap) game.scenes.initWorldMap();
            else game.scenes.enterHomeTown();
        }, "PvpStateNew_finish_desc", true, f.scoreDelta, outcome);
    }

    /// <summary>The server only tells who has won. The reason follows from how far the selection has come.</summary>
    string OutcomeKey(bool isWin, IDuelScene? scene) => (isWin, scene?.hasRivalPicked) switch
    {
        (true, false) when roomStateMachine_ >= LastPicks => "ui_duel_rival_empty",
        (true, _) => "ui_duel_rival_left",
        (false, null) => "ui_duel_own_left",
        (false, true) => "ui_duel_own_empty",
        (false, false) => roomStateMachine_ == 0 ? "ui_duel_too_late" : "ui_duel_both_empty",
    };

    public void serverPush_update(cs_pvp record)
    {
        s = record;
        eventUpdate?.Invoke();
    }
}
