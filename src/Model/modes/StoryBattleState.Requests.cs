/*
 * Finds out whether the battle can be fought, swept or have its chest claimed, and sends the
 * matching request. The checks return the first obstacle, and none means go ahead; start and both
 * sweeps run their check themselves and report a refusal without sending. Stars, attempts and
 * chest are not touched here: they change through update and bonusUpdate.
 */
namespace Banners;

/// <summary>Fighting the battle, sweeping it and taking its chest. The names of both enumerations are parts of text keys.</summary>
public sealed partial class StoryBattleState
{
    public enum E_CanBattle { none, invalidBattleArray, notEnoughEnergy, notPassLast, notEnoughTimes, notEnoughPlayerLvel }

    public enum E_CanSweep
    {
        notEnoughStar, notEnoughEnergy,

        /// <summary>It can be swept.</summary>
        none,
        /// <summary>
        /// The first two tell how a request that was sent ended; the checks never return them.
        /// </summary>
        serverOK, serverError, notEnoughBattleCount, sweepCountError, notEnoughTimes, notUnlockSweep, notUnlockSweepMulti,
    }

    cs_story_battle_index Key => new() { stage_id = stage_id, index = index };

    /// <summary>
    /// Multiplied in long, so a large number of battles cannot overflow.
    /// </summary>
    bool HasEnergyFor(int battles) => ps_.energyMgrState.pveEnergy.energy >= (long)battles * battle.need_energy;

    public E_CanBattle canBattle(cs_ba? ba = null, byte npcHeroPos = 0)
    {
        // Without a line-up this test is skipped, which lets a caller ask about the battle alone.
        if (ba is not null && !ps_.ValidBA(ba)) return E_CanBattle.invalidBattleArray;
        // The order decides which reason is shown: a locked battle with no attempts left reports
        // notEnoughTimes, not notPassLast.
        if (!isEnoughTimes) return E_CanBattle.notEnoughTimes;
        if (!HasEnergyFor(1)) return E_CanBattle.notEnoughEnergy;
        if (ps_.playerInfo.level < stage.need_player_level) return E_CanBattle.notEnoughPlayerLvel;
        return isLock ? E_CanBattle.notPassLast : E_CanBattle.none;
    }

    /// <param name="resp">What the server has answered.</param>
    /// <param name="showTips">Called instead when the request was not sent.</param>
    public void start(Action<cs_error> resp, cs_ba ba, byte npcHeroPos, Action<cs_battle_result>? result, Action<E_CanBattle> showTips)
    {
        if (canBattle(ba, npcHeroPos) is not E_CanBattle.none and var reason)
        {
            showTips(reason);
            return;
        }
        var order = new cs_story_battle_start { index = Key, battleArray = ba, npc_hero_pos = npcHeroPos };
        GameMgr.inst.netRequest<cs_battle_field_info>(cs_request_type.story_battle_start, order, (error, info) =>
        {
            // The caller hears the error before the launcher acts. If no launcher is found, this
            // is all that happens.
            resp(error);
            var launcher = Client.Current.Find<IBattleLauncher>();
            if (info is null) launcher?.close(true);
            else launcher?.InitializeRunTimeBattle(info, result);
        });
    }

    public E_CanSweep canSweep
    {
        get
        {
            if (!ps_.FuncIsOpen(E_g_function.story_battle_sweep)) return E_CanSweep.notUnlockSweep;
            if (!isEnoughTimes) return E_CanSweep.notEnoughTimes;
            // Winning is not enough: one or two stars still refuse a sweep.
            if (star < AllStars) return E_CanSweep.notEnoughStar;
            return HasEnergyFor(1) ? E_CanSweep.none : E_CanSweep.notEnoughEnergy;
        }
    }

    /// <param name="count">Below 1: whether it can be swept at all.</param>
    public E_CanSweep canSweepMulti(int count)
    {
        // Sweeping several times has its own unlock, apart from that of the single sweep.
        if (!ps_.FuncIsOpen(E_g_function.story_battle_sweep_multiple)) return E_CanSweep.notUnlockSweepMulti;
        if (star < AllStars) return E_CanSweep.notEnoughStar;
        count = Math.Max(count, 1);
        // The whole count must fit into the day. With a limit of 5 and 3 used, 2 passes and 3
        // gives notEnoughTimes; a limit of 0 means none.
        if (dailyTimesMax != 0 && dailyTimes + count > dailyTimesMax) return E_CanSweep.notEnoughTimes;
        return HasEnergyFor(count) ? E_CanSweep.none : E_CanSweep.notEnoughEnergy;
    }

    public void sweep(Action<E_CanSweep, cs_rewards_sweep?> cb) => Sweep(canSweep, cs_request_type.story_battle_sweep, Key, cb);

    public void sweepMulti(byte count, Action<E_CanSweep, cs_rewards_sweep?> cb) =>
        Sweep(canSweepMulti(count), cs_request_type.story_battle_sweepMulti, new cs_story_battle_sweep { index = Key, count = count }, cb);

    static void Sweep(E_CanSweep can, cs_request_type type, IRecord order, Action<E_CanSweep, cs_rewards_sweep?> cb)
    {
        // A refusal passes the check's own reason and null rewards; after sending, the caller sees
        // only serverOK or serverError.
        if (can is not E_CanSweep.none) cb(can, null);
        else GameMgr.inst.netRequest<cs_rewards_sweep>(type, order,
            (error, reply) => cb(error is cs_error.ok ? E_CanSweep.serverOK : E_CanSweep.serverError, reply));
    }

    /// <summary>
    /// The id is tested too because boxState is Open by default, even for a battle without a chest.
    /// </summary>
    public void getBattleBonus(Action<bool> cb) =>
        GameMgr.inst.netRequestIf(boxRewardId != 0 && boxState is RewardBoxState.Open, cs_request_type.story_battle_bonus_rwd, Key, cb);
}
