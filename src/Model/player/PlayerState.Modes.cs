/*
 * Holds the model of each game mode and passes server pushes to it. The expedition and boss report
 * methods only forward, so their rules and events belong to those models. World boss attempts, the
 * recommended equipment and rob reports are kept here instead, and their methods store the new
 * value first and then raise an event.
 */
namespace Banners;

/// <summary>Game modes: routes server pushes to each mode's model.</summary>
public sealed partial class PlayerState
{
    public Action<ServerTimer> eventWorldBossCoolDownUpdate = delegate { };
    public Action eventRecommendEquipUpdate = delegate { };
    public Action<cs_rob_report> eventNewRobReport = delegate { };
    public Action eventSevenDayClimbSweepUpdate = delegate { };

    public EnergyMgrState energyMgrState { get; }
    public PVPState PVPState { get; }
    public PVPStateNew pvpStateNew { get; }
    public Challenge ChallengeState { get; }
    public ArenaState arenaState { get; }
    public WorldBossState worldBosses { get; }
    public byte worldBossTimes { get; private set; }
    public ServerTimer worldBossCoolDownTimer { get; private set; }
    public ClimbState climbState { get; }
    public ClimbShopState climbShopState { get; }

    /// <summary>Null while the tower offers nothing.</summary>
    public ClimbRecommendEquip? climbRecommendEquip { get; private set; }
    public JueZhanMgrState jueZhanMgrState { get; }
    public JuezhanPlayerState jueZhanPlayer { get; }
    public JueZhanReportList jueZhanReports { get; }
    public JueZhanShopState jueZhanShopState { get; }
    public RobState robState { get; }
    public List<cs_rob_report> robReports { get; }
    public ExpeditionState expeditionState { get; }

    public void UpdateWorldBossTimes(cs_worldBoss_times s)
    {
        worldBossTimes = s.times;
        // The assignment is evaluated before the call, so handlers find the same timer in
        // worldBossCoolDownTimer as in their argument, and worldBossTimes is already current.
        eventWorldBossCoolDownUpdate(worldBossCoolDownTimer = new ServerTimer(this, s.timer));
    }

    public void worldBossReportAdd(cs_worldBoss_report s) => worldBosses.addReport(s);

    public void recommendEquipUpdate(cs_climb_recommend_equip s)
    {
        // A valid push makes a new object rather than updating the old one, so views must read the
        // property again after the event.
        climbRecommendEquip = s.is_valid ? new ClimbRecommendEquip(s, this) : null;
        // Also fires when the offer is withdrawn, so handlers have to accept null.
        eventRecommendEquipUpdate();
    }

    public void newRobReport(cs_rob_report s)
    {
        // Appended, so the newest report from a push is last.
        robReports.Add(s);
        eventNewRobReport(s);
    }

    /// <summary>
    /// From here on each push goes straight to expeditionState, with no check and no event of its
    /// own.
    /// </summary>
    public void expeditionBattleIndexUpdate(cs_expedition_battle_index s) => expeditionState.updateBattleIndex(s);
    public void expeditionRivalUpdate(cs_expedition_rival s) => expeditionState.updateRival(s);
    public void expeditionHeroUpdate(cs_expedition_player_hero s) => expeditionState.updateHero(s);
    public void expeditionRivalBattleInfoUpdate(cs_battle_player_info s) => expeditionState.updateBattlePlayerInfo(s);
    public void expeditionResetTimerUpdate(cs_timer s) => expeditionState.updateResetTimer(s);
    public void expeditionUpdateGet(cs_expedition_get_info s) => expeditionState.updateGet(s);
    public void expeditionUpgradeGetIndex(cs_uint8 s) => expeditionState.updateGetIndex(s);
    public void expeditionPassedUpdate(cs_uint8 s) => expeditionState.updatePassed(s);
}
