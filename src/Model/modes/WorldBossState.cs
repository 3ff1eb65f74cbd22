namespace Banners;

/// <summary>
/// The world boss event. Its phase and the player's reports are pushed; bosses and scores are fetched by <see cref="getWorldBossState"/> and not updated
/// afterwards.
/// </summary>
public sealed class WorldBossState
{
    /// <summary>Only refusals; the names are parts of text keys.</summary>
    public enum E_CanBattle { NotOpen, BattleArrayError, IsCoolDown, NotSweep }

    readonly PlayerState ps_;

    public Action eventStateUpdate = delegate { };

    public WorldBossState(PlayerState ps, cs_worldBoss_timer s, cs_worldBoss_reports reports)
    {
        ps_ = ps;
        timer = new(ps, s.timer);
        ActivityOpenTimer = new(ps, s.activity_open_timer);
        Log.Message("worldBoss activity is open " + s.activity_is_open);
        StateUpdate(s);
        foreach (var report in reports.reports) addReport(report);
    }

    /// <summary>The bosses can be fought now.</summary>
    public bool state { get; private set; }

    /// <summary>The remaining time of the round, or the time until it begins.</summary>
    public ServerTimer timer { get; private set; }

    public bool ActivityIsOpen { get; private set; }

    /// <summary>Until the activity opens; it means nothing while it is open.</summary>
    public ServerTimer ActivityOpenTimer { get; private set; }

    public List<Report> Reports { get; } = [];

    [Transient("known only by request")]
    public List<WorldBoss> bosses { get; private set; } = [];

    [Transient("known only by request")]
    public List<PlayerScore> topThreeList { get; private set; } = [];

    [Transient("known only by request")]
    public List<PlayerScore> luckyList { get; private set; } = [];

    [Transient("known only by request")]
    public PlayerScore? mineScore { get; private set; }

    /// <summary>How many seconds the last fight took.</summary>
    [Transient("known only by request")]
    public uint dur { get; private set; }

    public byte curBossId => bosses.FindLast(boss => !boss.isLock && boss.surplus_score != 0)?.id ?? 0;

    /// <summary>What it costs to end the cooldown now.</summary>
    public g_world_boss_times removePrice => GameMgr.inst.g_world_boss_times_k[ps_.worldBossTimes];

    public void StateUpdate(cs_worldBoss_timer s)
    {
        SetPhase(s.isOpen, s.timer, s.activity_is_open, s.activity_open_timer);
        eventStateUpdate();
    }

    public void update(cs_worldBoss_state s)
    {
        SetPhase(s.state is cs_worldBoss_status.start, s.timer, s.is_open, s.open_timer);
        bosses = s.bosses.ConvertAll(boss => new WorldBoss(boss));
        topThreeList = s.top_three.ConvertAll(score => new PlayerScore(score));
        luckyList = s.luckyList.ConvertAll(score => new PlayerScore(score));
        mineScore = new(s.mine);
        dur = s.dur;
    }

    void SetPhase(bool isOpen, cs_timer phase, bool isActivityOpen, cs_timer untilActivity)
    {
        state = isOpen;
        timer = new(ps_, phase);
        ActivityIsOpen = isActivityOpen;
        if (!isActivityOpen) ActivityOpenTimer = new(ps_, untilActivity);
    }

    public void addReport(cs_worldBoss_report report) => Reports.Add(new(ps_, report));

    public void getWorldBossState(Action<bool> cb) => GameMgr.inst.netRequest<cs_worldBoss_state>(cs_request_type.worldBoss_state, null, reply =>
    {
        if (reply is not null) update(reply);
        cb(reply is not null);
    });

    /// <summary>Why the player can't attack; null when he can. A sweep has no line-up.</summary>
    public E_CanBattle? attackRefusal(cs_ba? ba) =>
        !ps_.FuncIsOpen(E_g_function.worldBoss) ? E_CanBattle.NotOpen
        : ba is not null && !ps_.ValidBA(ba) ? E_CanBattle.BattleArrayError
        : !ps_.worldBossCoolDownTimer.isTimeout ? E_CanBattle.IsCoolDown
        : null;

    /// <summary>Sweeps a boss. Either the callback or <paramref name="showTips"/> is called.</summary>
    public void start(Action<cs_error, cs_worldBoss_battle_result?> cb, byte bossId, Action<E_CanBattle> showTips)
    {
        if (attackRefusal(null) is { } reason) showTips(reason);
        else if (!bosses.Exists(boss => boss.id == bossId && boss.isSweep)) showTips(E_CanBattle.NotSweep);
        else GameMgr.inst.netRequest(cs_request_type.worldBoss_battle_sweep, new cs_uint8 { value = bossId }, cb);
    }

    /// <summary>Begins a battle against a boss. The callback is called only with a server's error.</summary>
    public void start(Action<cs_error> cb, cs_ba ba, byte bossId, Action<cs_battle_result>? result, Action<E_CanBattle> showTips)
    {
        if (attackRefusal(ba) is { } reason) showTips(reason);
        else BattleStart.Request(cs_request_type.worldBoss_battle_start, new cs_worldBoss_battle_start { boss_id = bossId, battleArray = ba }, cb, result);
    }

    /// <param name="checkStead">Paid diamonds may substitute for diamonds.</param>
    public bool CanRemove(bool checkStead) => ps_.isEnoughResource((E_g_res_type)removePrice.need_res_type, removePrice.need_res_num, checkStead);

    public void RemoveCollDown(Action<bool> cb) => GameMgr.inst.netRequestIf(
        !ps_.worldBossCoolDownTimer.isTimeout && (CanRemove(false) || CanRemove(true)), cs_request_type.worldBoss_remove_times_dur, null, cb);

    public void RankList(Action<bool, cs_worldBoss_rank_list?> cb) => GameMgr.inst.netRequest(cs_request_type.worldBoss_rank_list, null, cb);

    /// <summary>One attack of the player; it is listed until its timer runs out.</summary>
    public sealed class Report(PlayerState ps, cs_worldBoss_report s)
    {
        public cs_worldBoss_report S => s;
        public ServerTimer Timer { get; } = new(ps, s.timer);
    }
}
