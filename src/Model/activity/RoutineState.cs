using static Banners.E_g_routine_type;

namespace Banners;

/// <summary>One daily task or one task chest. Count and claim expire with its timer at midnight.</summary>
public sealed class RoutineState(PlayerState ps, RoutineListState mgr, cs_routine s)
{
    public Action<RoutineState> eventUpdate = delegate { };

    public E_g_routine_type type => (E_g_routine_type)s.routine_type;
    public byte routineBoxId => s.box_id; // Nothing reads it.
    public ServerTimer timer { get; } = new(ps, 0, 0);
    public uint count => timer.isTimeout ? 0 : s.count;
    public bool isGet => !timer.isTimeout && s.is_get;

    /// <summary>Null for a chest.</summary>
    public g_routine? gRoutine => GameMgr.inst.g_routine_k.GetValueOrDefault(s.routine_type);

    /// <summary>Null for a task.</summary>
    public g_routine_box? gRoutineBox => GameMgr.inst.g_routine_box_k.GetValueOrDefault(s.box_id);

    /// <summary>The feature that must be open; 0 for none.</summary>
    public E_g_function GetFunctionType => type switch
    {
        buy_hero_equip_level_time => E_g_function.hero_equip_intensify,
        buy_card_set_time => E_g_function.draw_diamondReal,
        battle_story_battle_normal or battle_story_battle_any => E_g_function.worldMap,
        battle_story_battle_elite => E_g_function.elite_battle,
        battle_arena_any => E_g_function.arena,
        battle_trial_money => E_g_function.trial,
        battle_rob => E_g_function.rob,
        hero_equip_inlay => E_g_function.hero_equip_inlay,
        hero_equip_cultivate => E_g_function.hero_equip_cultivate,
        hero_recruit => E_g_function.store_recruit,
        alliance_donate or alliance_wishing => E_g_function.alliance,
        alliance_battle_copy_win => E_g_function.alliance_boss,
        wordBoss_time => E_g_function.worldBoss,
        _ => 0,
    };

    public bool IsUnlocked => GetFunctionType == 0 || ps.FuncIsOpen(GetFunctionType);

    /// <summary>Sharing is left out where the platform can't share.</summary>
    public bool IsOffered => type is not fenxiang || ForSDK.CanShare();

    /// <summary>Whether the target is reached, claimed or not.</summary>
    public bool canGetRoutineRwd => IsUnlocked && count >= gRoutine?.count;

    /// <summary>Whether there are enough points, claimed or not.</summary>
    public bool canGetRoutineBoxRwd => mgr.curIntegral >= gRoutineBox?.need_integral;

    /// <summary>Whether it is reached and the server would pay it now.</summary>
    public bool CanClaim => (canGetRoutineRwd || canGetRoutineBoxRwd) && !isGet && ps.FuncIsOpen(E_g_function.activity_routine);

    public void update(cs_routine record)
    {
        s = record;
        timer.update(record.timer);
        eventUpdate(this);
    }

    public void getRoutineRwd(Action<bool, cs_routine_reward?> cb) =>
        GameMgr.inst.netRequestIf(canGetRoutineRwd && CanClaim, cs_request_type.get_routine_rwd, new cs_uint8 { value = s.routine_type }, cb);

    public void getRoutineBoxRwd(Action<bool, cs_rewards?> cb) =>
        GameMgr.inst.netRequestIf(canGetRoutineBoxRwd && CanClaim, cs_request_type.get_routine_box_rwd, new cs_uint8 { value = s.box_id }, cb);
}
