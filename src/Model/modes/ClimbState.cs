namespace Banners;

/// <summary>The player's progress in the tower, his sweeps, and his pending encounters.</summary>
public sealed class ClimbState(PlayerState ps, byte climb_n, List<cs_climb_event> climbEvents)
{
    /// <summary>The names are parts of text keys.</summary>
    public enum E_CanClimbBattleStart { NotOpen, NotBattle, OK }

    public enum E_CanClimbSweep { NotEnoughTimes, CannotSweepClimb, OK }

    public enum E_CanBuyClimbSweepTimes { NotEnoughBuyTimes, EnoughSweepTimes, NotEnoughResource, OK }

    /// <summary>The types of g_climb_talk: what guardians say before they are beaten, and after.</summary>
    const byte Taunt = 1, Concession = 2;

    public Action<ClimbState> eventUpdate = delegate { };
    public Action<ClimbEvent> eventClimbEventAdd = delegate { };
    public Action eventClimbEventDelete = delegate { };

    /// <summary>The highest floor cleared.</summary>
    public byte climbId { get; private set; } = climb_n;

    public OrderedDictionary<ulong, ClimbEvent> events { get; } = climbEvents.Select(e => new ClimbEvent(e)).ByKey(e => e.guid);

    public bool isHeighest => climbId == byte.MaxValue || !GameMgr.inst.g_climb_k.ContainsKey((byte)(climbId + 1));

    /// <summary>The floor to fight; the top one once that is cleared.</summary>
    public byte climbN => isHeighest ? climbId : (byte)(climbId + 1);

    public g_climb climbInfo => GameMgr.inst.g_climb_k[climbN];
    public List<g_climb_talk> climbGoodTalkL => [.. GameMgr.inst.g_climb_talk_k.Values.Where(line => line.type != Taunt)];
    public List<g_climb_talk> climbBadTalkL => [.. GameMgr.inst.g_climb_talk_k.Values.Where(line => line.type != Concession)];

    /// <summary>Sweeps left today.</summary>
    public byte sweepTimes => (byte)Math.Max(ps.buyClimbSweepTimes + Setting(E_g_global_var.climb_daily_sweep_times) - ps.climbSweepTimes, 0);

    /// <summary>Purchases of a sweep left today.</summary>
    public byte buySweepTimes => (byte)Math.Max(buyAllSweepTimes - ps.buyClimbSweepTimes, 0);

    public byte buyAllSweepTimes => GameMgr.inst.g_vip_k[ps.playerInfo.vip].buy_climb_sweep_times;
    public E_g_res_type buySweepResType => (E_g_res_type)Setting(E_g_global_var.climb_sweep_need_res_type);

    public uint buySweepNeedValue =>
        (uint)(Setting(E_g_global_var.climb_sweep_need_res_num_base) + Setting(E_g_global_var.climb_sweep_need_res_num_delta) * ps.buyClimbSweepTimes);

    /// <summary>The item that pays for a sweep in place of the price; 0 makes them free.</summary>
    public ushort sweepItemId => (ushort)Setting(E_g_global_var.climb_sweep_need_item_id);

    public bool hasSweepItem => sweepItemId == 0 || ps.itemStates.GetValueOrDefault(sweepItemId) is { IsHave: true };

    static int Setting(E_g_global_var id) => TableUtil.GetGlobalVarInt(id);

    public void update(cs_uint8 s)
    {
        climbId = s.value;
        eventUpdate(this);
    }

    public void EventAdd(cs_climb_event s) => eventClimbEventAdd(events[s.guid] = new(s));

    public void EventDelete(cs_ulong s)
    {
        if (events.Remove(s.ul)) eventClimbEventDelete();
    }

    public E_CanClimbBattleStart canClimbBattleStart() =>
        !ps.FuncIsOpen(E_g_function.climb) ? E_CanClimbBattleStart.NotOpen
        : isHeighest ? E_CanClimbBattleStart.NotBattle
        : E_CanClimbBattleStart.OK;

    /// <param name="resp">Called only with a server's error.</param>
    /// <param name="shoTips">Called when nothing was sent.</param>
    public void climbBattleStart(Action<cs_error> resp, Action<cs_battle_result>? result, cs_ba ba, Action<E_CanClimbBattleStart> shoTips)
    {
        if (canClimbBattleStart() is not E_CanClimbBattleStart.OK and var reason) shoTips(reason);
        else BattleStart.Request(cs_request_type.climb_battle_start, ba, resp, result);
    }

    public E_CanClimbSweep canClimbSweep() =>
        climbId == 0 ? E_CanClimbSweep.CannotSweepClimb
        : sweepTimes == 0 ? E_CanClimbSweep.NotEnoughTimes
        : E_CanClimbSweep.OK;

    /// <summary>The reply has one reward for each cleared floor.</summary>
    public void ClimbSweep(Action<cs_rewards_sweep?> cb) =>
        GameMgr.inst.netRequestIf(canClimbSweep() is E_CanClimbSweep.OK, cs_request_type.climb_battle_sweep, null, (cs_rewards_sweep? reply) =>
        {
            if (reply is not null) ps.eventSevenDayClimbSweepUpdate();
            cb(reply);
        });

    public E_CanBuyClimbSweepTimes canBuyClimbSweepTimes(bool useDiamondReal = false) =>
        buySweepTimes == 0 ? E_CanBuyClimbSweepTimes.NotEnoughBuyTimes
        : sweepTimes != 0 ? E_CanBuyClimbSweepTimes.EnoughSweepTimes
        : hasSweepItem || ps.isEnoughResource(buySweepResType, buySweepNeedValue, useDiamondReal) ? E_CanBuyClimbSweepTimes.OK
        : E_CanBuyClimbSweepTimes.NotEnoughResource;

    /// <summary>Whether a sweep can be bought, if need be with paid diamonds.</summary>
    public bool canPayForSweep => canBuyClimbSweepTimes() is E_CanBuyClimbSweepTimes.OK || canBuyClimbSweepTimes(true) is E_CanBuyClimbSweepTimes.OK;

    public void buyClimbSweepTimes(Action<bool> cb) => GameMgr.inst.netRequestIf(canPayForSweep, cs_request_type.climb_buy_sweep_times, null, cb);
}

/// <summary>A surprise encounter in the tower. It stays until the server's push removes it.</summary>
public sealed class ClimbEvent(cs_climb_event s)
{
    public ulong guid => s.guid;
    public g_climb_event? gEvent => GameMgr.inst.g_climb_event_k.GetValueOrDefault(s.event_id);

    public void GetEventRwd(Action<bool, cs_rewards?> cb) =>
        GameMgr.inst.netRequest(cs_request_type.climb_get_event_rwd, new cs_ulong { ul = guid }, cb);
}
